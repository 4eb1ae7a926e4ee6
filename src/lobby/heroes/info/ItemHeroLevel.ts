import { Data } from '../../../data/Data'
import { type Id, int } from '../../../data/ids'
import { tintFilter } from '../../../engine'
import type { DragonHero } from '../../../fight/units/DragonHero'
import { HeroFactory } from '../../../fight/units/HeroFactory'
import { row } from '../../../framework/BaseScene'
import { viewGray } from '../../../framework/utils/nodes'

const SCALE = 0.975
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
    const unit = HeroFactory.getHeroByID(heroId, Math.max(0, int(skinIndex)), SCALE)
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

  #release() {
    if (this.#unit) HeroFactory.recover(this.#unit)
    this.#unit = undefined
  }
}
