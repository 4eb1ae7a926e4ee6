import { Control } from '../../control/Control'
import { Data } from '../../data/Data'

/** Forgets who has signed in and goes back to the login. */
export function quit() {
  const { login, temporary } = Data
  temporary.logining = false
  temporary.isLoading = false
  login.forget()
  Control.showLogin()
}
