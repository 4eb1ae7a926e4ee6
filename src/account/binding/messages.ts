/*
 * Finishes a binding that AppBindPhone or a store's sign-in asked for with message 1021. Code 1
 * takes over the pending identity, and every other code drops it, so that a later success cannot
 * pick up a refused one. Both outcomes end the wait and announce the player's data.
 */
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import type { WordKey } from '../../data/LanguageUtils'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { codeTip, type ReaderGroup } from '../../net'

const BIND_TIPS: Record<number, WordKey> = {
  1: 'TIPUTILS_BDCG',
  '-1': 'TIPUTILS_PTLXCW',
  '-2': 'TIPUTILS_CSCW',
  '-3': 'TIPUTILS_SJHCW',
  '-4': 'TIPUTILS_PTLXCW',
  '-5': 'TIPUTILS_YBDQTYH',
  '-6': 'TIPUTILS_YHWDL',
  '-7': 'TIPUTILS_WFBD',
  '-8': 'TIPUTILS_YZMCW',
  '-9': 'TIPUTILS_YZMYGQ',
  '-10': 'TIPUTILS_YZMBPP',
  '-11': 'TIPUTILS_CODEYGQ',
}

/** Binds the account to another way of signing in. */
export const binding: ReaderGroup = {
  /** The account was bound, or the binding was refused. */
  read_1021() {
    Control.removeWait()
    const code = this.readInt()
    if (code === 1) {
      Data.user.platform = 0
      Control.removeAppBind()
      Data.login.takePending()
      Data.login.savelocal()
    } else Data.login.pending = undefined
    eventUtils.event(EventName.UPDATE_PLAYER_INFO)
    codeTip(code, BIND_TIPS)
    // The tip for -11 comes first; unlike the other refusals, this one also signs the player out.
    if (code === -11) Control.signOut()
  },
}
