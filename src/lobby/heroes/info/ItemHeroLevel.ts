import { Data } from '../../../data/Data'
import { type Id, int } from '../../../data/ids'
import { tintFilter } from '../../../engine'
import type { DragonHero } from '../../../fight/units/DragonHero'
import { HeroFactory } from '../../../fight/units/HeroFactory'
import { unitTraits } from '../../../fight/units/unitTraits'
import { row } from '../../../framework/BaseScene'
import { viewGray } from '../../../framework/utils/nodes'
import { hop } from '../../collections/hop'

/** Of most heroes; larger ones are made to fit below the number of the level. */
const SCALE = 0.975
const ROOM = 156
/** Between the feet and the lower edge. */
const GROUND = 20

const silhouette = tintFilter('#2d271a')

/** A hero as it looks at a level. One that the player has never brought so far is a shadow. */
export class ItemHeroLevel extends row('heroes/ItemHeroLevel') {
  /** The player may buy it: what he has not reached is grey instead. */
  isOffered = false
  #unit?: DragonHero

  override onDisable() {
    this.#release()
  }

  /** Its files are loaded. */
  setData(heroId: Id, level: number, isOwned: boolean, skinIndex: Id) {
    this.txt_lv.text = `Lv.${level}`
    this.#release()
    const { size = 0 } = unitTraits[int(heroId)] ?? {}
    const unit = HeroFactory.getHeroByID(heroId, Math.max(0, int(skinIndex)), Math.min(SCALE, ROOM / size))
    if (!unit) return
    this.#unit = unit
    this.bg.add(unit)
    // a unit of nobody does not count as a level that the player has reached
    unit.bindID(0, heroId)
    unit.growth.level(level, true)
    unit.model()
    unit.x = this.width / 2
    unit.y = this.height - GROUND
    const best = Data.heroUtils.heroAll[heroId]?.maxLevel ?? (isOwned ? 1 : undefined)
    const isAbove = best !== undefined && level > best
    if (this.isOffered) viewGray(unit, !isOwned || isAbove, true)
    else if (isAbove) unit.filters = [silhouette]
  }

  /** The player has chosen the level. */
  hop() {
    if (this.#unit) hop(this.#unit, this.height - GROUND)
  }

  #release() {
    if (this.#unit) HeroFactory.recover(this.#unit)
    this.#unit = undefined
  }
}
