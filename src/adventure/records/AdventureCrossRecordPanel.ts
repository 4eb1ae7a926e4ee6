/*
 * Lists the player's won runs and asks the server for them again when the panel is enabled, when
 * the tab is clicked and when sharing has changed. The answers come back as events, and both list
 * events fill the same list through `#show`. A row that shares a run, or takes it back, never
 * touches this panel: the server's reply sends `ADVENTURE_UPDATE_RECORD_LIST`, which makes the
 * panel ask anew.
 */
import { Control } from '../../control/Control'
import { Words } from '../../data/LanguageUtils'
import { scene } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { game } from '../../framework/game'
import { BtnScript } from '../../script/buttons/BtnScript'
import { Hearing } from '../../script/Hearing'
import { ClickStageRemove } from '../../script/popups/ClickStageRemove'
import type { PanelFrame } from '../../script/popups/PanelFrame'
import { BlessExplain } from '../run/BlessExplain'
import type { ClearRecord } from '../run/ClearRecord'
import { emptyLine } from '../run/emptyLine'

/** The latest runs that the player has won. */
export class AdventureCrossRecordPanel extends scene('records/AdventureCrossRecordPanel', {
  layer: 'panel_dark',
  ani: 2,
}) {
  declare readonly frame: PanelFrame

  override onAwake() {
    this.attach(ClickStageRemove).pauseEvent()
    this.attach(BlessExplain)
    this.attach(Hearing).to({
      [EventName.ADVENTURE_CROSS_RECORD_LIST]: records => this.#show(records),
      [EventName.ADVENTURE_SHARE_RECORD_LIST]: records => this.#show(records),
      [EventName.ADVENTURE_UPDATE_RECORD_LIST]: () => this.#ask(),
      // A press on the stage hides the sharing tips that `btn_explain` has opened.
      [EventName.STAGE_MOUSE_DOWN]: () => this.#explainSharing(false),
    })
    this.tab.on('click', () => this.#ask())
    this.btn_explain.attach(BtnScript).do(() => this.#explainSharing(true))
  }

  override onEnable() {
    this.frame.title.label = Words.TIPUTILS_TITLE_TGJL
    this.txt_share.text = Words.TIPUTILS_TEXT_ADVENTURE_CROSSRECORD_SHARE_EXPLAIN
    this.#explainSharing(false)
    this.#ask()
  }

  /**
   * Nothing is returned here: `read_20016` removes the wait and then sends the records as an
   * event.
   */
  #ask() {
    Control.wait()
    game.server.send(20016)
  }

  #show(records: ClearRecord[]) {
    this.txt_explain.text = Words.TIPUTILS_TEXT_TGJLSM
    this.list.array = records
    this.txt_none.text = emptyLine(records, Words.TIPUTILS_TITLE_TGJL)
  }

  #explainSharing(visible: boolean) {
    this.share_tips.visible = visible
  }
}
