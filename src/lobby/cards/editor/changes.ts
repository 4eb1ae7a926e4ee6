import { Control } from '../../../control/Control'
import { Data } from '../../../data/Data'
import type { CardSlot } from '../../../data/player'
import { EventName } from '../../../framework/EventName'
import { eventUtils } from '../../../framework/events'
import { game } from '../../../framework/game'

const OWN_DECKS = 0

/** Takes back the change that the server has yet to confirm. */
let undo: (() => void) | undefined

/** Puts a card into one of a hero's slots, or with 0 empties it. The change shows before the server confirms it. */
export function changeCard(heroId: number, slots: CardSlot[], slot: CardSlot, card: number) {
  const before = slot.id
  undo = () => {
    slot.id = before
  }
  slot.id = card
  eventUtils.event(EventName.UPDATE_TALENT_USED)
  Control.wait()
  game.server.send(2811, OWN_DECKS, heroId, Data.user.battleIndex, slots)
}

/** Ends the change that the server has answered; a refusal takes it back. */
export function settleChange(isAccepted: boolean) {
  const takeBack = undo
  undo = undefined
  if (isAccepted || !takeBack) return
  takeBack()
  eventUtils.event(EventName.UPDATE_BATTLE_HERO_TALENT_LIST)
  eventUtils.event(EventName.UPDATE_TALENT_USED)
}
