import { LanguageUtils, Words } from '../../data/LanguageUtils'
import { scene } from '../../framework/BaseScene'
import { sceneLayer } from '../../framework/sceneLayer'
import { BtnScript } from '../../script/buttons/BtnScript'

const { fylabels } = LanguageUtils

/** A message of the app that the player has to confirm; there is no other way out of it. */
export class AppSinglePrompt extends scene('account/AppSinglePrompt', { layer: 'app', ani: 2 }) {
  #sure?: () => void

  override onAwake() {
    this.btn_sure.attach(BtnScript).do(() => {
      this.#sure?.()
      sceneLayer.remove(this)
    })
  }

  override addParam(text: string, buttonName = Words.TIPUTILS_BTN_QD, sure?: () => void) {
    this.title.label = Words.TIPUTILS_TITLE_TS
    this.txt_tips.text = fylabels(text)
    this.btn_sure.label = fylabels(buttonName)
    this.#sure = sure
  }

  override onDisable() {
    this.#sure = undefined
  }
}
