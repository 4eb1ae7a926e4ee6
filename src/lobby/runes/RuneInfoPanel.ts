/*
 * Shows one rune with its description and, if the caller offers this and the player lacks the
 * rune, a part with its price and a button that makes it. addParam fills the panel and remembers
 * the rune, which the button and the ownership event use later. Making only sends a request; the
 * reader of the answer enters the rune and the cost.
 */
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { setRune } from '../../data/faces/heroes'
import type { Id } from '../../data/ids'
import { Words } from '../../data/LanguageUtils'
import { getButtonResSkin, getResName, getResPropSkin, getResValue } from '../../data/proxy/currencyFaces'
import { setRes } from '../../data/utils/pictures'
import type { Label } from '../../engine'
import { scene } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { game } from '../../framework/game'
import { autoFontSize, labelClear } from '../../framework/utils/shapes'
import { BtnScript } from '../../script/buttons/BtnScript'
import { ButtonUtils, centre } from '../../script/buttons/ButtonUtils'
import { Hearing } from '../../script/Hearing'
import { ClickStageRemove } from '../../script/popups/ClickStageRemove'

/** A rune and what it does at its top level. One that the player lacks can be made here. */
export class RuneInfoPanel extends scene('runes/RuneInfoPanel', { layer: 'panel_top_dark' }) {
  /**
   * Font size and full height as laid out, kept because addParam changes both and may run again on
   * the same panel.
   */
  readonly #fontSize = this.txt_des.fontSize
  readonly #height = this.height
  #rune: Id = 0

  override onAwake() {
    labelClear(this.rune.child('txt_explain') as Label)
    this.attach(ClickStageRemove)
    this.btn_make.attach(BtnScript).do(() => this.#make())
    // the rune may have been made although its answer was lost with the line
    this.attach(Hearing).to({
      // Only an open offer is drawn again. addParam then asks getHave and hides the offer if the
      // rune has arrived.
      [EventName.RUNE_HAVE_CHECKOUT]: () => this.c_make.visible && this.addParam(this.#rune, true),
    })
  }

  override addParam(rune: Id, offersMaking = false, description = '') {
    const { runeData } = Data
    const row = runeData.excal_data[rune]
    if (!row) return
    this.#rune = rune
    setRune(this.rune, row)
    // An empty text counts as none here and falls through to the next source.
    const text = description || runeData.getMaxRuneDes(rune) || row.runeIntroduction
    autoFontSize(this.txt_des, text, this.#fontSize)
    this.c_make.visible = offersMaking && !runeData.getHave(rune)
    if (this.c_make.visible) this.#showCost()
    // Without the offer the panel ends where that part would begin. The height has to be settled
    // before relocation().
    this.height = this.c_make.visible ? this.#height : this.c_make.y
    this.relocation()
  }

  #showCost() {
    const { btn_make, c_make, icon, txt_have, txt_number } = this
    const { make_cost, make_type } = Data.runeData
    ButtonUtils.content(btn_make, Words.TIPUTILS_BTN_ZZ, getButtonResSkin(make_type), make_cost)
    txt_have.text = `${Words.TIPUTILS_TEXT_YY}${getResName(make_type)}：`
    setRes(icon, getResPropSkin(make_type))
    txt_number.text = getResValue(make_type)
    centre(c_make, txt_have, icon, txt_number)
  }

  #make() {
    const row = Data.runeData.excal_data[this.#rune]
    if (!row) return
    Control.wait()
    game.server.send(7403, row.runeBelong, String(row.id))
  }
}
