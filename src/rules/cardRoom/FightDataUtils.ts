import { Data } from '../../data/Data'
import type { Keyed } from '../../data/keyed'
import { ADVENTURE_MODEL } from '../../data/roomModes'
import type { Cell } from '../../data/rows'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { type BondCounts, bondCounts } from '../bondCounts'

/** Holds back what the opponent does in a round until the player's own operation is complete. */
export class FightDataUtils {
  /** The player's own operation of this round is complete, so the opponent's side may be seen. */
  isComplete = false

  /** The data held back: experience and equipment by hero, cards played, bonds. */
  enemyTempHeroExpArr: Keyed<number> = {}
  enemyTempEquipArr: Keyed<number[]> = {}
  enemyTempOutCardMemeryArr: number[] = []
  enemyTempFettersArr: BondCounts = {}

  clear() {
    Object.assign(this, new FightDataUtils())
  }

  /** Must be called when a round begins. */
  resetComplete() {
    this.isComplete = false
  }

  /** Shows everything that was held back; works once a round. */
  complete() {
    if (this.isComplete) return
    this.isComplete = true
    this.#releaseExp()
    this.enemyTempOutCardMemeryArr = []
    this.#releaseEquip()
    this.#releaseFetters()
    eventUtils.event(EventName.FIGHT_EVE_OVER)
  }

  saveExp(hid: Cell, exp: number) {
    this.enemyTempHeroExpArr[hid] = exp
    if (this.isOpen) this.#releaseExp()
  }

  /** Equipment of all heroes by hero. */
  saveEquip(equipArr: Keyed<number[]>) {
    this.enemyTempEquipArr = equipArr
    if (this.isOpen) this.#releaseEquip()
  }

  saveEquipByHid(hid: Cell, equipArr: number[]) {
    this.enemyTempEquipArr[hid] = equipArr
    if (this.isOpen) this.#releaseEquip()
  }

  /** Keeps a card that the opponent has played face down until the player's own operation is complete. */
  saveOutCard(cardID: number) {
    if (!this.isComplete) this.enemyTempOutCardMemeryArr.push(cardID)
  }

  saveFetters() {
    this.enemyTempFettersArr = bondCounts(Data.buffData.enemy_temp_obj)
    if (this.isOpen) this.#releaseFetters()
  }

  /** Whether the opponent's side may be seen at once; in the adventure it always may. */
  get isOpen() {
    return this.isComplete || Data.room.model === ADVENTURE_MODEL
  }

  #releaseExp() {
    Object.assign(Data.room.enemyHeroExpArr, this.enemyTempHeroExpArr)
    this.enemyTempHeroExpArr = {}
    eventUtils.event(EventName.REFRESH_FIGHT_ENEMY_HERO_LEVEL)
  }

  #releaseEquip() {
    for (const hero of Data.fightEnemyHero) hero.equipArr = this.enemyTempEquipArr[hero.id] ?? hero.equipArr
    this.enemyTempEquipArr = {}
    eventUtils.event(EventName.UPDATE_ENEMY_HERO_EQUIP)
  }

  #releaseFetters() {
    Data.fetters.enemyFetters = this.enemyTempFettersArr
    this.enemyTempFettersArr = {}
    eventUtils.event(EventName.REFRESH_FIGHT_ENEMY_HERO_FETTERS)
  }
}
