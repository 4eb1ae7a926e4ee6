import { Data } from '../../../data/Data'
import { type Id, sameId } from '../../../data/ids'
import { type WordKey, Words } from '../../../data/LanguageUtils'
import { scene } from '../../../framework/BaseScene'
import { EventName } from '../../../framework/EventName'
import { Hearing } from '../../../script/Hearing'
import { Backdrop, NIGHT } from '../../../script/popups/Backdrop'
import { CloseScript, close } from '../../../script/popups/CloseScript'
import type { ActionResult, PanelEvent } from '../../events/EventInfo'
import type { KindName } from '../../events/kinds'
import { OpenEvent } from '../OpenEvent'
import { offersOf, removalPrice } from '../offers'
import { takeRune } from '../takeRune'
import type { ItemAdventureEventBox } from './ItemAdventureEventBox'

/** What the button of an offer says: take, trade or remove. */
const ACTIONS: Partial<Record<KindName, WordKey>> = {
  boxLow: 'TIPUTILS_BTN_LJSHOUXIA',
  boxMid: 'TIPUTILS_BTN_LJSHOUXIA',
  boxHig: 'TIPUTILS_BTN_LJSHOUXIA',
  boxLuck: 'TIPUTILS_BTN_LJSHOUXIA',
  trade: 'TIPUTILS_BTN_JH',
  forgetWater: 'TIPUTILS_BTN_YC',
}

/** More than two offers are drawn smaller; more than three can be scrolled. */
const [FEW, MOST, SMALL] = [2, 3, 0.81]
const MARGIN = 30

/** Shows cards and runes enlarged. The player takes, trades or removes one of them. */
export class AdventureEventBoxPanel extends scene('merchants/AdventureEventBoxPanel', {
  layer: 'panel_dark',
  readAgain: 'stays',
}) {
  readonly #open = this.attach(OpenEvent)
  #event!: PanelEvent
  /** Gets the choice, which is then not sent to the server from here. */
  #chosen?: (id: Id) => void
  /** Nothing is left to be decided. */
  #isDone = false

  override onAwake() {
    this.attach(Backdrop, NIGHT)
    this.btn_txt.attach(CloseScript).initClose(this)
    this.list.onRender = (cell: ItemAdventureEventBox) => {
      cell.choiceResponse = id => {
        if (!this.#open.isSettled) return
        const choose = () => this.#choose(id)
        if (cell.rune.visible) takeRune(id, choose)
        else choose()
      }
      cell.refreshResponse = () => this.#open.act({ isChange: 1 })
      cell.closeResponse = () => close(this)
      cell.present(this.#isDone, this.#action, this.#price, !!this.#event.info.changeNum)
    }
    this.attach(Hearing).to({
      [EventName.ADVENTURE_REFRESH_BOX_CARD]: () => this.#draw(),
      [EventName.ADVENTURE_GET_BOX_CARD]: (id, eventId) => {
        if (!this.#open.isOwn(eventId)) return
        this.#send(id)
        close(this)
      },
      [EventName.ADVENTURE_GET_TL_BOX_CARD]: (id, eventId) => {
        if (!this.#open.isOwn(eventId)) return
        this.#send(id)
        this.#open.moved()
        this.#draw()
      },
      [EventName.ADVENTURE_EXCHANGE_CARD]: result => this.#turn(result),
      // a rune is shown at the level that it would bring
      [EventName.UPDATE_HERO_TAKE_RUNES]: () => this.#draw(this.#isDone),
    })
  }

  override onEnable() {
    this.lightAni.play(0, true)
  }

  override onDisable() {
    this.lightAni.stop(0)
  }

  override addParam(event: PanelEvent, chosen?: (id: Id) => void) {
    this.#event = event
    this.#chosen = chosen
    this.#open.follow(event, () => this.#draw())
  }

  get #kind() {
    return Data.adventureUtils.eventTypeToName(this.#event.type)
  }

  get #action() {
    const word = ACTIONS[this.#kind ?? 'gate']
    return word ? Words[word] : ''
  }

  get #price() {
    return this.#kind === 'forgetWater' ? `${Words.TIPUTILS_TEXT_XHYB}：${removalPrice(this.#event)}` : ''
  }

  #draw(isDone = this.#event.info.surplusExchangeNum === 0) {
    const { btn_txt, list } = this
    const offers = offersOf(this.#event)
    if (!offers.length) {
      close(this)
      return
    }
    this.#isDone = isDone
    btn_txt.visible = !isDone
    btn_txt.label = this.#action && Words.TIPUTILS_BTN_SHZS
    const scrolls = offers.length > MOST
    list.scaleX = list.scaleY = offers.length > FEW ? SMALL : 1
    list.scrolls = scrolls ? 'horizontal' : 'none'
    list.repeatX = scrolls ? undefined : offers.length
    list.width = scrolls ? (this.width - 2 * MARGIN) / SMALL : undefined
    list.x = (this.width - list.width * list.scaleX) / 2
    list.array = offers
  }

  #choose(id: Id) {
    if (this.#chosen) {
      this.#chosen(id)
      close(this)
    } else this.#open.act(this.#action ? { talentCardID: id } : {})
  }

  /** Lets the card or rune that was taken fly into the bar below. */
  #send(id: Id) {
    const cells = this.list.cells as ItemAdventureEventBox[]
    cells.find(cell => sameId(cell.offer.id, id))?.getToBag()
  }

  /** Shows the card that the player gets in place of the one that he gave. He may be looking at another one by now. */
  #turn({ eventID, newAddTalentCardID, oldAddTalentCardID = 0, surplusExchangeNum }: ActionResult) {
    if (!newAddTalentCardID || !this.#open.isOwn(eventID)) return
    const { info } = this.#event
    info.surplusExchangeNum = surplusExchangeNum
    if (!info.talentCardArray?.includes(oldAddTalentCardID)) {
      this.#draw()
      return
    }
    this.#open.outlives = true
    info.talentCardArray = [newAddTalentCardID]
    this.#draw(true)
    this.list.cellAt<ItemAdventureEventBox>(0)?.turn()
  }
}
