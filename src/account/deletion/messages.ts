import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import { accepted, type ReaderGroup } from '../../net'

/** The account's deletion, and its withdrawal. */
export const deletion: ReaderGroup = {
  /** The account's deletion was asked for. */
  read_1030() {
    Control.removeWait()
    if (this.readInt() === 1) Control.showAppLogout()
  },

  /** The deletion was withdrawn. */
  read_1031() {
    if (!accepted(this)) return
    Control.sTips(Words.TIPUTILS_CXCG)
    Control.removeAppLogout()
    // asked for twice, it mustn't forget who has signed in meanwhile
    if (Data.login.step === 'login') Data.login.forget()
  },
}
