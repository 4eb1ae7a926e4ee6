import { Data } from '../../../data/Data'
import { type Id, int } from '../../../data/ids'
import { tintFilter } from '../../../engine'
import type { DragonHero } from '../../../fight/units/DragonHero'
import { HeroFactory } from '../../../fight/units/HeroFactory'
import { traitsOf } from '../../../fight/units/unitTraits'
import { row } from '../../../framework/BaseScene'
import { viewGray } from '../../../framework/utils/nodes'
import { hop } from '../../collections/hop'

/** Scale of most heroes. Larger ones are made to fit below the number of the level. */
const SCALE = 0.86
/** Room for the size of a hero, above which the hats of skins reach by up to a quarter. */
const ROOM = 124
/** Distance between the hero's feet and the lower edge. */
const GROUND = 20

const silhouette = tintFilter('#2d271a')

/** A hero as it looks at a level. A level that the player has never reached is a silhouette. */
export class ItemHeroLevel extends row('heroes/ItemHeroLevel') {
  /** The hero is for sale: levels that the player has not reached are grey instead. */
  isOffered = false
  #unit?: DragonHero

  override onDisable() {
    this.#release()
  }

  /** To be called when the hero's files have loaded. */
  setData(heroId: Id, level: number, isOwned: boolean, skinIndex: Id) {
    this.txt_lv.text = `Lv.${level}`
    this.#release()
    const { size } = traitsOf(int(heroId))
    const unit = HeroFactory.getHeroByID(heroId, Math.max(0, int(skinIndex)), Math.min(SCALE, ROOM / size))
    if (!unit) return
    this.#unit = unit
    this.bg.add(unit)
    // bound to no player, the unit does not count as a level that the player has reached
    unit.bindID(0, heroId)
    unit.growth.level(level, true)
    unit.model()
    unit.x = this.bg.width / 2
    unit.y = this.height - GROUND
    const best = Data.heroUtils.heroAll[heroId]?.maxLevel ?? (isOwned ? 1 : undefined)
    const isAbove = best !== undefined && level > best
    if (this.isOffered) viewGray(unit, !isOwned || isAbove, true)
    else if (isAbove) unit.filters = [silhouette]
  }

  /** Lets the hero hop, since its level was chosen. */
  hop() {
    if (this.#unit) hop(this.#unit, this.height - GROUND)
  }

  #release() {
    if (this.#unit) HeroFactory.recover(this.#unit)
    this.#unit = undefined
  }
}
