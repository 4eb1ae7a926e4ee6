import { Control } from '../control/Control'
import { Data } from '../data/Data'
import type { WordKey } from '../data/LanguageUtils'
import { EventName } from '../framework/EventName'
import { eventUtils } from '../framework/events'
import { accepted, type ReaderGroup } from '../net'
import { AppModules } from '../platform/AppModules'
import { deliver, judged } from '../platform/stores/verdicts'

/** Codes above 1 answer the codes of partners. */
const GIFT_CODE_TIPS: Record<number, WordKey> = {
  1: 'TIPUTILS_YFSZYX',
  '-1': 'TIPUTILS_NYDHGGLB',
  '-2': 'TIPUTILS_LBMYGQ',
  '-3': 'TIPUTILS_LBMYBQK',
  '-4': 'TIPUTILS_LBMCW',
  '-5': 'TIPUTILS_LBMWDLQSJ',
  '-6': 'TIPUTILS_LBMYGLQSJ',
  '-8': 'TIPUTILS_SJCW',
  '-10': 'TIPUTILS_YHBCZ',
  '-11': 'TIPUTILS_BKYBDZJ',
  '-12': 'TIPUTILS_NYJBSXYH',
  '-13': 'TIPUTILS_NYJBDGQTYH',
  '-14': 'TIPUTILS_NYJBDGQTYH',
  2: 'TIPUTILS_NYDHGGLB',
  3: 'TIPUTILS_LBMYGQ',
  4: 'TIPUTILS_LBYBLG',
  5: 'TIPUTILS_LBMBZQ',
}

/** Gift codes, the player's name, and payments in the phone's store. */
export const account: ReaderGroup = {
  read_6401() {
    if (accepted(this, GIFT_CODE_TIPS)) Control.removeAppExchangeCode()
  },

  read_6502() {
    const { temporary, user } = Data
    const name = temporary.useTempName
    temporary.useTempName = ''
    if (!accepted(this, { '-1': 'TIPUTILS_TXBCZ', '-2': 'TIPUTILS_NCBHF' })) return
    Control.removeAppChangeName()
    user.nameChangeTime++
    user.nickName = name
    eventUtils.event(EventName.UPDATE_PLAYER_INFO)
  },

  /** A payment in the App Store was judged. One that is refused stays with the store. */
  read_7700() {
    judged()
    if (!accepted(this)) return
    const transactionId = this.readString()
    const productId = this.readString()
    AppModules.finishTransaction(transactionId)
    deliver(transactionId, productId)
  },

  /** A payment at Google was judged. If it is refused, or its goods were there before, a new one can begin. */
  read_7701() {
    judged()
    if (!accepted(this)) {
      AppModules.googleInvest()
      return
    }
    const productId = this.readInt()
    const purchaseToken = this.readString()
    AppModules.consume(purchaseToken, productId)
    deliver(purchaseToken, productId)
  },
}
