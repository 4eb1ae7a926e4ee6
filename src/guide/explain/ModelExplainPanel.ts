/*
 * Explains a room mode: the mode given on opening picks a title and a page from a table, and
 * ExplainPanel shows the page and locks its button.
 */
import { type WordKey, Words } from '../../data/LanguageUtils'
import { ADVENTURE_MODEL, RANK_CRAZY_MODEL, RANK_MODEL } from '../../data/roomModes'
import { ExplainPanel } from './ExplainPanel'

const PAGES: Record<number, [title: WordKey, page: string] | undefined> = {
  [ADVENTURE_MODEL]: ['TIPUTILS_TITLE_ADVENTURE', 'img_guidemx'],
  [RANK_CRAZY_MODEL]: ['TIPUTILS_TITLE_CRAZY', 'img_guideky'],
  [RANK_MODEL]: ['TIPUTILS_TITLE_RANK', 'img_guidedz'],
}

/** Explains a room mode. */
export class ModelExplainPanel extends ExplainPanel {
  override addParam(model: number) {
    // A mode without an entry gets an empty title and no page.
    const [title, page] = PAGES[model] ?? []
    this.title.label = title ? Words[title] : ''
    this.show(page)
  }
}
