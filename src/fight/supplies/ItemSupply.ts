import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { sameId } from '../../data/ids'
import { bagList, lineupEquipList } from '../../data/proxy/equipment'
import { localToLayer } from '../../data/proxy/rects'
import { getUsedRunes } from '../../data/proxy/runes'
import { setRes } from '../../data/utils/pictures'
import { timers } from '../../engine'
import { row } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { sound } from '../../framework/sound'
import { spread } from '../../script/buttons/spread'
import { Hearing } from '../../script/Hearing'
import type { SupplyOffer } from '../MatchState'
import { CommonDrag } from './CommonDrag'
import { SupplyTypes } from './SupplyTypes'

const FRAME = 'fight_supply/img_zbbox.png'
const LAYER = 'free'

const COLORS = { enough: '#ffffff', lacking: '#e35555' }

export const isBought = ({ status }: SupplyOffer) => status === 1
export const isAffordable = ({ price }: SupplyOffer) => price <= Data.room.supplyMoney

/** An offer of the match's shop: a tap describes it, dragging it buys it. */
export class ItemSupply extends row('fight/item/ItemSupply') {
  /** Place of the offer, by which the server knows it. */
  index = 0
  value?: SupplyOffer

  constructor() {
    super()
    spread(this.icon)
    this.icon.attach(CommonDrag).init({ down: () => this.#lift(), up: () => this.#drop(), click: () => this.#tap() })
    this.attach(Hearing).to({ [EventName.UPDATE_SUPPLY_INFO]: () => this.#colorPrice() })
  }

  override set dataSource(offer: SupplyOffer | undefined) {
    if (!offer) return
    this.value = offer
    this.visible = !isBought(offer)
    this.#showIcon(true)
    setRes(this.bg, FRAME)
    setRes(this.icon, pictureOf(offer))
    this.txt_price.text = offer.price
    this.#colorPrice()
    this.res_c.width = this.txt_price.x + this.txt_price.width
    this.res_c.x = (this.width - this.res_c.width) / 2
  }

  #colorPrice() {
    if (this.value) this.txt_price.color = isAffordable(this.value) ? COLORS.enough : COLORS.lacking
  }

  #showIcon(value: boolean) {
    this.icon.visible = value
  }

  #lift() {
    const { value } = this
    if (!value) return
    sound.playSound('takecard')
    // it would cover the heroes on whom the offer can be dropped
    Control.clearEt()
    // hidden at the end of the frame, when the dragged copy has been made of it
    timers.atFrameEnd(this, this.#showIcon, false)
    Control.removeFingerPanel()
    const { id, type, price } = value
    Object.assign(Data.temporary.dragged, { id, type, price, index: this.index })
    // the answer to an earlier purchase may have been lost with the line
    Data.temporary.useSupplyDoSomething = false
    eventUtils.event(CommonDrag.COMMONDRAGDOWN, [value.type])
    eventUtils.event(EventName.SHOW_COMPOSE_TIPS, [value.id])
  }

  #tap() {
    timers.atFrameEnd(this, this.#showIcon, true)
    this.#release()
    if (this.value) this.#explain(this.value)
  }

  /** A target that has taken the offer asks the server or opens a menu; the list is drawn anew afterwards. */
  #drop() {
    // after a stall, the press and the release come in the same frame, at whose end the icon would be hidden
    if (!Data.temporary.useSupplyDoSomething) timers.atFrameEnd(this, this.#showIcon, true)
    Control.clearEt()
    this.#release()
    eventUtils.event(EventName.DO_GUIDE)
  }

  /** Forgets the dragged offer. For a `PROP` its place is kept, which the menu opened by the drop sends later. */
  #release() {
    const { temporary } = Data
    if (temporary.dragged.type !== SupplyTypes.PROP) temporary.dragged.index = undefined
    temporary.dragged.id = 0
    temporary.dragged.type = temporary.dragged.price = undefined
    eventUtils.event(CommonDrag.COMMONDRAGUP)
    eventUtils.event(EventName.REMOVE_COMPOSE_TIPS)
    eventUtils.event(EventName.SHOW_COMPOSE_TIPS)
  }

  #explain({ id, type }: SupplyOffer) {
    const { room } = Data
    if (type === SupplyTypes.RUNE) {
      Control.showRuneInfo(id, false)
      return
    }
    const point = localToLayer(this.icon, LAYER, { x: 0, y: -this.icon.height / 2 })
    const owned = { bag: bagList(room.model), useList: lineupEquipList(room.model) }
    Control.showEquipTips(Data.excal_equip[id] ? { id, ...owned } : { id: itemOf(id) }, point, LAYER)
  }
}

/** Offers of the kind `PROP` have names of their own. */
const itemOf = (offer: string) => Data.eu.getKeyById(offer) ?? offer

/** The picture of an offer. A rune is shown at the level to which it would raise the hero's rune. */
function pictureOf({ id, type }: SupplyOffer): string | undefined {
  const { runeData, room, user } = Data
  if (type !== SupplyTypes.RUNE) {
    const row = Data.excal_equip[itemOf(id)]
    return row && `equipIcon/${row.equipIcon}.png`
  }
  const owner = runeData.excal_data[id]?.runeBelong ?? 0
  const used = getUsedRunes(room.model, user.uid, owner)
  const own = used.find(rune => sameId(runeData._getLowRuneId(rune), runeData._getLowRuneId(id)))
  const row = runeData.excal_data[own ? runeData._getNextRuneId(own) : id]
  return row && `runeIcon/${row.runeIcon}.png`
}
