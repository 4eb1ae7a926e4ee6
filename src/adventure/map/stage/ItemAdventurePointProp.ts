/*
 * Shows one help of the stage as locked, bought or offered, and lets the player buy it or give it
 * back. A tap only sends a request; gold and look change when the event with the index of this
 * help arrives. Whether it is bought or free is read from the stage data that the whole panel
 * shares.
 */
import { Control } from '../../../control/Control'
import { Data } from '../../../data/Data'
import { int } from '../../../data/ids'
import { Words } from '../../../data/LanguageUtils'
import { amountOf } from '../../../data/prices'
import { calcuCurrency } from '../../../data/proxy/currency'
import { setRes } from '../../../data/utils/pictures'
import { row } from '../../../framework/BaseScene'
import { EventName } from '../../../framework/EventName'
import { game } from '../../../framework/game'
import { sceneLayer } from '../../../framework/sceneLayer'
import { sound } from '../../../framework/sound'
import { BtnScript } from '../../../script/buttons/BtnScript'
import { spread } from '../../../script/buttons/spread'
import { refund } from '../../../script/gains/refund'
import { Hearing } from '../../../script/Hearing'
import type { StageProp } from '../AdventureMapPointTempData'
import type { AdventureMapTopIcon } from '../islands/AdventureMapTopIcon'

const GAP = 6
const FREE_COLOR = '#e9ff80'
const COLOR = '#ffffff'
const FONT_SIZE = 34
const SMALL = 26

const LOCKED = { button: 'c', isLocked: true, isBought: false }
const BOUGHT = { button: 'b', isLocked: false, isBought: true }
const OFFERED = { button: 'a', isLocked: false, isBought: false }

/** A help for a run from this stage, which can be bought, and given back before the run begins. */
export class ItemAdventurePointProp extends row('map/ItemAdventurePointProp') {
  #prop?: StageProp
  #state = OFFERED

  override onAwake() {
    spread(this.btn_buy)
    this.btn_buy.attach(BtnScript).do(() => this.#trade())
    this.attach(Hearing).to({
      // Each row hears the events of all helps and acts on its own alone. The comparison is strict
      // and #index is a number, so an index given as text wouldn't match.
      [EventName.ADVENTURE_POINT_BUY_PROP]: index => index === this.#index && this.#buy(),
      [EventName.ADVENTURE_POINT_SELL_PROP]: index => index === this.#index && this.#sell(),
    })
  }

  override set dataSource(prop: StageProp | undefined) {
    if (!prop) return
    this.#prop = prop
    setRes(this.icon, prop.skin)
    const { adventureMapData: map, adventureMapPointTempData: stage } = Data
    // Locked wins over bought. With 5 reached, an unlock of 6 is locked and its text names 7,
    // while an unlock of 5 is open.
    const isLocked = map.get_challenge_max_point(map.EASYMODEL) < prop.unlock
    // Comes before #write, which takes the font size from the new state.
    this.#enter(isLocked ? LOCKED : stage.buyed.includes(prop.index) ? BOUGHT : OFFERED)
    if (isLocked) {
      this.#write(Words.TIPUTILS_TEXT_MAP_PROP_UNLOCK_PRE + (prop.unlock + 1) + Words.TIPUTILS_TEXT_MAP_PROP_UNLOCK)
    } else if (this.#isFree) this.#write(Words.TIPUTILS_PROP_FREE, FREE_COLOR)
    else this.#write(this.#price?.number ?? '', COLOR, true)
  }

  get #index() {
    return int(this.#prop?.index ?? 0)
  }
  get #price() {
    return amountOf(this.#prop?.price)
  }
  /** The first help of each kind is free. */
  get #isFree() {
    // Indices start at 1 and the array at 0: help 2 reads propsUseTime[1]. A missing entry counts
    // as not yet used, hence free.
    return !Data.adventureMapPointTempData.propsUseTime[this.#index - 1]
  }

  #enter(state: typeof OFFERED) {
    this.#state = state
    setRes(this.btn_buy, `adventure_map/bt_buy2${state.button}.png`)
    this.lock.visible = state.isLocked
    this.selected.visible = state.isBought
  }

  #write(text: string | number, color = COLOR, isPrice = false) {
    const { btn_buy, res, txt_cost } = this
    Object.assign(txt_cost, { text, color, fontSize: this.#state.isLocked ? SMALL : FONT_SIZE })
    res.visible = isPrice
    // Centres sign and text as one block, once the text is set and has its width. In a button of
    // 200, a sign of 30 and a text of 64 give 36 for sign and gap, so the sign stands at 50 and
    // the text at 86. Without a price the text alone is centred, at 68.
    const sign = isPrice ? res.width + GAP : 0
    res.x = Math.floor((btn_buy.width - sign - txt_cost.width) / 2)
    txt_cost.x = res.x + sign
  }

  #trade() {
    const { adventureMapData: map, adventureMapPointTempData: stage } = Data
    sound.button()
    // A locked help still makes the sound of a button, but sends nothing.
    if (this.#state.isLocked) return
    Control.wait()
    game.server.send(this.#state.isBought ? 20039 : 20038, stage.number, map.getType(), this.#index)
  }

  #buy() {
    const price = this.#price
    // #sell asks the same question, so a help that was free returns nothing as long as its entry
    // in propsUseTime is unchanged.
    if (price && !this.#isFree) calcuCurrency(price.id, -price.number, true)
    this.#enter(BOUGHT)
  }

  #sell() {
    const price = this.#price
    // Undefined while the top icon isn't there; the currency is returned all the same.
    const counter = sceneLayer.get<AdventureMapTopIcon>('AdventureMapTopIcon')?.getRes('gold')
    if (price && !this.#isFree) {
      calcuCurrency(price.id, price.number)
      refund(this.icon, price.number, counter)
    }
    this.#enter(OFFERED)
  }
}
