/*
 * Offers two ways of payment and sends the chosen one to the server as a request for another deck.
 * The position of an option ties everything together: the same index picks its row, its type and
 * price in createInfo, and its analytics event, so the three lists must keep one order. Opening
 * the panel fills in the prices and selects the first option; a press on an option moves the
 * selection, and the confirm button pays with it.
 */
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import { getResPropSkin } from '../../data/proxy/currencyFaces'
import { setRes } from '../../data/utils/pictures'
import { row, scene } from '../../framework/BaseScene'
import { game } from '../../framework/game'
import { umaSendEvent } from '../../platform/MiniInterface'
import { BtnCrossScript, BtnScript } from '../../script/buttons/BtnScript'
import { ClickStageRemove } from '../../script/popups/ClickStageRemove'

/** The event that is reported for each way of payment. */
const ANALYTICS_EVENTS = ['consume10', 'consume11']

/** Sells one more deck for gold or for universal tickets. */
export class AddHeroGroupPanel extends scene('lineups/AddHeroGroupPanel', {
  layer: 'panel_dark',
  ani: 2,
  readAgain: 'closes',
}) {
  readonly #options = [this.t1, this.t2] as ItemPayment[]
  #chosen = 0

  override onAwake() {
    this.attach(ClickStageRemove)
    this.btn_cancel.attach(BtnScript).do(() => Control.removeAddHeroGroupPanel())
    this.btn_sure.attach(BtnScript).do(() => this.#pay())
    for (const [i, option] of this.#options.entries()) option.attach(BtnCrossScript).do(() => this.#choose(i))
  }

  override addParam() {
    const { createInfo, openedNumber } = Data.heroGroup
    this.frame.title.label = Words.TIPUTILS_TITLE_TJKZ
    this.txt_explain.text = Words.TIPUTILS_TEXT_ZJKZSM
    this.btn_sure.label = Words.TIPUTILS_BTN_QD
    this.btn_cancel.label = Words.TIPUTILS_BTN_QX
    for (const [i, option] of this.#options.entries()) {
      // The price grows with each deck already opened: at a base of 100, the first costs 100 and,
      // after two, the next costs 300.
      option.dataSource = { type: createInfo[i].type, price: (openedNumber + 1) * createInfo[i].price }
    }
    // Selects through #choose, so that the highlight and the index used for paying agree from the
    // start.
    this.#choose(0)
  }

  #choose(chosen: number) {
    this.#chosen = chosen
    for (const [i, option] of this.#options.entries()) option.selected = i === chosen
  }

  /** The server checks whether the player can afford it. */
  #pay() {
    const { heroGroup } = Data
    // The type is also kept in the shared heroGroup, where it outlasts this panel.
    heroGroup.openType = heroGroup.createInfo[this.#chosen].type
    Control.wait()
    game.server.send(2835, heroGroup.openType)
    umaSendEvent(ANALYTICS_EVENTS[this.#chosen])
  }
}

/** A way of payment. */
export class ItemPayment extends row('lineups/ItemPayment') {
  override set dataSource({ type, price }: { type: number; price: number }) {
    setRes(this.icon, getResPropSkin(type))
    this.txt_price.text = price
  }

  set selected(isSelected: boolean) {
    this.chosen.visible = isSelected
    this.txt_price.color = isSelected ? '#FFE28A' : '#F7F5FF'
  }
}
