import { Data } from '../../data/Data'
import type { Cell } from '../../data/rows'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'

/** The steps of a turn. A player who comes back into a match takes the same ones as a player who was there. */

/** A round begins, in which nobody has done anything yet. The towers show their health. */
export function beginTurn() {
  Data.temporary.fightLoop = false
  eventUtils.event(EventName.FIGHT_START_ROUND)
  Data.fdUtils.resetComplete()
  eventUtils.event(EventName.FIGHT_EVE_WAIT)
  eventUtils.event(EventName.UPDATE_FIGHT_BUILD)
}

/** The players get time: to choose their opening hands, if `selectCards` is 1, or to play cards. */
export function giveTime(seconds: number, selectCards: number) {
  const { room, temporary } = Data
  room.operationTime = seconds
  room.selectCards = selectCards
  if (!selectCards) temporary.fightScene?.removeFightCardChoose()
  temporary.fightScene?.showClock()
}

/** Deals cards into the hand, or offers them to choose the opening hand from. `isRebuilt`: the hand holds no others. */
export function deal(cards: Cell[], isRebuilt = false) {
  const { guide, room } = Data
  const isChoice = room.selectCards === 1
  room.selectCards = 0
  room.handCardArr = cards
  if (isChoice) {
    eventUtils.event(EventName.FIGHT_CARD_CHOOSE, [cards, room.operationTime])
    guide.next('choosecard')
  }
  // a player who has chosen before the line was lost waits for the opponent with the hand already dealt
  if (!isChoice || room.selfChooseEnd) eventUtils.event(EventName.GIVE_HAND_CARD, [cards, isRebuilt])
}
