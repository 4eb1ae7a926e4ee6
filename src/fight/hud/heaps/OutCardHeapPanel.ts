/*
 * Builds one row for each round from the current one down to 1, out of pooled rows. Opening the
 * panel and each later `OUT_CARD_ADD_HANDLER` event take the same path through `addParam`, which
 * rebuilds everything from the full list of plays.
 */
import { Control } from '../../../control/Control'
import { Data } from '../../../data/Data'
import { Words } from '../../../data/LanguageUtils'
import { type DisplayNode, pool } from '../../../engine'
import { scene } from '../../../framework/BaseScene'
import { EventName } from '../../../framework/EventName'
import { eventUtils } from '../../../framework/events'
import { Hearing } from '../../../script/Hearing'
import { ClickStageRemove } from '../../../script/popups/ClickStageRemove'
import { CloseScript } from '../../../script/popups/CloseScript'
import type { PlayRecord } from '../log/ItemRecordCard'
import { ItemRoundRecordCard } from './ItemRoundRecordCard'

const ROW = 'round_out_card_heap_item'
const GAP = 10

/** All cards that both players have used, the latest round first. */
export class OutCardHeapPanel extends scene('fight/OutCardHeapPanel', { layer: 'panel_dark' }) {
  /** The layout says from which height on the rounds are scrolled. */
  readonly #most: number = this.panel.height
  /**
   * What the panel needs around the scrolled part, taken from the layout before `addParam` changes
   * either height.
   */
  readonly #frame = this.height - this.#most

  override onAwake() {
    this.txt_title.label = Words.TIPUTILS_TITLE_CPJL
    this.attach(ClickStageRemove)
    this.btn_close.attach(CloseScript).initClose(this)
    this.attach(Hearing).to({ OUT_CARD_ADD_HANDLER: (plays: PlayRecord[]) => this.addParam(plays) })
  }

  override onEnable() {
    Control.hideGuidePanel()
  }

  override onDisable() {
    eventUtils.event(EventName.DO_GUIDE)
  }

  override addParam(plays: PlayRecord[] = []) {
    // Goes through a copy, because `recycle` takes rows out of `children` during the loop. The
    // rows are given back first so that `take` below can use them again.
    for (const row of [...this.panel.children]) recycle(row)
    let y = 0
    // A round without plays still gets its row.
    for (let round = Data.room.round; round > 0; round--) {
      const row = this.panel.add(pool.take(ROW, () => new ItemRoundRecordCard()))
      row.show(
        round,
        plays.filter(play => play.round === round),
      )
      row.y = y
      y += row.height + GAP
    }
    // Few rounds make the panel shorter; beyond `#most` it stops growing and scrolls.
    this.panel.height = Math.min(y, this.#most)
    this.height = this.bg.height = this.panel.height + this.#frame
    this.relocation()
  }
}

function recycle(row: DisplayNode) {
  row.detach()
  pool.give(ROW, row)
}
