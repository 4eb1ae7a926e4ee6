import { Words } from '../../data/LanguageUtils'
import { CheckBox, type TabBar } from '../../engine'

/** The tabs of every collection, in their order. */
const ALL = 0
const OWNED = 1

const CHOSEN = { color: '#4A2406', stroke: 0 }
const OTHER = { color: '#F7F5FF', stroke: 6 }

/** Writes the tabs, and hears when the player takes another one. The one taken last is kept from visit to visit. */
export function offerOwnership(tabs: TabBar, changed: () => void) {
  const { TIPUTILS_BTN_LABEL_QB, TIPUTILS_BTN_LABEL_WSJ, TIPUTILS_BTN_LABEL_YSJ } = Words
  const mark = () => {
    for (const [i, tab] of tabs.children.entries()) {
      if (tab instanceof CheckBox) tab.labelStyle = i === tabs.selectedIndex ? CHOSEN : OTHER
    }
  }
  tabs.labels = [TIPUTILS_BTN_LABEL_QB, TIPUTILS_BTN_LABEL_YSJ, TIPUTILS_BTN_LABEL_WSJ].join()
  tabs.selectedIndex = ALL
  mark()
  tabs.on('change', () => {
    mark()
    changed()
  })
}

/** The entries of a tab, in their order. */
export const ofTab = <T>(entries: readonly T[], tab: number, isOwned: (entry: T) => boolean): T[] =>
  entries.filter(entry => tab === ALL || isOwned(entry) === (tab === OWNED))
