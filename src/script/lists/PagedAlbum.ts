import { Control } from '../../control/Control'
import { Component, type List, timers } from '../../engine'

const PAGE = 60
/** The wait mark over the next page lasts for `pause` and a random time up to this. */
const LUCK_MS = 300

/** Lets its owner, a scrolling list, show a long collection: each time the player reaches the end, a page is added. */
export class PagedAlbum extends Component {
  declare owner: List
  /** The shortest wait for a page. */
  pause = 100
  #entries: readonly unknown[] = []
  #pages = 1

  /** Shows a collection from its beginning. */
  open(entries: readonly unknown[]) {
    const { scroll } = this.owner
    scroll.stop()
    scroll.value = 0
    this.#pages = 1
    this.update(entries)
  }

  /** The collection has changed; the player stays where he is. */
  update(entries: readonly unknown[]) {
    this.#entries = entries
    this.owner.array = entries.slice(0, this.#pages * PAGE)
  }

  override onUpdate() {
    const { array, scroll } = this.owner
    const isAtEnd = scroll.max > 0 && scroll.value >= scroll.max
    if (!isAtEnd || array.length === this.#entries.length) return
    Control.wait()
    timers.once(this.pause + Math.random() * LUCK_MS, this, Control.removeWait)
    scroll.stop()
    this.#pages++
    this.update(this.#entries)
  }
}
