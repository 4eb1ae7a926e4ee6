import { Control } from '../../control/Control'
import { LanguageUtils, Words } from '../../data/LanguageUtils'
import { scene } from '../../framework/BaseScene'
import { config, ReleasePlatform } from '../../framework/config'
import { sceneLayer } from '../../framework/sceneLayer'
import { AppInterface } from '../../platform/AppInterface'
import type { Comparison } from '../../platform/versions'
import { BtnScript } from '../../script/buttons/BtnScript'
import { ClickStageRemove } from '../../script/popups/ClickStageRemove'

const { fylabels } = LanguageUtils

/**
 * Tells of a newer version. If this one may still be played, the player can put the update off. It stays open when the
 * scene changes, since no line is made before the answer.
 */
export class AppVersionUpdate extends scene('account/AppVersionUpdate', { layer: 'app', noclear: true }) {
  #goOn?: () => void

  override onAwake() {
    for (const button of [this.btn_update_alone, this.btn_update]) {
      button.attach(BtnScript).do(() => AppInterface.callUpdate())
    }
    this.btn_jump.attach(BtnScript).do(() => {
      sceneLayer.remove(this)
      this.#putOff()
    })
  }

  override addParam(version?: Comparison, goOn?: () => void) {
    const { btn_update_alone, btn_update, btn_jump } = this
    const { closed, updateTip } = version ?? { closed: true, updateTip: Words.TIPUTILS_UPDATE_DEFAULT_TIPS }
    this.#goOn = goOn
    this.title.label = Words.TIPUTILS_TITLE_NEWVERSION
    this.txt.text = fylabels(updateTip ?? '')
    btn_update.label = btn_update_alone.label = Words.TIPUTILS_BTN_NV_UPDATE
    btn_jump.label = Words.TIPUTILS_BTN_NV_JUMP
    // a mini-game is updated by its host, so there are no buttons: a tap beside the panel puts the update off
    const hasStore = config.platform === ReleasePlatform.APP
    btn_update_alone.visible = hasStore && closed
    btn_update.visible = btn_jump.visible = hasStore && !closed
    this.component(ClickStageRemove)?.destroy()
    if (hasStore || closed) return
    const closer = this.attach(ClickStageRemove).showTips()
    closer.doSelf(() => this.#putOff())
  }

  #putOff() {
    // the line is still to come
    Control.wait()
    this.#goOn?.()
  }
}
