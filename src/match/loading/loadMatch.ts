import { resManager } from '../../control/resManager'
import type { HeroRequest } from '../../control/resources/heroes'
import { Data } from '../../data/Data'
import { loader } from '../../engine'
import { HeroFactory } from '../../fight/units/HeroFactory'
import { SkillFactory } from '../../fight/units/SkillFactory'
import { loadUtils } from '../../framework/loadUtils'

interface Steps {
  /** All files have arrived, or failed. */
  loaded?: () => void
  /** Heroes and effects have been played once outside the screen. */
  prepared: () => void
}

/** Files that a fight of these heroes needs. */
const filesFor = (heroes: readonly HeroRequest[]) => [
  ...resManager.fightRes,
  ...resManager.getHeroResources(heroes),
  ...resManager.getTowerResources(),
]

/** Loads the files of the coming fight, as far as they are known, while the players still choose. */
export function loadMatchAhead(heroes: readonly HeroRequest[] = []) {
  loader.load(filesFor(heroes), { ahead: true })
}

/** Loads what is still missing of the coming fight, makes its pictures known, and prepares it. */
export function loadMatch({ loaded, prepared }: Steps) {
  const heroes = [...Data.room.heroIDArr]
  const prepare = () => {
    loaded?.()
    let left = 2
    const ready = () => {
      if (!--left) prepared()
    }
    SkillFactory.cache(resManager.getSkillResByHeroId(heroes), ready)
    HeroFactory.cache(heroes, ready)
  }
  loadUtils.load(filesFor(heroes), prepare, null, true)
}
