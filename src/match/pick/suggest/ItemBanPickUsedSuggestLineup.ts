import { Control } from '../../../control/Control'
import { row } from '../../../framework/BaseScene'
import { BtnScript } from '../../../script/buttons/BtnScript'
import { BanPickData, type SuggestedLineup } from '../BanPickData'

/** A suggested lineup that the player has put in use; its heroes can be picked here. */
export class ItemBanPickUsedSuggestLineup extends row('pick/ItemBanPickUsedSuggestLineup') {
  /** Place among those in use, from 0. */
  row = 0
  #lineup?: SuggestedLineup

  override onAwake() {
    this.btn_edit.attach(BtnScript).do(() => Control.showBanPickSuggestLineup(this.#lineup?.name, this.row))
  }

  override set dataSource(lineup: SuggestedLineup | undefined) {
    if (!lineup) return
    this.#lineup = lineup
    this.txt_title.text = BanPickData.selectName(lineup)
    this.list.array = lineup.originlist
  }
}
