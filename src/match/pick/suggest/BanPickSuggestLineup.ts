import { Words } from '../../../data/LanguageUtils'
import { scene } from '../../../framework/BaseScene'
import { EventName } from '../../../framework/EventName'
import { eventUtils } from '../../../framework/events'
import { Hearing } from '../../../script/Hearing'
import { ClickStageRemove } from '../../../script/popups/ClickStageRemove'
import { CloseScript } from '../../../script/popups/CloseScript'
import { BanPickData, type SuggestedLineup } from '../BanPickData'
import type { ItemBanPickSuggestLineup } from './ItemBanPickSuggestLineup'

/** All suggested lineups. The player puts one of them in the place of a lineup in use. */
export class BanPickSuggestLineup extends scene('pick/BanPickSuggestLineup', { layer: 'panel_dark', ani: 2 }) {
  /** Place of the lineup to be replaced among those in use; none when the panel was opened without one. */
  #row?: number

  override onAwake() {
    this.title.label = Words.TIPUTILS_TITLE_TJZR
    this.txt_none.text = Words.TIPUTILS_TEXT_ZW + Words.TIPUTILS_TITLE_TJZR
    this.btn_close.attach(CloseScript).initClose(this)
    this.attach(ClickStageRemove).pauseEvent()
    this.attach(Hearing).to({
      [EventName.BP_SUGGEST_LINEUP_SEARCH_RESULT]: (lineups: SuggestedLineup[]) => this.#draw(lineups),
    })
    this.list.onRender = cell => {
      ;(cell as ItemBanPickSuggestLineup).row = this.#row
    }
  }

  override addParam(_replaced?: string, row?: number) {
    this.#row = row
    this.#draw(BanPickData.suggestList)
  }

  override onDisable() {
    eventUtils.event(EventName.DO_GUIDE)
  }

  #draw(lineups: SuggestedLineup[]) {
    this.list.array = lineups
    this.nothing.visible = !lineups.length
  }
}
