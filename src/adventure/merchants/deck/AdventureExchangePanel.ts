/*
 * Lets the player trade cards of the run's deck while trades remain. `addParam` keeps the event
 * and hands it to the attached `OpenEvent`, with `#draw` as the callback that redraws the text and
 * the deck. A tapped card only opens a box; the answer to the trade comes back as a game event and
 * redraws the panel.
 */
import { Control } from '../../../control/Control'
import { Words } from '../../../data/LanguageUtils'
import type { CardData } from '../../../data/rows'
import { EventName } from '../../../framework/EventName'
import { Hearing } from '../../../script/Hearing'
import type { PanelEvent } from '../../events/EventInfo'
import { OpenEvent } from '../OpenEvent'
import { DeckPanel } from './DeckPanel'

/** The trader gives a random card for one of the player's. */
export class AdventureExchangePanel extends DeckPanel {
  protected override readonly roof = 'adventure_stall/awning_trade.png'
  readonly #open = this.attach(OpenEvent)
  #event!: PanelEvent

  override onAwake() {
    super.onAwake()
    this.params.ani = 2
    this.attach(Hearing).to({
      [EventName.ADVENTURE_EXCHANGE_CARD]: ({ eventID }) => {
        if (!this.#open.isOwn(eventID)) return
        // Even the answer to the last trade leaves the panel open, and the player closes it
        // himself.
        this.#open.outlives = true
        this.#draw()
      },
    })
  }

  override onEnable() {
    super.onEnable()
    this.title.label = Words.TIPUTILS_TITLE_JYS
  }

  override addParam(event: PanelEvent) {
    this.#event = event
    this.#open.follow(event, () => this.#draw())
  }

  /** Shows the card enlarged, with the button that trades it. */
  protected choose({ cid }: CardData) {
    const { info } = this.#event
    // Copied, so that the stored event keeps its own `info`.
    Control.showAdventureEventBox({ ...this.#event, info: { ...info, talentCardArray: [cid] } })
  }

  #draw() {
    const { TIPUTILS_TEXT_EXCHANGE_1, TIPUTILS_TEXT_EXCHANGE_2 } = Words
    const left = this.#event.info.surplusExchangeNum ?? 0
    this.txt_explain.text = TIPUTILS_TEXT_EXCHANGE_1 + left + TIPUTILS_TEXT_EXCHANGE_2
    this.drawDeck()
  }
}
