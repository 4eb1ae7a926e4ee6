/*
 * Draws one way of signing in and starts it on a click. The list assigns a number through
 * dataSource, which picks icon, name and action from METHODS. BindAccountPanel reuses the row with
 * its own loginHandler, which starts a binding and does not ask for consent.
 */
import { Control } from '../../control/Control'
import { LanguageUtils, Words } from '../../data/LanguageUtils'
import { setRes } from '../../data/utils/pictures'
import { row } from '../../framework/BaseScene'
import { AppInterface } from '../../platform/AppInterface'
import { BtnScript } from '../../script/buttons/BtnScript'
import { visitorLogin } from './visitorLogin'

/** Ways of signing in, by the numbers that the build configuration uses. */
const METHODS = [
  { icon: 'ic_yk', name: () => Words.TIPUTILS_TITLE_YKDL, logIn: visitorLogin },
  { icon: 'ic_sj2', name: () => Words.TIPUTILS_TITLE_SJDL, logIn: () => Control.showAppPhoneLogin() },
  { icon: 'ic_taptap', name: () => 'TapTap', logIn: AppInterface.tapLogin },
  { icon: 'ic_apple', name: () => 'Apple', logIn: AppInterface.appleLogin },
  { icon: 'ic_facebook', name: () => 'Facebook', logIn: AppInterface.facebookLogin },
  { icon: 'ic_google', name: () => 'Google', logIn: AppInterface.googleLogin },
]

/** One way of signing in. */
export class ItemLogin extends row('account/ItemLogin') {
  /**
   * Counts from 1, so 4 means METHODS[3], the Apple entry; 0 means that no number has been
   * assigned yet.
   */
  protected method = 0
  /** Tells whether the documents are accepted. */
  #isAllowed = () => false

  override onAwake() {
    this.login.attach(BtnScript).do(() => this.loginHandler())
  }

  override get dataSource() {
    return this.method
  }
  override set dataSource(method: number | undefined) {
    // Ignores undefined and 0, which would otherwise look up METHODS[-1] and fail in __updateUI.
    if (!method) return
    this.method = method
    this.__updateUI()
  }

  allow(isAllowed: () => boolean) {
    this.#isAllowed = isAllowed
  }

  protected __updateUI() {
    const { icon, name } = METHODS[this.method - 1]
    setRes(this.icon, `login/${icon}.png`)
    this.txt_name.text = LanguageUtils.fylabels(name())
  }

  protected loginHandler() {
    // Asked at the click, not when drawn. A row that was never given allow() refuses and shows the
    // tip.
    if (this.#isAllowed()) METHODS[this.method - 1].logIn()
    else Control.sTips(Words.TIPUTILS_QZXYDBTYYHXYJYSZC)
  }
}
