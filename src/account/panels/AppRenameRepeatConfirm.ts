/*
 * Asks for a name and hands the typed text to the callback that addParam stored. The text is
 * passed on unchecked, even when empty; the opener has to compare it, as AppChangeName does.
 */
import { Words } from '../../data/LanguageUtils'
import { scene } from '../../framework/BaseScene'
import { BtnScript } from '../../script/buttons/BtnScript'
import { ClickStageRemove } from '../../script/popups/ClickStageRemove'
import { CloseScript, close } from '../../script/popups/CloseScript'

/** Before a name is changed the player types it once more. */
export class AppRenameRepeatConfirm extends scene('account/AppRenameRepeatConfirm', { layer: 'app' }) {
  #done?: (name: string) => void

  override onAwake() {
    this.attach(ClickStageRemove)
    this.btn_cancel.attach(CloseScript).initClose(this)
    this.btn_sure.attach(BtnScript).do(() => {
      // The callback runs before the panel closes, and the panel closes whatever the callback
      // makes of the name. Cancel closes it without a call.
      this.#done?.(this.txt_name.text)
      close(this)
    })
  }

  override onEnable() {
    this.frame.title.label = Words.TIPUTILS_TITLE_TS
    this.txt_warning.text = Words.TIPUTILS_PROMPT_XGNCTS
    // Text from an earlier opening must not count as the repetition.
    this.txt_name.text = ''
    this.txt_name.prompt = Words.TIPUTILS_PROMPT_XGNCQR
    this.btn_cancel.label = Words.TIPUTILS_BTN_QX
    this.btn_sure.label = Words.TIPUTILS_BTN_QD
  }

  override addParam(done?: (name: string) => void) {
    this.#done = done
  }
}
