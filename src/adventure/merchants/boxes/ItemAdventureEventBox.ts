import { Data } from '../../../data/Data'
import type { Id } from '../../../data/ids'
import { Words } from '../../../data/LanguageUtils'
import type { CardData } from '../../../data/rows'
import { tweens } from '../../../engine'
import { row } from '../../../framework/BaseScene'
import { AppInterface } from '../../../platform/AppInterface'
import { BtnScript } from '../../../script/buttons/BtnScript'
import { sendToBar } from '../../../script/gains/flight'
import { AdventureSuggest } from '../../run/AdventureSuggest'
import type { ItemAdventureBoxRune } from '../AdventureWarriorMallPanel'
import type { ItemAdventureCard } from '../deck/ItemAdventureCard'
import type { Offer } from '../offers'

const BELOW = { goods: 616, price: 668, buttons: 144 }
const WIDTH = { alone: 384, beside: 268 }
const PADDING = 44
const TURN_MS = 300

/** A card or rune on offer, with the meaning of its terms. */
export class ItemAdventureEventBox extends row('merchants/ItemAdventureEventBox') {
  declare readonly card: ItemAdventureCard
  declare readonly rune: ItemAdventureBoxRune

  offer!: Offer
  /** Run at a tap on the button that chooses the offer, exchanges it, or closes the panel. */
  choiceResponse?: (id: Id) => void
  refreshResponse?: () => void
  closeResponse?: () => void

  override onAwake() {
    this.btn_sure.label = Words.TIPUTILS_BTN_QD
    this.btn.attach(BtnScript).do(() => this.choiceResponse?.(this.offer.id))
    this.btn_refresh.attach(BtnScript).do(() => this.refreshResponse?.())
    this.btn_sure.attach(BtnScript).do(() => this.closeResponse?.())
  }

  override set dataSource(offer: Offer | undefined) {
    if (!offer) return
    const { card, goods, rune } = this
    const row = Data.cardDataArr[offer.id]
    this.offer = offer
    card.visible = !!row
    rune.visible = !row && !!Data.runeData.excal_data[offer.id]
    if (row) card.dataSource = offer.id
    else rune.dataSource = offer
    AdventureSuggest.mark(goods, offer.id)
    this.#explain(row ? explanations(row) : Data.runeData.getMaxRuneDes(offer.id))
  }

  /** Shows the buttons for what can be done with the offer; after a trade, only the one that closes the panel. */
  present(isDone: boolean, action: string, price: string, canRefresh: boolean) {
    const { btn, btn_refresh, btn_sure, buttons, paper, txt_remove } = this
    btn.visible = !isDone
    btn_sure.visible = isDone
    btn_refresh.visible = canRefresh && !isDone
    btn.width = btn_refresh.visible ? WIDTH.beside : WIDTH.alone
    // the pivot of the button is its middle
    btn.x = btn.width / 2
    btn.label = action
    txt_remove.text = isDone ? '' : price
    buttons.y = txt_remove.text ? BELOW.price : BELOW.goods
    paper.y = buttons.y + BELOW.buttons
  }

  /** Lets the card or rune, which the player has got, fly into the bar below. */
  getToBag() {
    sendToBar(this.goods, this.offer.kind === 'rune' ? 'rune' : 'card')
  }

  /** Shows its face as if it had just been turned over. */
  turn() {
    this.goods.scaleX = 0
    tweens.to(this.goods, { scaleX: 1 }, TURN_MS, { ease: 'backOut' })
  }

  #explain(text: string) {
    this.paper.visible = text !== ''
    this.txt_des.text = text
    this.paper.height = this.txt_des.height + PADDING
  }
}

/** What the terms of a card's text mean. */
function explanations(card: CardData): string {
  try {
    const terms = Data.cardUtils.change(card.baseDes).specialDesArr
    return terms.map(({ explain }) => explain).join('\n')
  } catch {
    AppInterface.warn(`卡牌数据错误：id->${card.id} 数据：${JSON.stringify(card)}`)
    return ''
  }
}
