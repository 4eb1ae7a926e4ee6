/*
 * Shows one item as bought, locked, free or priced, and turns a tap on its button into a request
 * to buy it (2842) or give it back (2843). A tap changes nothing in the row by itself: the row is
 * redrawn when one of the events it hears arrives. Whether the item is bought, free or locked is
 * read from Data each time, while its index and cost are kept from dataSource.
 */
import { Control } from '../../../control/Control'
import { Data } from '../../../data/Data'
import { int } from '../../../data/ids'
import { Words } from '../../../data/LanguageUtils'
import { amountOf } from '../../../data/prices'
import { getButtonResSkin, getResName, getResValue } from '../../../data/proxy/currencyFaces'
import type { DeckProp } from '../../../data/records/HeroGroupData'
import { setRes } from '../../../data/utils/pictures'
import { row } from '../../../framework/BaseScene'
import { EventName } from '../../../framework/EventName'
import { game } from '../../../framework/game'
import { sceneLayer } from '../../../framework/sceneLayer'
import { sound } from '../../../framework/sound'
import type { ResIcon } from '../../../script/bars/ResIcon'
import { BtnScript } from '../../../script/buttons/BtnScript'
import { spread } from '../../../script/buttons/spread'
import { refund } from '../../../script/gains/refund'
import { Hearing } from '../../../script/Hearing'

const GAP = 4

/** An item for the next ranked match, which can be bought and given back. */
export class ItemHeroGroupProp extends row('pick/ItemHeroGroupProp') {
  #index = 0
  /** Currency and amount. */
  #cost = { type: 0, price: 0 }

  override onAwake() {
    spread(this.btn_buy)
    this.btn_buy.attach(BtnScript).do(() => this.#onBuy())
    this.attach(Hearing).to({
      [EventName.HERO_GROUP_UPDATE_PROP]: () => this.#setPrice(),
      // The event carries the index of the item concerned, so the other rows ignore it.
      [EventName.HERO_GROUP_BUY_PROP]: index => index === this.#index && this.#setPrice(),
      [EventName.HERO_GROUP_SELL_PROP]: index => index === this.#index && this.#returned(),
    })
  }

  override set dataSource(prop: DeckProp | undefined) {
    if (!prop) return
    const { id: type = 0, number: price = 0 } = amountOf(prop.price) ?? {}
    this.#index = int(prop.index ?? 0)
    this.#cost = { type, price }
    setRes(this.icon, prop.skin)
    this.#setPrice()
  }

  /** The player gets each item free of charge the first time. */
  get #isFree() {
    // Items count from 1 but the list of uses from 0: item 3 is looked up at place 2. A missing
    // entry counts as unused.
    return !Data.heroGroupState.propsUseTime[this.#index - 1]
  }
  get #isBought() {
    return Data.heroGroupState.propsBuyed.includes(this.#index)
  }
  get #isLocked() {
    return Data.user.rankWinNumber < 1
  }

  #setPrice() {
    const { btn_buy, res, select, txt_price } = this
    const cost = this.#cost
    const isBought = this.#isBought
    select.visible = isBought
    setRes(btn_buy, `adventure_map/bt_buy2${isBought ? 'b' : 'a'}.png`)
    res.visible = !isBought && !this.#isLocked && !this.#isFree
    if (isBought) txt_price.text = Words.TIPUTILS_PROP_BOUGHT
    else if (this.#isLocked) txt_price.text = Words.TIPUTILS_TEXT_RANK_PROP_UNLOCK
    else txt_price.text = this.#isFree ? Words.TIPUTILS_PROP_FREE : cost.price
    setRes(res, getButtonResSkin(cost.type))
    // Picture and price are centred as one block. With a button of 200, a picture of 40 and a text
    // of 56, the picture starts at (200 - 44 - 56) / 2 = 50 and the text at 94. A hidden picture
    // takes no room.
    const icon = res.visible ? res.width + GAP : 0
    res.x = (btn_buy.width - icon - txt_price.width) / 2
    txt_price.x = res.x + icon
  }

  #onBuy() {
    const index = this.#index
    const cost = this.#cost
    sound.button()
    // The order matters: a locked item sends nothing at all, and a free one skips the look at the
    // player's balance.
    if (this.#isLocked) Control.sTips(Words.TIPUTILS_TEXT_RANK_PROP_UNLOCK)
    else if (this.#isBought) game.server.send(2843, index)
    else if (this.#isFree || getResValue(cost.type) >= cost.price) game.server.send(2842, index)
    else Control.sTips(getResName(cost.type) + Words.TIPUTILS_LACK_TAIL)
  }

  #returned() {
    const counter = sceneLayer.get<ResIcon>('ResIcon')?.getRes('gold')
    // An item that still counts as free has cost nothing, so there is nothing to refund.
    if (!this.#isFree) refund(this.icon, this.#cost.price, counter)
    this.#setPrice()
  }
}
