/*
 * Fills the rows of an item's description: its attributes, the pair it is composed of, and what it
 * can be composed into. Each row gets its data through the `dataSource` setter, which looks items
 * up in `Data.excal_equip` and sets pictures and texts. An undefined value leaves the row as it
 * was.
 */
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import type { Id } from '../../data/ids'
import { setRes } from '../../data/utils/pictures'
import type { Picture } from '../../engine'
import { row } from '../../framework/BaseScene'
import { sound } from '../../framework/sound'
import { getAttrIcon } from '../../rules/attributes/attributes'
import { BtnScript } from '../../script/buttons/BtnScript'
import { EquipGridLight } from '../EquipGridLight'
import type { Gain, Plan } from './describe'

function showItem(icon: Picture, id: Id) {
  const row = Data.excal_equip[id]
  // An id without a record passes undefined on to `setRes` instead of failing here.
  setRes(icon, row && `equipIcon/${row.equipIcon}.png`)
}

/** An attribute that an item gives. */
export class ItemEquipAttrDes extends row('fight/item/ItemEquipAttrDes') {
  override set dataSource(gain: Gain | undefined) {
    if (!gain) return
    setRes(this.icon, getAttrIcon(gain.attrNumber))
    this.txt.text = gain.des
  }
}

/** The two items of which another one is composed. */
export class ItemEquipGroup extends row('fight/item/ItemEquipGroup') {
  override set dataSource(recipe: Id | undefined) {
    if (!recipe) return
    // A recipe '12|34' gives the ids '12' and '34', which stay strings.
    const [first, second] = String(recipe).split('|')
    showItem(this.icon1, first)
    showItem(this.icon2, second)
  }
}

/** An item that can be composed with the described one. It shines when the player has the other part. */
export class ItemEquipFusePlan extends row('fight/item/ItemEquipFusePlan') {
  readonly #light = this.icon2.attach(EquipGridLight).scaleSize(1)
  #result: Id = 0

  override onAwake() {
    // The handler is attached once and reads `#result` at the click, so it opens the plan set
    // last.
    this.icon2.attach(BtnScript).do(() => {
      sound.button()
      if (Control.etd) Control.showFuseEquipTips({ id: this.#result }, Control.etd)
    })
  }

  override set dataSource(plan: Plan | undefined) {
    if (!plan) return
    this.#result = plan.equipId
    showItem(this.icon1, plan.otherId)
    showItem(this.icon2, plan.equipId)
    this.txt_name.text = Data.excal_equip[plan.equipId]?.equipName ?? ''
    // A row that gets another plan may still be shining, so the light has to be stopped
    // explicitly.
    if (plan.compose) this.#light.start()
    else this.#light.stop()
  }
}
