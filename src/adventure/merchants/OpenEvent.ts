import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import type { Id } from '../../data/ids'
import { Component, timers } from '../../engine'
import { EventName } from '../../framework/EventName'
import { game } from '../../framework/game'
import { Hearing } from '../../script/Hearing'
import { close } from '../../script/popups/CloseScript'
import type { PanelEvent } from '../events/EventInfo'

/** A tap so soon after a change was aimed at what was there before. */
const AIM_MS = 400

type Field = 'talentCardID' | 'isChange' | 'runeID' | 'equipID' | 'trainID' | 'blessOrDemonID' | 'actionType'
/** What the player does with an event. Ids are sent as numbers or texts, just as they came. */
type Choice = Partial<Record<Field, Id>>

/**
 * The event for which a panel is open. The panel is drawn again when the event's offer changes, and closes when the
 * event has ended: the answer to the player's last purchase may have been lost with the line.
 */
export class OpenEvent extends Component {
  /** The panel stays open after the end of the event, since the player has yet to see what came of it. */
  outlives = false
  #event?: PanelEvent
  #draw?: () => void
  /** The offers have just changed, and a tap may hit another one than the player has aimed at. */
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
      // the lost answer to the player's last action may have ended the event
      [EventName.SIGNED_IN]: () => {
        this.outlives = false
      },
    })
  }

  /** Draws the panel now, and whenever the event has changed. */
  follow(event: PanelEvent, draw: () => void) {
    this.#event = event
    this.#draw = draw
    this.outlives = false
    draw()
  }

  /** To be called when a purchase has changed offers or prices: for a moment, taps choose nothing. */
  moved() {
    this.#isMoving = true
    timers.once(AIM_MS, this, this.#rest)
  }

  /** Whether a tap may choose something. The answer to the last action may change what there is, and its price. */
  get isSettled() {
    return !this.#isMoving && !Data.adventureUtils.isActing
  }

  /** Whether an answer belongs to this event, and not to one whose panel was open before. */
  isOwn(eventId: string) {
    return eventId === this.#event?.id
  }

  /** Sends what the player does with the event. Until the server has answered, further actions are ignored. */
  act(choice: Choice) {
    const run = Data.adventureUtils
    if (run.isActing || !this.#event?.id) return
    run.isActing = true
    game.server.send(20008, this.#event.id, JSON.stringify(choice))
  }

  /** Asks for another offer, for tickets; not while an action on this one is under way. */
  renew() {
    if (Data.adventureUtils.isActing || !this.#event?.id) return
    Control.wait()
    game.server.send(20024, this.#event.id)
  }

  #rest() {
    this.#isMoving = false
  }

  get #isOver() {
    const id = this.#event?.id
    return !!id && !Data.adventureUtils.eventArr.some(event => event?.id === id && !event.delete)
  }
}
