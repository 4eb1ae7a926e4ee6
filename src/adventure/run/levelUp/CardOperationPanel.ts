/*
 * Asks the player to confirm that a card is removed or replaced, and leaves the deed itself to a
 * callback. The opener passes the card, the operation and the callback through addParam, which
 * stores them, labels the button and draws the card. A press on the button hands the stored id to
 * the callback.
 */
import { Data } from '../../../data/Data'
import type { Id } from '../../../data/ids'
import { type WordKey, Words } from '../../../data/LanguageUtils'
import { explainTerms, showEnlarged } from '../../../fight/hand/details'
import type { ItemCard } from '../../../fight/hand/ItemCard'
import { scene } from '../../../framework/BaseScene'
import { AppInterface } from '../../../platform/AppInterface'
import { BtnScript } from '../../../script/buttons/BtnScript'
import { Backdrop, NIGHT } from '../../../script/popups/Backdrop'
import { CloseScript } from '../../../script/popups/CloseScript'
import { AdventureSuggest } from '../AdventureSuggest'
import type { Operation } from './AdventureResultType'

const QUESTIONS: Partial<Record<Operation, WordKey>> = {
  REPLACE: 'TIPUTILS_BTN_QRTH',
  DELETE: 'TIPUTILS_BTN_QRYC',
}

/** Shows a card of the run enlarged, and asks whether it shall really go. */
export class CardOperationPanel extends scene('run/CardOperationPanel', { layer: 'panel_dark' }) {
  declare readonly card: ItemCard
  #id: Id = 0
  #confirmed?: (card: Id) => void

  override onAwake() {
    this.attach(Backdrop, NIGHT)
    // Reads both fields at the moment of the press, so one handler serves each card that addParam
    // brings.
    this.btn.attach(BtnScript).do(() => this.#confirmed?.(this.#id))
    this.btn_think.attach(CloseScript).initClose(this)
  }

  override onEnable() {
    this.lightAni.play(0, true)
  }

  override onDisable() {
    // The light plays in a loop, so it has to be stopped when the panel goes.
    this.lightAni.stop(0)
  }

  override addParam(id: Id, operation: Operation, confirmed: (card: Id) => void) {
    const question = QUESTIONS[operation]
    this.#id = id
    this.#confirmed = confirmed
    this.btn.label = question ? Words[question] : ''
    this.#draw()
  }

  #draw() {
    const row = Data.cardDataArr[this.#id]
    if (!row) return
    showEnlarged(this.card, row)
    AdventureSuggest.mark(this.card, this.#id)
    // The card is already drawn by now. If its terms can't be explained, a warning is logged and
    // the player can still answer.
    try {
      explainTerms(this.list, row)
    } catch {
      AppInterface.warn(`卡牌数据错误：id->${this.#id} 数据：${JSON.stringify(row)}`)
    }
  }
}
