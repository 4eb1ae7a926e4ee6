import { Words } from '../../data/LanguageUtils'
import type { Label, List, TabBar } from '../../engine'
import { UIAdapter } from '../../script/bars/UIAdapter'
import type { Finery } from './finery'
import { offerOwnership, ofTab } from './ownership'

/** How far the list reaches behind the lobby's tabs. */
const UNDER_TABS = 45

interface WardrobeNodes {
  btn_tab: TabBar
  list: List
  txt_none: Label
}

/** What the collections of head frames and towers have in common: a list of all, the owned or the missing ones. */
export class Wardrobe {
  readonly #nodes: WardrobeNodes
  readonly #kind: Finery

  constructor(nodes: WardrobeNodes, kind: Finery) {
    const { btn_tab, list } = nodes
    this.#nodes = nodes
    this.#kind = kind
    offerOwnership(btn_tab, () => this.draw())
    list.height = UIAdapter.freeh() - UIAdapter.mainBottomSize + UNDER_TABS - list.y
  }

  draw() {
    const { btn_tab, list, txt_none } = this.#nodes
    const owned = this.#kind.owned()
    list.scroll.stop()
    list.scroll.value = 0
    list.array = ofTab(this.#kind.all(), btn_tab.selectedIndex, ({ id }) => owned.includes(id))
    txt_none.text = list.array.length ? '' : Words.TIPUTILS_TEXT_KKRY
  }
}
