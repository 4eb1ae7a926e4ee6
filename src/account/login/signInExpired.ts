import { Control } from '../../control/Control'
import { Data } from '../../data/Data'

/** The stored sign-in is no longer good: the player has to sign in anew. */
export function signInExpired() {
  Data.temporary.logining = false
  Data.temporary.isLoading = false
  Data.login.forget()
  Control.showLogin()
}
