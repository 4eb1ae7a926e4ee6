import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { codeTip, type ReaderGroup } from '../../net'

/** The player's real name and age. */
export const identity: ReaderGroup = {
  /** Name and identity number were checked. */
  read_1012() {
    Control.removeWait()
    const code = this.readInt()
    codeTip(code, { '-2': 'TIPUTILS_YSM', '-3': 'TIPUTILS_XXBPP' })
    // the answer to an earlier attempt may have been lost: then the name is known already
    if (code === 1 || code === -2) {
      Control.wait()
      eventUtils.event(EventName.SAVE_USER_IDCODE_AGE)
    } else if (code === -1) {
      // the form has no way out, and would cover the ways of signing in
      Control.removeAppIdentity()
      Control.showAppLogin()
    }
  },

  /** The player's age was saved. */
  read_1023() {
    if (this.readInt() === 1) {
      // told after a login, it holds up nobody
      if (!Data.login.loginIng) eventUtils.event(EventName.AUTH_LOGIN)
      return
    }
    Control.removeWait()
    // a mini-game is still behind its loading screen, where nothing can be tried again
    if (Data.login.step === 'identity') Control.backToLogin()
    Control.sTips(Words.TIPUTILS_YHBCZ)
  },
}
