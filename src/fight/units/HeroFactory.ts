import { Data } from '../../data/Data'
import { type Id, int } from '../../data/ids'
import { currentDeck } from '../../data/proxy/decks'
import { pool } from '../../engine'
import { log } from '../../framework/config'
import { DragonHero } from './DragonHero'
import { traitsOf } from './unitTraits'
import { warmUp } from './warmUp'

const signOf = (heroId: Id, skinIndex: number) => `hero${heroId}${skinIndex}`

/** Name of the pool in which each unit waits for its next use. */
const signs = new WeakMap<DragonHero, string>()

/** Hands out the units of heroes, and takes them back. */
export const HeroFactory = {
  /** Takes the id of the hero's level 1: no other has a unit. A missing skin is replaced by the default one. */
  getHeroByID(heroId: Id, skinIndex = 0, scale = 1): DragonHero | undefined {
    const line = Data.heroUtils.heroByID[heroId]?.levelPrefix
    if (!line) throw new Error(`错误的英雄id：${heroId}----->对战卡组数据：${JSON.stringify(currentDeck())}`)
    if (!`${heroId}`.endsWith('1')) {
      console.warn(`错误的英雄ID！${heroId}`)
      return
    }
    const files = Data.heroUtils.idToHero[line] ?? {}
    const skin = files[`res_${skinIndex}`] ? skinIndex : 0
    const sign = signOf(heroId, skin)
    const unit = pool.take(sign, () => new DragonHero(traitsOf(int(heroId))))
    signs.set(unit, sign)
    unit.init(files[`res_${skin}`], skin, scale)
    unit.filters = []
    return unit
  },

  /** Takes a unit off the display and keeps it for its next use. */
  recover(unit?: DragonHero) {
    if (!unit) return
    unit.detach()
    unit.clear()
    const sign = signs.get(unit)
    if (sign) pool.give(sign, unit)
  },

  /** Plays the animations of the heroes of the coming fight outside the screen. Empties the list. */
  cache(list: { id: Id }[], done?: () => void) {
    // both sides may field the same hero, so each entry gets a unit of its own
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
