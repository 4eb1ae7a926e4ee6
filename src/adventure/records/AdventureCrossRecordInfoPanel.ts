/*
 * Shows the heroes, bonds and blessings of one won run. `addParam` fills the panel from the record
 * and only then calls `#arrange`, which places the second line of heroes by the heights of what
 * stands above it.
 */
import { Control } from '../../control/Control'
import { Words } from '../../data/LanguageUtils'
import { scene } from '../../framework/BaseScene'
import { showBonds } from '../../match/bonds'
import { ClickStageRemove } from '../../script/popups/ClickStageRemove'
import type { PanelFrame } from '../../script/popups/PanelFrame'
import { BlessExplain } from '../run/BlessExplain'
import type { ClearRecord } from '../run/ClearRecord'
import type { ItemAdventureCrossRecordInfo } from './ItemAdventureCrossRecordInfo'

const ROW_GAP = 30

/** Everything that a run was won with. It covers the list of such runs, from which it opens. */
export class AdventureCrossRecordInfoPanel extends scene('records/AdventureCrossRecordInfoPanel', {
  layer: 'panel_dark',
  ani: 2,
}) {
  /**
   * `declare` only gives the nodes narrower types. An ordinary field could overwrite them with
   * undefined.
   */
  declare readonly frame: PanelFrame
  declare readonly hero1: ItemAdventureCrossRecordInfo
  declare readonly hero2: ItemAdventureCrossRecordInfo
  declare readonly hero3: ItemAdventureCrossRecordInfo
  declare readonly hero4: ItemAdventureCrossRecordInfo
  declare readonly hero5: ItemAdventureCrossRecordInfo

  override onAwake() {
    this.attach(ClickStageRemove).pauseEvent()
    this.attach(BlessExplain)
  }

  override onDisable() {
    Control.clearEt()
  }

  override addParam({ blessArr, demonArr, list }: ClearRecord) {
    const { blessList, bonds, hero1, hero2, hero3, hero4, hero5 } = this
    const blessings = [...blessArr, ...demonArr]
    const heroes = [hero1, hero2, hero3, hero4, hero5]
    this.frame.title.label = Words.TIPUTILS_TITLE_TGXQ
    this.fetter_name.text = Words.TIPUTILS_TEXT_YXJB
    this.bless_name.text = Words.TIPUTILS_TEXT_ZF
    showBonds(bonds, list, blessArr, demonArr)
    // A list three wide needs ceil(7 / 3) = 3 rows for seven entries. A missing `repeatX` counts
    // as 1.
    blessList.repeatY = Math.ceil(blessings.length / (blessList.repeatX ?? 1))
    blessList.array = blessings
    for (const [place, hero] of heroes.entries()) {
      // A run with fewer than five heroes leaves the remaining places hidden.
      hero.visible = !!list[place]
      hero.layer = this.params.layer
      hero.dataSource = list[place]
    }
    this.#arrange(heroes)
  }

  /** The second line of heroes stands below whatever is longest above it. */
  #arrange(heroes: ItemAdventureCrossRecordInfo[]) {
    const { blessList, content, panel, second } = this
    const end = (line: ItemAdventureCrossRecordInfo[]) => Math.max(...line.map(({ height }) => height))
    // If the first two heroes are 300 and 340 high and the blessings end at 320, the second line
    // starts at 340 + 30 = 370.
    second.y = Math.max(end(heroes.slice(0, 2)), blessList.y + blessList.height) + ROW_GAP
    content.height = second.y + end(heroes.slice(2))
    panel.scroll.value = 0
  }
}
