import { Control } from '../../../control/Control'
import type { SuggestedLineup } from '../../../data/HeroGroupData'
import { Words } from '../../../data/LanguageUtils'
import { scene } from '../../../framework/BaseScene'
import { EventName } from '../../../framework/EventName'
import { game } from '../../../framework/game'
import { BtnScript } from '../../../script/BtnScript'
import { ClickStageRemove } from '../../../script/ClickStageRemove'
import { CloseScript } from '../../../script/CloseScript'
import { Hearing } from '../../../script/Hearing'
import { StageDownScript } from '../../../script/StageDownScript'

/** The decks that other players share, page by page as the player pulls the list past its end. */
export class HeroGroupSuggestPanel extends scene('lineups/HeroGroupSuggestPanel', { layer: 'panel_dark' }) {
  /** Id of the player whose decks are wanted; empty for all. */
  #author = ''
  /** Asked for or received last. */
  #page = 0
  #decks: SuggestedLineup[] = []
  #isAsking = false
  /** There are no more. */
  #isComplete = false

  override onAwake() {
    const { btn_close, btn_reset, btn_search, list, txt_author } = this
    this.title.label = Words.TIPUTILS_TITLE_HERO_GROUP_HOTLINEUP
    this.txt_nothing.text = Words.TIPUTILS_TEXT_NO_SHARED_GROUP
    txt_author.prompt = Words.TIPUTILS_SEARCH_PROMPT
    this.attach(StageDownScript)
    btn_close.attach(CloseScript).initClose(this)
    this.attach(ClickStageRemove).pauseEvent()
    this.attach(Hearing).to({
      [EventName.HERO_GROUP_SEARCH_RESULT]: (decks, page) => this.#receive(decks, page),
    })
    btn_reset.attach(BtnScript).do(() => this.#reset())
    btn_search.attach(BtnScript).do(() => this.#search(txt_author.text))
    list.scroll.elastic = true
    list.on('pullend', () => this.#ask(this.#page + 1))
  }

  override addParam() {
    this.#reset()
  }

  #reset() {
    this.txt_author.text = ''
    this.#search('')
  }

  #search(author: string) {
    this.#author = author
    this.#isAsking = this.#isComplete = false
    this.#decks = []
    this.#draw()
    // it may still spring back from the last pull
    this.list.scroll.stop()
    this.list.scroll.value = 0
    this.tip_nothing.visible = false
    this.#ask(0)
  }

  #ask(page: number) {
    if (this.#isAsking || this.#isComplete) return
    this.#isAsking = true
    this.#page = page
    Control.wait()
    game.server.send(2839, page, Number(this.#author))
  }

  /** Pages after the second may come late: an empty one doesn't end the paging. */
  #receive(decks: SuggestedLineup[], page: number) {
    this.#isAsking = false
    this.#page = page
    this.#isComplete = !decks.length && page <= 1
    this.#decks = [...this.#decks, ...decks]
    this.tip_nothing.visible = !this.#decks.length && this.#author !== ''
    this.#draw()
  }

  #draw() {
    this.list.array = this.#decks
  }
}
