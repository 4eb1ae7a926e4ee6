/*
 * Fills a list with recommended lineups: those of BanPickData.suggestList when the panel opens,
 * and those of a search result whenever its event arrives. Both go through #draw, which also
 * switches the note for an empty list. Once the lineup of the stage has been replaced, the panel
 * closes itself.
 */
import { Words } from '../../../data/LanguageUtils'
import { scene } from '../../../framework/BaseScene'
import { EventName } from '../../../framework/EventName'
import { BanPickData } from '../../../match/pick/BanPickData'
import { Hearing } from '../../../script/Hearing'
import { ClickStageRemove } from '../../../script/popups/ClickStageRemove'
import { close } from '../../../script/popups/CloseScript'
import type { PanelFrame } from '../../../script/popups/PanelFrame'
import { BlessExplain } from '../../run/BlessExplain'
import { emptyLine } from '../../run/emptyLine'
import type { HotLineup } from './ItemAdventureHotLineup'

/** Lineups that are recommended for the open stage. */
export class AdventureHotLineup extends scene('map/AdventureHotLineup', {
  layer: 'panel_dark',
  ani: 2,
  readAgain: 'closes',
}) {
  declare frame: PanelFrame

  override onAwake() {
    this.attach(ClickStageRemove).pauseEvent()
    this.attach(BlessExplain)
    this.attach(Hearing).to({
      [EventName.ADVENTURE_HOT_LINEUP_SEARCH_RESULT]: lineups => this.#draw(lineups),
      [EventName.ADVENTURE_REPLACE_LINEUP]: () => close(this),
    })
  }

  override addParam() {
    this.frame.title.label = Words.TIPUTILS_TITLE_TJZR
    // Only an opening goes back to the top of the list; a search result that arrives later goes
    // straight to #draw, which leaves the scroll value alone.
    this.list.scroll.value = 0
    this.#draw(BanPickData.suggestList)
  }

  #draw(lineups: readonly HotLineup[]) {
    this.list.array = lineups
    this.nothing.visible = !lineups.length
    this.txt_none.text = emptyLine(lineups, Words.TIPUTILS_TITLE_TJZR)
  }
}
