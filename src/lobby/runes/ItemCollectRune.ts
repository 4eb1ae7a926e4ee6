/*
 * Draws one rune of a list: setting `dataSource` stores the row, then draws the face and the grey
 * state. The grey check runs again on `MAKE_RUNE`, so a rune just made lights up without new data.
 */
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { setRune } from '../../data/faces/heroes'
import type { RuneRow } from '../../data/rows'
import { row } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { viewGray } from '../../framework/utils/nodes'
import { BtnCrossScript } from '../../script/buttons/BtnScript'
import { Hearing } from '../../script/Hearing'

/** A rune of the collection. One that the player lacks is grey and can be made. */
export class ItemCollectRune extends row('runes/ItemCollectRune') {
  #row?: RuneRow

  override onAwake() {
    this.rune.attach(BtnCrossScript).do(() => this.#row && Control.showRuneInfo(this.#row.id, true))
    this.attach(Hearing).to({ [EventName.MAKE_RUNE]: () => this.#drawOwned() })
  }

  override set dataSource(row: RuneRow | undefined) {
    // An empty row leaves the former rune in place.
    if (!row) return
    this.#row = row
    setRune(this.rune, row)
    this.#drawOwned()
  }

  #drawOwned() {
    // Also grey while no row has been set, since the event can come first.
    viewGray(this.rune, !this.#row || !Data.runeData.getHave(this.#row.id), true)
  }
}
