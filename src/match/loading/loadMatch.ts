import { resManager } from '../../control/resManager'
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

/** Loads what the coming fight lacks, and prepares it. */
export function loadMatch({ loaded, prepared }: Steps) {
  const heroes = [...Data.room.heroIDArr]
  const files = [...resManager.fightRes, ...resManager.getHeroResources(heroes), ...resManager.getTowerResources()]
  const prepare = () => {
    loaded?.()
    let left = 2
    const ready = () => {
      if (!--left) prepared()
    }
    SkillFactory.cache(resManager.getSkillResByHeroId(heroes), ready)
    HeroFactory.cache(heroes, ready)
  }
  loadUtils.load(
    files.filter(({ url }) => !loader.has(url)),
    prepare,
    null,
    true,
  )
}
