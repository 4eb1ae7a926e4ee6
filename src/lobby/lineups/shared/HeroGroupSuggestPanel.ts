/*
 * Lists decks shared by other players, page by page, and lets the player search for one author.
 * The attached search keeps the author, the decks found and whether an answer is awaited. It asks
 * through message 2839, and the answer comes back as HERO_GROUP_SEARCH_RESULT. Drawing takes its
 * values from that state.
 */
import { Words } from '../../../data/LanguageUtils'
import type { SuggestedLineup } from '../../../data/records/HeroGroupData'
import { scene } from '../../../framework/BaseScene'
import { EventName } from '../../../framework/EventName'
import { game } from '../../../framework/game'
import { Hearing } from '../../../script/Hearing'
import { AuthorSearch } from '../../../script/lists/AuthorSearch'
import { ClickStageRemove } from '../../../script/popups/ClickStageRemove'
import { CloseScript } from '../../../script/popups/CloseScript'

/** The decks that other players share. */
export class HeroGroupSuggestPanel extends scene('lineups/HeroGroupSuggestPanel', {
  layer: 'panel_dark',
  readAgain: 'stays',
}) {
  readonly #search = this.attach(AuthorSearch<SuggestedLineup>, {
    ask: (page, author) => game.server.send(2839, page, author),
    draw: () => this.#draw(),
  })

  override onAwake() {
    this.title.label = Words.TIPUTILS_TITLE_HERO_GROUP_HOTLINEUP
    this.txt_none.text = Words.TIPUTILS_TEXT_NO_SHARED_GROUP
    this.btn_close.attach(CloseScript).initClose(this)
    this.attach(ClickStageRemove).pauseEvent()
    this.attach(Hearing).to({
      [EventName.HERO_GROUP_SEARCH_RESULT]: (decks, page) => this.#search.receive(decks, page),
    })
  }

  override addParam() {
    this.#search.reset()
  }

  #draw() {
    const { author, found, isAsking } = this.#search
    this.list.array = found
    // An empty list alone does not show the hint: while an answer is awaited, or with no author
    // given, it stays hidden.
    this.tip_nothing.visible = !isAsking && !found.length && author !== ''
  }
}
