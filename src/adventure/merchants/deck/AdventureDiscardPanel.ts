/*
 * Lets the player remove cards from the deck. A tap on a card first opens a box with that card
 * alone; its callback then sends the choice or hands it to whoever opened the panel. The server's
 * answer arrives as ADVENTURE_DISCARD or ADVENTURE_BLESS_OR_DEMON, upon which a picture of the
 * card drips away and the deck is drawn anew.
 */
import { Control } from '../../../control/Control'
import { type Id, sameId } from '../../../data/ids'
import { Words } from '../../../data/LanguageUtils'
import type { CardData } from '../../../data/rows'
import { stage, tweens } from '../../../engine'
import { EventName } from '../../../framework/EventName'
import { photograph } from '../../../script/gains/flight'
import { Hearing } from '../../../script/Hearing'
import { close } from '../../../script/popups/CloseScript'
import type { PanelEvent } from '../../events/EventInfo'
import { kindNumber } from '../../events/kinds'
import { OpenEvent } from '../OpenEvent'
import { removalPrice } from '../offers'
import { DeckPanel } from './DeckPanel'

const DRIP = { height: 60, ms: 250 }

/** The forget water removes cards from the deck, for silver or as the price of a blessing. */
export class AdventureDiscardPanel extends DeckPanel {
  protected override readonly roof = 'adventure_stall/awning_water.png'
  readonly #open = this.attach(OpenEvent)
  #event!: PanelEvent
  /** Gets the chosen card, which is then not sent to the server from here. */
  #chosen?: (card: Id) => void

  override onAwake() {
    super.onAwake()
    this.params.ani = 2
    this.fall.visible = true
    this.fall.clip = { x: 0, y: 0, width: this.fall.width, height: this.fall.height }
    this.attach(Hearing).to({
      [EventName.ADVENTURE_DISCARD]: ({ deleteTalentCardID }) => this.#wash(deleteTalentCardID),
      [EventName.ADVENTURE_BLESS_OR_DEMON]: ({ deleteCardNum, deleteTalentCardID }) => {
        // This event can also come without a removed card, and then there is nothing to wash away.
        if (!deleteTalentCardID) return
        this.#wash(deleteTalentCardID)
        // Closes once no removal is left. The dripping picture hangs on the stage, not on this
        // panel.
        if (!deleteCardNum) close(this)
      },
    })
  }

  override onEnable() {
    super.onEnable()
    this.waterAni.play(0, true)
  }

  override onDisable() {
    this.waterAni.stop(0)
  }

  override addParam(event: PanelEvent, chosen?: (card: Id) => void) {
    this.#event = event
    this.#chosen = chosen
    this.title.label = event.title || Words.TIPUTILS_TITLE_YWZQ
    this.#open.follow(event, () => this.#draw())
  }

  /** The player sees the card once more before it goes. */
  protected choose({ cid }: CardData) {
    if (!this.#open.isSettled) return
    const { hasDeleteCardNum } = this.#event.info
    // The question has no event id, and OpenEvent sends nothing for such an event, so the choice
    // has to come back through the callback.
    const question = { type: kindNumber('forgetWater'), info: { hasDeleteCardNum, talentCardArray: [cid] } }
    Control.showAdventureEventBox(question, (card: number) => {
      if (this.#chosen) this.#chosen(card)
      else this.#open.act({ talentCardID: card })
    })
  }

  #draw() {
    // A price of 0 counts as none, and the word is shown in place of the number.
    const price = removalPrice(this.#event) || Words.TIPUTILS_TEXT_MF
    this.txt_explain.text = `${Words.TIPUTILS_TEXT_YWZQTS}（${price}）`
    this.drawDeck()
  }

  /** Lets a card that was removed drip away. */
  #wash(card: Id = 0) {
    const cell = this.list.cellAt(this.list.array.findIndex(id => sameId(id, card)))
    if (cell) {
      // The picture is taken before the deck is drawn again, while the cell still shows the
      // removed card. It sinks by 60 and fades within 250 ms, then destroys itself.
      const { view, from } = photograph(cell)
      const done = () => view.destroy()
      tweens.to(Object.assign(stage.add(view), from), { y: from.y + DRIP.height, alpha: 0 }, DRIP.ms, { done })
    }
    this.#draw()
  }
}
