import { Control } from '../../control/Control'
import { CompareUtils } from '../../data/CompareUtils'
import { Words } from '../../data/LanguageUtils'
import type { LineupHero, RunHero } from '../../data/player'

/** Questions before the player does something that can't be taken back. */
export const Confirm = {
  buy(name: string, success?: () => void, fail?: () => void) {
    const question = Words.TIPUTILS_TEXT_EXPENSE_1 + name + Words.TIPUTILS_TEXT_EXPENSE_2
    Control.tips(question, success, fail, Words.TIPUTILS_BTN_BUY, Words.TIPUTILS_BTN_QX)
  },

  /** Warns before a shared lineup is used that needs cards or runes the player lacks. */
  lineup(heroes: readonly (LineupHero | RunHero)[], use: () => void) {
    const isOwned =
      CompareUtils.card(heroes.flatMap(({ talentArr = [] }): readonly (number | { id: number })[] => talentArr)) &&
      CompareUtils.rune(heroes.flatMap(({ runeArr = [] }) => runeArr))
    if (isOwned) use()
    else Confirm.warn(Words.TIPUTILS_ROOKIE_USE, use)
  },

  warn(text: string, success?: () => void, fail?: () => void) {
    Control.tips(text, success, fail)
  },
}
