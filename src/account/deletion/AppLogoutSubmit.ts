/*
 * Shows the four texts about deleting an account and sends request 1030 once the player has ticked
 * that they were read. Each opening rebuilds the texts and clears the tick, so consent from an
 * earlier visit does not count. The answer arrives in read_1030, which ends the wait and on code 1
 * opens AppLogout.
 */
import { Control } from '../../control/Control'
import { Words } from '../../data/LanguageUtils'
import { setRes } from '../../data/utils/pictures'
import { Label } from '../../engine'
import { scene } from '../../framework/BaseScene'
import { game } from '../../framework/game'
import { clearContainer } from '../../framework/utils/nodes'
import { BtnScript } from '../../script/buttons/BtnScript'
import { ClickStageRemove } from '../../script/popups/ClickStageRemove'

const STYLE = { fontSize: 36, leading: 14, color: '#321E17', wordWrap: true }
/** Gap between two blocks of the text. */
const GAP = 44

/** Asks for the account's deletion, once the player has read what that means. */
export class AppLogoutSubmit extends scene('account/AppLogoutSubmit', { layer: 'panel_dark', readAgain: 'stays' }) {
  #isRead = false

  override onAwake() {
    this.attach(ClickStageRemove)
    this.btn_read.attach(BtnScript).do(() => this.#tick(!this.#isRead))
    this.btn_submit.attach(BtnScript).do(() => this.#submit())
  }

  override onEnable() {
    this.frame.title.label = Words.TIPUTILS_TITLE_ZXZH
    this.txt_read.text = Words.TIPUTILS_BTN_LABEL_ZXXZ
    this.btn_submit.label = Words.TIPUTILS_BTN_TJSQ
    this.#write()
    this.#tick(false)
  }

  #write() {
    const { panel } = this
    const { TIPUTILS_TEXT_ZXZH_1, TIPUTILS_TEXT_ZXZH_2, TIPUTILS_TEXT_ZXZH_3, TIPUTILS_TEXT_ZXZH_4 } = Words
    // Without this, a second opening would stack new labels on the old ones.
    clearContainer(panel)
    panel.scroll.value = 0
    let y = 0
    for (const text of [TIPUTILS_TEXT_ZXZH_1, TIPUTILS_TEXT_ZXZH_2, TIPUTILS_TEXT_ZXZH_3, TIPUTILS_TEXT_ZXZH_4]) {
      const block = panel.add(Object.assign(new Label(), STYLE, { width: panel.width, text, y }))
      // Label wraps to the panel's width, so its height depends on the language. With blocks 100
      // high, the tops are 0, 144, 288 and 402: the fourth follows the third by only 14.
      y += block.height + (text === TIPUTILS_TEXT_ZXZH_3 ? STYLE.leading : GAP)
    }
  }

  #tick(isRead: boolean) {
    this.#isRead = isRead
    setRes(this.box, isRead ? 'common/bt_ch2.png' : 'common/bt_ch1.png')
  }

  #submit() {
    if (!this.#isRead) {
      Control.sTips(Words.TIPUTILS_QXGXZXXZ)
      return
    }
    Control.wait()
    game.server.send(1030)
  }
}
