import { Control } from '../control/Control'
import { Words } from '../data/LanguageUtils'

/** Questions before the player does something that can't be taken back. */
export const Confirm = {
  buy(name: string, success?: () => void, fail?: () => void) {
    const question = Words.TIPUTILS_TEXT_EXPENSE_1 + name + Words.TIPUTILS_TEXT_EXPENSE_2
    Control.tips(question, success, fail, Words.TIPUTILS_BTN_BUY, Words.TIPUTILS_BTN_QX)
  },

  warn(text: string, success?: () => void, fail?: () => void) {
    Control.tips(text, success, fail)
  },
}
