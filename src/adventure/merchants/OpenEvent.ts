import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import type { Id } from '../../data/ids'
import { Component, timers } from '../../engine'
import { EventName } from '../../framework/EventName'
import { game } from '../../framework/game'
import { Hearing } from '../../script/Hearing'
import { close } from '../../script/popups/CloseScript'
import type { PanelEvent } from '../events/EventInfo'

const DOUBLE_TAP_MS = 400

type Field = 'talentCardID' | 'isChange' | 'runeID' | 'equipID' | 'trainID' | 'blessOrDemonID' | 'actionType'
/** What the player does with an event. Ids go back as they came. */
type Choice = Partial<Record<Field, Id>>

/**
 * The event for which a panel is open. The panel is drawn again when the event offers something else, and leaves with
 * it: after a lost line the player's last purchase may have ended it unseen.
 */
export class OpenEvent extends Component {
  /** The panel still has something to show when the event is over. */
  outlives = false
  #event?: PanelEvent
  #draw?: () => void
  /** What was asked for just now. */
  #last = ''

  override onAwake() {
    this.owner.attach(Hearing).to({
      [EventName.REFRESH_ADVENTURE_EVENT]: ({ id, info }) => {
        if (!this.#event || id !== this.#event.id) return
        this.#event.info = info
        this.#draw?.()
      },
      [EventName.UPDATE_ADVENTURE_INFO]: () => {
        this.#forget()
        if (!this.outlives && this.#isOver) close(this.owner)
      },
    })
  }

  /** Draws the panel now, and whenever the event has changed without it. */
  follow(event: PanelEvent, draw: () => void) {
    this.#event = event
    this.#draw = draw
    this.#forget()
    draw()
  }

  /** The second tap of two quick ones is not meant. */
  act(choice: Choice) {
    const text = JSON.stringify(choice)
    if (text === this.#last) return
    this.#last = text
    timers.once(DOUBLE_TAP_MS, this, this.#forget)
    game.server.send(20008, this.#event?.id, text)
  }

  /** Asks for another offer, for tickets. */
  renew() {
    Control.wait()
    game.server.send(20024, this.#event?.id)
  }

  #forget() {
    this.#last = ''
  }

  get #isOver() {
    const id = this.#event?.id
    return !!id && !Data.adventureUtils.eventArr.some(event => event?.id === id && !event.delete)
  }
}
