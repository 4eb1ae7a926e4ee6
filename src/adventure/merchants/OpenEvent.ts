import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import type { Id } from '../../data/ids'
import { Component, timers } from '../../engine'
import { EventName } from '../../framework/EventName'
import { game } from '../../framework/game'
import { Hearing } from '../../script/Hearing'
import { close } from '../../script/popups/CloseScript'
import type { PanelEvent } from '../events/EventInfo'

/** Nobody takes aim within so short a time. */
const AIM_MS = 400

type Field = 'talentCardID' | 'isChange' | 'runeID' | 'equipID' | 'trainID' | 'blessOrDemonID' | 'actionType'
/** What the player does with an event. Ids go back as they came. */
type Choice = Partial<Record<Field, Id>>

/**
 * The event for which a panel is open. The panel is drawn again when the event offers something else, and leaves with
 * it: after a lost line the player's last purchase may have ended it unseen.
 */
export class OpenEvent extends Component {
  /** The player has still to see what came of the event, also when it is over. */
  outlives = false
  #event?: PanelEvent
  #draw?: () => void
  /** Something else may lie under the finger than the player has aimed at. */
  #isMoving = false

  override onAwake() {
    this.owner.attach(Hearing).to({
      [EventName.REFRESH_ADVENTURE_EVENT]: ({ id, info }) => {
        if (!this.#event || id !== this.#event.id) return
        this.#event.info = info
        this.#draw?.()
      },
      [EventName.UPDATE_ADVENTURE_INFO]: () => {
        if (!this.outlives && this.#isOver) close(this.owner)
      },
      // what the player did last may have ended the event unseen
      [EventName.UPDATE_PLAYER_INFO]: () => {
        this.outlives = false
      },
    })
  }

  /** Draws the panel now, and whenever the event has changed without it. */
  follow(event: PanelEvent, draw: () => void) {
    this.#event = event
    this.#draw = draw
    this.outlives = false
    draw()
  }

  /** After a purchase other offers, or other prices, lie under the finger: for a moment, a tap chooses nothing. */
  moved() {
    this.#isMoving = true
    timers.once(AIM_MS, this, this.#rest)
  }

  /** A tap on an offer may be taken at its word. */
  get isSettled() {
    return !this.#isMoving
  }

  /** An answer belongs to this event, not to one whose panel was open before. */
  isOwn(eventId: string) {
    return eventId === this.#event?.id
  }

  /** One thing at a time: further taps wait until the server has answered. */
  act(choice: Choice) {
    const run = Data.adventureUtils
    if (run.isActing) return
    run.isActing = true
    game.server.send(20008, this.#event?.id, JSON.stringify(choice))
  }

  /** Asks for another offer, for tickets. */
  renew() {
    Control.wait()
    game.server.send(20024, this.#event?.id)
  }

  #rest() {
    this.#isMoving = false
  }

  get #isOver() {
    const id = this.#event?.id
    return !!id && !Data.adventureUtils.eventArr.some(event => event?.id === id && !event.delete)
  }
}
