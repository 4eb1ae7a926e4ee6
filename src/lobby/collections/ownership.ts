import { Words } from '../../data/LanguageUtils'
import type { TabBar } from '../../engine'
import { markChosenTab } from '../../script/buttons/chosenTab'

/** The tabs of every collection, in their order. */
const ALL = 0
const OWNED = 1

/** Labels the tabs and calls `changed` when the player chooses another one. The choice is kept from visit to visit. */
export function offerOwnership(tabs: TabBar, changed: () => void) {
  const { TIPUTILS_BTN_LABEL_QB, TIPUTILS_BTN_LABEL_WSJ, TIPUTILS_BTN_LABEL_YSJ } = Words
  tabs.labels = [TIPUTILS_BTN_LABEL_QB, TIPUTILS_BTN_LABEL_YSJ, TIPUTILS_BTN_LABEL_WSJ].join()
  tabs.selectedIndex = ALL
  markChosenTab(tabs)
  tabs.on('change', () => {
    markChosenTab(tabs)
    changed()
  })
}

/** The entries of a tab, in their order. */
export const ofTab = <T>(entries: readonly T[], tab: number, isOwned: (entry: T) => boolean): T[] =>
  entries.filter(entry => tab === ALL || isOwned(entry) === (tab === OWNED))
