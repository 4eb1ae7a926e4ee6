import { Data } from '../../data/Data'
import { type Id, int } from '../../data/ids'
import { currentDeck } from '../../data/proxy/decks'
import { pool } from '../../engine'
import { log } from '../../framework/config'
import { DragonHero } from './DragonHero'
import { unitTraits } from './unitTraits'
import { warmUp } from './warmUp'

const signOf = (heroId: Id, skinIndex: number) => `hero${heroId}${skinIndex}`

/** Under which sign each unit waits for its next use. */
const signs = new WeakMap<DragonHero, string>()

/** Hands out the units of heroes, and takes them back. */
export const HeroFactory = {
  /** The id is that of the hero's level 1: no other has a unit. A skin that the hero lacks gives the default one. */
  getHeroByID(heroId: Id, skinIndex = 0, scale = 1): DragonHero | undefined {
    const line = Data.heroUtils.heroByID[heroId]?.levelPrefix
    if (!line) throw new Error(`错误的英雄id：${heroId}----->对战卡组数据：${JSON.stringify(currentDeck())}`)
    const traits = unitTraits[int(heroId)]
    if (!traits) {
      console.warn(`错误的英雄ID！${heroId}`)
      return
    }
    const files = Data.heroUtils.idToHero[line] ?? {}
    const skin = files[`res_${skinIndex}`] ? skinIndex : 0
    const sign = signOf(heroId, skin)
    const unit = pool.take(sign, () => new DragonHero(traits))
    signs.set(unit, sign)
    unit.init(files[`res_${skin}`], skin, scale)
    unit.filters = []
    return unit
  },

  /** The unit leaves the display and forgets whom it has served. */
  recover(unit?: DragonHero) {
    if (!unit) return
    unit.detach()
    unit.clear()
    const sign = signs.get(unit)
    if (sign) pool.give(sign, unit)
  },

  /** Plays the animations of the heroes of the coming fight outside the screen. The list is used up. */
  cache(list: { id: Id }[], done?: () => void) {
    // each with a unit of its own: both sides may field the same hero
    const units = list.splice(0).flatMap(({ id }) => {
      log('缓存英雄：', id)
      return (Data.heroUtils.heroByID[id] && HeroFactory.getHeroByID(id)) || []
    })
    warmUp(units, () => {
      for (const unit of units) HeroFactory.recover(unit)
      log('缓存完成')
      done?.()
    })
  },
}
