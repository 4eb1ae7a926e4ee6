/*
 * Shows a rune by its id and opens its details when pressed. Only the id is kept; name, icon and
 * ownership are looked up in Data at each drawing, so the two events merely have to ask for a
 * redraw.
 */
import { Control } from '../../../control/Control'
import { Data } from '../../../data/Data'
import { type Id, sameId } from '../../../data/ids'
import { setRes } from '../../../data/utils/pictures'
import { row } from '../../../framework/BaseScene'
import { EventName } from '../../../framework/EventName'
import { eventUtils } from '../../../framework/events'
import { viewGray } from '../../../framework/utils/nodes'
import { BtnCrossScript } from '../../../script/buttons/BtnScript'
import { Hearing } from '../../../script/Hearing'

/** A rune that belongs to a hero. One that the player lacks is grey and can be made. */
export class ItemRuneSelect extends row('heroes/ItemRuneSelect') {
  #rune: Id = 0

  override onAwake() {
    this.frame.attach(BtnCrossScript).do(() => {
      const { runeData } = Data
      eventUtils.event(EventName.STAGE_CLICK_PAUSE)
      Control.showRuneInfo(this.#rune, !runeData.getHave(this.#rune), runeData.getMaxRuneDes(this.#rune))
    })
    this.attach(Hearing).to({
      // The ids are compared with sameId, and a rune made elsewhere does not redraw this row.
      [EventName.MAKE_RUNE]: rune => sameId(rune, this.#rune) && this.#draw(),
      [EventName.RUNE_HAVE_CHECKOUT]: () => this.#draw(),
    })
  }

  override set dataSource(rune: Id | undefined) {
    // An empty id keeps the previous rune; 0, the initial value, counts as empty too.
    if (!rune) return
    this.#rune = rune
    this.#draw()
  }

  #draw() {
    const { excal_data } = Data.runeData
    const row = excal_data[this.#rune]
    // An id without a row in the table passes undefined on as the picture and leaves the name
    // blank.
    setRes(this.icon, row && `runeIcon/${row.runeIcon}.png`)
    this.txt_name.text = row?.runeName ?? ''
    viewGray(this.frame, !Data.runeData.getHave(this.#rune), true)
  }
}
