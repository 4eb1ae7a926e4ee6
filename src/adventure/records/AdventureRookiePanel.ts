/*
 * Searches the strategies that others share for the lineup of the run, by page and, if wanted, by
 * author. `AuthorSearch` holds the state of the search; it asks through message 20051, gets the
 * answer from the event of `read_20051`, and calls `#draw`. Without an author, the followed
 * strategy is put on top.
 */
import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import { scene } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { game } from '../../framework/game'
import { Hearing } from '../../script/Hearing'
import { AuthorSearch } from '../../script/lists/AuthorSearch'
import { ClickStageRemove } from '../../script/popups/ClickStageRemove'
import type { PanelFrame } from '../../script/popups/PanelFrame'
import { BlessExplain } from '../run/BlessExplain'
import type { ClearRecord } from '../run/ClearRecord'

/** How others have won with the heroes of the run. */
export class AdventureRookiePanel extends scene('records/AdventureRookiePanel', {
  layer: 'panel_dark',
  readAgain: 'stays',
}) {
  declare readonly frame: PanelFrame
  readonly #search = this.attach(AuthorSearch<ClearRecord>, {
    ask: (page, author) => game.server.send(20051, page, author, Data.adventureUtils.sortlineup),
    draw: () => this.#draw(),
  })

  override onAwake() {
    this.attach(ClickStageRemove).pauseEvent()
    this.attach(BlessExplain)
    this.attach(Hearing).to({
      [EventName.ADVENTURE_ROOKIE_SEARCH_RESULT]: (records, page) => this.#search.receive(records, page),
    })
  }

  override onEnable() {
    this.frame.title.label = Words.TIPUTILS_TITLE_ROOKIE
    this.#search.reset()
  }

  #draw() {
    const { author, found, isAsking } = this.#search
    // While an answer is awaited, neither tip shows. After that, an empty result gives
    // `tip_nothing` if an author was searched, and `tip_null` if not.
    const isEmpty = !isAsking && !found.length
    this.tip_nothing.visible = isEmpty && author !== ''
    this.tip_null.visible = isEmpty && author === ''
    // A search by author shows just what was found, without the followed strategy.
    this.list.array = author || isAsking ? found : withFollowed(found)
  }
}

/** The strategy that the run follows stands above all others. */
function withFollowed(found: ClearRecord[]): ClearRecord[] {
  // The followed strategy is taken out of the page before it is put on top, so that it doesn't
  // stand there twice: with "b" followed, a, b, c becomes b, a, c.
  const { rookieId, suggestData } = Data.adventureUtils
  const others = found.filter(({ rid }) => !rookieId || rid !== rookieId)
  return suggestData ? [suggestData, ...others] : others
}
