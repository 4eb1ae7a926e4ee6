import { CheckBox, type TabBar } from '../../engine'

/** Captions on the gold of the chosen tab, and on the night blue of the others. */
const CHOSEN = { color: '#4A2406', stroke: 0 }
const OTHER = { color: '#F7F5FF', stroke: 6 }

/** Keeps the caption of the chosen tab readable; to be called after each change. */
export function markChosenTab(tabs: TabBar) {
  for (const [i, tab] of tabs.children.entries()) {
    if (tab instanceof CheckBox) tab.labelStyle = i === tabs.selectedIndex ? CHOSEN : OTHER
  }
}
