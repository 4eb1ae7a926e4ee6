/*
 * Fills the bubble with a blessing's name and gain, and offers the button with its price for the
 * next one to unlock. The temple calls setInfo() before it places the bubble, whose height changes
 * with the button.
 */
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import { row } from '../../framework/BaseScene'
import { game } from '../../framework/game'
import { BtnScript } from '../../script/buttons/BtnScript'
import { ButtonUtils } from '../../script/buttons/ButtonUtils'
import { ClickStageRemove } from '../../script/popups/ClickStageRemove'
import { blessingPrice, describe } from './blessings'

/** Lower edge of the paper, without and with the button. */
const LOW = { info: 160, unlock: 318 }
const POINT = 28

/** What a blessing of the temple brings; the next one can be unlocked. */
export class AdventureTempleExplain extends row('temple/AdventureTempleExplain') {
  override onAwake() {
    this.attach(ClickStageRemove).mousedownAsClick()
    this.btn_unlock.attach(BtnScript).do(() => {
      // The wait starts before the request goes out, and the answer to 8003 ends it.
      Control.wait()
      game.server.send(8003)
    })
  }

  setInfo(index: number) {
    const { bg, btn_unlock, point, txt_gain, txt_name } = this
    const { amount, gain, name } = describe(index)
    // Indexes start at 0, so with four unlocked the next one has index 4.
    const isNext = index === Data.adventureUtils.templeUnlockNumber
    txt_name.text = Words[name]
    txt_gain.text = Words[gain] + amount
    btn_unlock.visible = isNext
    ButtonUtils.content(btn_unlock, Words.TIPUTILS_BTN_JS, 'comp/ic_crystal.png', blessingPrice())
    bg.height = isNext ? LOW.unlock : LOW.info
    point.y = bg.height + POINT
    // The height includes the point: 318 + 28 = 346 with the button, 160 + 28 = 188 without.
    this.height = point.y
  }
}
