import { Control } from '../../control/Control'
import { Words } from '../../data/LanguageUtils'
import { Component, type DisplayNode, type List, type TextInput } from '../../engine'
import { EventName } from '../../framework/EventName'
import { BtnScript } from '../buttons/BtnScript'
import { Hearing } from '../Hearing'

interface SearchPanel extends DisplayNode {
  txt_author: TextInput
  btn_search: DisplayNode
  btn_reset: DisplayNode
  list: List
}

/**
 * Finds what other players share, from all authors or from one. Each time the player pulls the list past its end, the
 * next page is asked for.
 */
export class AuthorSearch<Found = unknown> extends Component {
  declare owner: SearchPanel

  /** Sends the request for a page; author 0 stands for all. */
  ask!: (page: number, author: number) => void
  /** Called when the results have changed. */
  draw!: () => void
  /** Id of the player whose things are wanted; empty for all. */
  author = ''
  found: Found[] = []
  /** Whether an answer is awaited. */
  isAsking = false
  /** The page that was asked for or received last. */
  #page = 0
  /** Whether there are no more pages. */
  #isComplete = false

  override onAwake() {
    const { btn_reset, btn_search, list, txt_author } = this.owner
    txt_author.prompt = Words.TIPUTILS_SEARCH_PROMPT
    btn_reset.attach(BtnScript).do(() => this.reset())
    btn_search.attach(BtnScript).do(() => this.#search(txt_author.text))
    list.scroll.elastic = true
    list.on('pullend', () => this.#next(this.#page + 1))
    this.owner.attach(Hearing).to({
      // the answer was lost with the line
      [EventName.READ_AGAIN]: () => this.isAsking && this.#ask(this.#page),
    })
  }

  reset() {
    this.owner.txt_author.text = ''
    this.#search('')
  }

  /** Only an empty first or second page ends the paging, since later pages may come late. */
  receive(found: Found[], page: number) {
    this.isAsking = false
    this.#page = page
    this.#isComplete = !found.length && page <= 1
    this.found = [...this.found, ...found]
    this.draw()
  }

  #search(author: string) {
    const { scroll } = this.owner.list
    this.author = author
    this.isAsking = this.#isComplete = false
    this.found = []
    // the list may still spring back from the last pull
    scroll.stop()
    scroll.value = 0
    this.#next(0)
    this.draw()
  }

  #next(page: number) {
    if (!this.isAsking && !this.#isComplete) this.#ask(page)
  }

  #ask(page: number) {
    this.isAsking = true
    this.#page = page
    Control.wait()
    this.ask(page, Number(this.author) || 0)
  }
}
