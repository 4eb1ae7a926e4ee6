import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { setNewCardDes, setNewCardPower, setNewCardRes, setNewCardTime } from '../../data/faces/cards'
import type { Id } from '../../data/ids'
import { Words } from '../../data/LanguageUtils'
import type { CardData } from '../../data/rows'
import { timers } from '../../engine'
import { row } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { cardValue } from '../../rules/cardTexts/preview'
import { Hearing } from '../../script/Hearing'

/** A card by its id, or a record that has one. */
export type CardRef = Id | { cardID?: Id; cid?: Id }

export const idOf = (card: CardRef): Id => (typeof card === 'object' ? (card.cardID ?? card.cid ?? '') : card)

/** The card's row; a card that the table lacks is reported. */
function findCard(id: Id): CardData | undefined {
  const row = Data.cardDataArr[id]
  if (!row) Control.sTips(`${Words.TIPUTILS_UNKOWNCARDID}：${id}`, '#ff0000')
  return row
}

/** A card, face up or down. It shows what the table says or, with `change`, how it would be played now. */
export class ItemCard extends row('fight/item/ItemCard') {
  /** Whether cost and text follow the state of the fight. */
  change = false
  /** Whether the card shows in a fight what playing it would bring. */
  cvl = false
  /** Whether the card waits for the server. Its cost and text then stay as they are. */
  outing = false
  #id: Id = ''
  #row?: CardData
  readonly #size = { width: this.width, height: this.height }

  override onAwake() {
    this.attach(Hearing).to({
      [EventName.PLAYER_POWER_CHANGE]: () => this.changePower(),
      [EventName.REFRESH_CARD_DES]: () => this.changeDes(),
    })
  }

  override onEnable() {
    this.outing = false
  }

  override onDisable() {
    this.outing = false
    this.change = false
    this.off('click', this.#look, this)
  }

  /** Shows a card; its text follows at the end of the frame. A card that the table lacks has a blank face. */
  data(card: CardRef, isBack = false) {
    this.#id = idOf(card)
    this.#row = findCard(this.#id)
    setNewCardRes(this.card, this.#row)
    timers.atFrameEnd(this, this.#draw)
    if (isBack) this.backSide()
    else this.cardSide()
  }

  override set dataSource(card: CardRef | undefined) {
    if (card) this.data(card)
  }

  getValue(): Id {
    return this.#id
  }

  /** Energy that it costs. */
  get power(): number {
    if (!this.#row) return 0
    return this.change ? Data.cardUtils.usePower(this.#id) : this.#row.point
  }

  backSide() {
    this.back.visible = true
    this.card.visible = false
  }

  cardSide() {
    this.back.visible = false
    this.card.visible = this.#row !== undefined
  }

  /** Scales the card together with the room that it takes up. */
  resizeScale(size: number) {
    this.scaleX = this.scaleY = size
    this.width = this.#size.width * size
    this.height = this.#size.height * size
  }

  /** Brings cost, text and gains up to date. */
  changeDes() {
    if (this.outing) this.count()
    else this.#draw()
  }

  changeAttr() {
    if (!this.outing) this.#drawText()
  }

  changePower() {
    if (this.outing) return
    this.#drawCost()
    this.count()
  }

  assignDes(text: string) {
    setNewCardDes(this.card, text)
  }

  /** Works out what the card would bring, at most once a frame, since the rules have to be tried out for it. */
  count() {
    if (this.cvl) timers.atFrameEnd(this, this.#drawGains)
  }

  /** Lets a tap show the card enlarged, until the card leaves the display. */
  addClick() {
    this.on('click', this.#look, this)
  }

  /** Points at the cost. */
  playPowerAni() {
    this.powerAni.play(0, true)
  }

  stopPowerAni() {
    this.powerAni.stop(0)
  }

  #draw() {
    this.#drawText()
    this.#drawCost()
    this.count()
  }

  #drawText() {
    const row = this.#row
    if (!row) return
    const { cardUtils } = Data
    if (this.change) {
      setNewCardDes(this.card, cardUtils.useDes(row.id) + cardUtils.useFightDes(row.id), cardUtils.extraDes(row.id))
    } else this.assignDes(row.baseDes)
    setNewCardTime(this.card, row, cardUtils.useTime(row.id))
  }

  #drawCost() {
    if (this.#row && this.change) setNewCardPower(this.card, this.power, this.#row.point)
  }

  #drawGains() {
    if (this.#row && Data.room.isFight) cardValue(this.card, this.#row)
  }

  #look() {
    if (this.#row) Control.showTalentInfoPanel(this.#row, false, this.cvl)
  }
}

declare module '../../framework/EventArgs' {
  interface EventArgs {
    [EventName.START_MATCH_CARD]: [id: Id, card: ItemCard]
    [EventName.START_DISCARD]: [id: Id, card: ItemCard]
  }
}
