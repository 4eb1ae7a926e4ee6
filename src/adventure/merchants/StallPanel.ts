import { type WordKey, Words } from '../../data/LanguageUtils'
import { setRes } from '../../data/utils/pictures'
import { scene } from '../../framework/BaseScene'
import { BtnScript } from '../../script/buttons/BtnScript'
import { sendToBar } from '../../script/gains/flight'
import { ClickStageRemove } from '../../script/popups/ClickStageRemove'
import { CloseScript, close } from '../../script/popups/CloseScript'
import type { PanelEvent } from '../events/EventInfo'
import { layOffers } from '../run/layOffers'
import { TicketRefresh } from '../run/TicketRefresh'
import type { ItemOffer } from './ItemOffer'
import { OpenEvent } from './OpenEvent'
import { type Offer, offersOf } from './offers'

type Chosen = (id: Offer['id']) => void

/** How a merchant's stall looks, and how he shows what he sells. */
interface Trade {
  /** Part of the names of the stall's pictures. */
  name: 'card' | 'equipment' | 'rune' | 'training'
  title: WordKey
  /** Layout of an offer. */
  cell: string
  /** Most offers in a row, if there is room for several rows. */
  columns?: number
}

/** A merchant of the run. He sells for silver, whose amount the server tells after each purchase. */
export abstract class StallPanel extends scene('merchants/StallPanel', { layer: 'panel_dark' }) {
  protected abstract readonly trade: Trade
  protected readonly open = this.attach(OpenEvent)
  protected event!: PanelEvent
  /** Gets the choice, which is then not sent to the server from here. */
  #chosen?: Chosen

  override onAwake() {
    this.attach(TicketRefresh)
    this.attach(ClickStageRemove).pauseEvent()
    this.btn_close.attach(CloseScript).initClose(this)
    this.btn_refresh.attach(BtnScript).do(() => this.open.renew())
    this.list.onRender = (cell: ItemOffer, place: number) => {
      cell.buy = offer => this.open.isSettled && this.buy(offer, place)
    }
  }

  override onEnable() {
    const { name } = this.trade
    for (const part of ['wall', 'keeper', 'counter', 'awning'] as const) {
      setRes(this[part], `adventure_stall/${part}_${name}.png`)
    }
    this.idleAni.play(0, true)
  }

  override onDisable() {
    this.idleAni.stop(0)
  }

  override addParam(event: PanelEvent, chosen?: Chosen) {
    this.event = event
    this.#chosen = chosen
    this.title.label = event.title || Words[this.trade.title]
    this.list.cell = this.trade.cell
    this.list.scroll.value = 0
    this.open.follow(event, () => this.draw())
  }

  protected abstract buy(offer: Offer, place: number): void

  /** Orders an offer; the field is where the server expects its id. */
  protected order({ id }: Offer, field: 'talentCardID' | 'runeID' | 'equipID' | 'trainID') {
    if (this.#chosen) this.#chosen(id)
    else this.open.act({ [field]: id })
  }

  /** The goods can only be exchanged before the first purchase. */
  protected get canRefresh() {
    return this.event.info.hasBuyNum !== undefined && this.event.info.hasBuyNum <= 0
  }

  /** Shows the offers. A merchant who has sold everything closes. */
  protected draw() {
    const offers = offersOf(this.event)
    layOffers(this.list, offers, 1, this.trade.columns)
    this.refresh.visible = this.canRefresh
    if (!offers.length) close(this)
  }

  /** Lets the goods that were bought fly into the bar below, and shows what is left. */
  protected sell(aim: 'card' | 'rune' | 'hero', isSold: (offer: Offer, place: number) => boolean) {
    for (const [place, offer] of (this.list.array as Offer[]).entries()) {
      const cell = this.list.cellAt<ItemOffer>(place)
      if (cell && isSold(offer, place)) sendToBar(cell.goods, aim)
    }
    this.nodAni.play()
    this.open.moved()
    this.draw()
  }
}
