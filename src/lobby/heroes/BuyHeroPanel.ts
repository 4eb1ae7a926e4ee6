/*
 * Shows a hero on a stage with up to two buy buttons, one for each price of its table row.
 * `addParam` stores the hero's id and its price strings, and the buttons read both only when
 * tapped, so a panel that is opened again sells the new hero. A tap asks for confirmation before
 * anything goes to the server. The panel closes when a card update finds the hero owned.
 */
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { type Id, int } from '../../data/ids'
import { amountOf } from '../../data/prices'
import { getButtonResSkin } from '../../data/proxy/currencyFaces'
import { scene } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { game } from '../../framework/game'
import { BtnScript } from '../../script/buttons/BtnScript'
import { ButtonUtils } from '../../script/buttons/ButtonUtils'
import { Hearing } from '../../script/Hearing'
import { ClickStageRemove } from '../../script/popups/ClickStageRemove'
import { CloseScript } from '../../script/popups/CloseScript'
import { Confirm } from '../../script/popups/Confirm'
import { dismiss } from '../../script/popups/dismiss'
import type { HeroStage } from './HeroStage'

/** Sells a hero that has one or two prices. */
export class BuyHeroPanel extends scene('heroes/BuyHeroPanel', { layer: 'panel_dark', ani: 2 }) {
  declare stage_c: HeroStage
  readonly #buttons = [this.btn_buy_1, this.btn_buy_2]
  /**
   * The laid-out positions, kept because `addParam` may move the first button to the middle.
   */
  readonly #places = this.#buttons.map(({ x }) => x)
  #id: Id = 0
  /** Prices in the form in which the hero's table row has them, and the server wants them. */
  #prices: string[] = []

  override onAwake() {
    this.attach(ClickStageRemove)
    this.stage_c.btn_close.attach(CloseScript).initClose(this)
    for (const [i, button] of this.#buttons.entries()) button.attach(BtnScript).do(() => this.#buy(this.#prices[i]))
    // closes even if the answer to a purchase was lost with the line
    this.attach(Hearing).to({
      [EventName.UPDATE_HERO_CARD]: () => Data.heroUtils.heroAll[this.#id]?.have && dismiss(this),
    })
  }

  override addParam(id: Id) {
    const hero = Data.heroUtils.heroAll[id]
    if (!hero) return
    this.#id = id
    // The separator is a full-width semicolon: '2|5000；3|900' gives '2|5000' and '3|900', one for
    // each button. A third price would be dropped.
    this.#prices = hero.heroPrice.split('；').slice(0, this.#buttons.length)
    this.stage_c.show(hero, hero.name, 'bg_shore')
    for (const [i, button] of this.#buttons.entries()) {
      const price = amountOf(this.#prices[i])
      button.visible = price !== undefined
      if (price) ButtonUtils.content(button, '', getButtonResSkin(price.id), price.number)
    }
    // a single button stands in the middle
    this.btn_buy_1.x = this.btn_buy_2.visible ? this.#places[0] : this.width / 2
  }

  /**
   * `price` is the untouched string of the tapped button, such as '3|900'. The hero is looked up
   * for its name only, while the request goes out from the callback of the confirmation.
   */
  #buy(price: string) {
    const hero = Data.heroUtils.heroAll[this.#id]
    Data.temporary.buyHeroType = int(price)
    Confirm.buy(hero?.name ?? '', () => {
      Control.wait()
      game.server.send(2845, int(this.#id), price)
    })
  }
}
