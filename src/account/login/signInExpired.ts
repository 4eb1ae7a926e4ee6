import { Control } from '../../control/Control'
import { Data } from '../../data/Data'

/** Forgets the stored sign-in, which has expired, and lets the player sign in anew. */
export function signInExpired() {
  Data.temporary.logining = false
  Data.temporary.isLoading = false
  Data.login.forget()
  Control.showLogin()
}
