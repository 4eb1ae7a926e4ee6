import { Data } from '../../data/Data'
import { isPlayer } from '../../data/proxy/decks'
import type { Cell } from '../../data/rows'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { copyObject } from '../../framework/utils/records'
import type { CardPlayerVO, LastFightRecord } from '../cards'
import { askForCards } from './cardChoice'
import * as steps from './cardRoomSteps'

/** The data that the server has sent about a player of the card room; any field may be missing. */
export type PlayerRecord = Partial<CardPlayerVO>

/**
 * The card room: energy, experience, bonds and lasting effects of both players, as the server works them out. The client
 * applies no card itself.
 */
export class BuffData {
  /** What both players share. */
  obj: { lastFightRecord?: LastFightRecord | null; roundNumber?: number } = {}
  /** Both players as last received. */
  self_temp_obj: PlayerRecord = {}
  enemy_temp_obj: PlayerRecord = {}
  /** Both players as the fight shows them. Costs, texts and bonds are worked out from these records. */
  self_obj: PlayerRecord = {}
  enemy_obj: PlayerRecord = {}

  clear() {
    this.self_temp_obj = {}
    this.enemy_temp_obj = {}
    this.self_obj = {}
    this.enemy_obj = {}
  }

  /** Notes experience that has moved from one hero to another, so that the next update doesn't show it as a gain. */
  saveExp(hid: Cell, exp: number) {
    this.self_temp_obj.expArray ??= {}
    this.self_temp_obj.expArray[hid] = exp
  }

  /**
   * Brings the received records into the fight. Listeners to its events still find the previous records; only card
   * texts are drawn from the new ones. A reconnection shows the new state without animating the gains.
   */
  pcl(isReback = false, deleOrchangeName = '', triggerUid = 0) {
    const isOwn = isPlayer(triggerUid)
    steps.countDraws(this)
    steps.applyEnergy(this, isReback)
    steps.showBuffs(this)
    steps.announceBuffs(this, isReback)
    steps.applyExperience(this, isReback)
    steps.applyDrawLimit(this, isReback)
    steps.applyBonds(this, isReback, isOwn)
    if (isOwn && Data.room.isFight) askForCards(this.self_temp_obj, deleOrchangeName)
    steps.shareAdventureBuffs(this)

    this.self_obj = copyObject(this.self_temp_obj)
    this.enemy_obj = copyObject(this.enemy_temp_obj)
    eventUtils.event(EventName.REFRESH_CARD_DES)
    eventUtils.event(EventName.FIGHT_BUFF_VIEW)
    if (isReback) eventUtils.event(EventName.RECONNECT_GAME)
  }
}
