/*
 * Shows the deck numbers five at a time. The arrows and `showCurrent` both set the page and end in
 * `draw`, which refills the list and centres it between the arrows.
 */
import { Data } from '../../data/Data'
import type { DisplayNode, List } from '../../engine'
import { BtnScript } from '../../script/buttons/BtnScript'

const ON_PAGE = 5

interface TabNodes {
  tab: List
  btn_left: DisplayNode
  btn_right: DisplayNode
}

/** The numbers of the player's decks, page by page. */
export class DeckTabs {
  /** Counted from 1. */
  #page = 1
  readonly #nodes: TabNodes

  constructor(nodes: TabNodes) {
    this.#nodes = nodes
    nodes.btn_left.attach(BtnScript).do(() => this.#turn(-1))
    nodes.btn_right.attach(BtnScript).do(() => this.#turn(1))
  }

  /** Turns to the page of the deck in use. */
  showCurrent() {
    this.#page = Math.ceil(Data.user.battleIndex / ON_PAGE)
    this.draw()
  }

  draw() {
    const first = (this.#page - 1) * ON_PAGE + 1
    // The last page may be short: with 11 decks, page 3 starts at 11 and 11 - 11 + 1 = 1 tab is
    // left.
    const count = Math.min(ON_PAGE, Data.heroGroup.maxIndex - first + 1)
    const { btn_left, btn_right, tab } = this.#nodes
    tab.array = Array.from({ length: Math.max(0, count) }, (_, i) => ({ index: first + i }))
    tab.x = (btn_left.x + btn_right.x - tab.width) / 2
  }

  #turn(pages: number) {
    const page = this.#page + pages
    // Ignores a turn past either end: with 11 decks, page 4 would start after 15.
    if (page < 1 || (page - 1) * ON_PAGE >= Data.heroGroup.maxIndex) return
    this.#page = page
    this.draw()
  }
}
