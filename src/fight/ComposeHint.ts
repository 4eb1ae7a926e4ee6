import { Data } from '../data/Data'
import type { Id } from '../data/ids'
import { setRes } from '../data/utils/pictures'
import type { DisplayNode, Picture } from '../engine'
import { EquipGridLight } from './EquipGridLight'

const FRAME = 'adventure_scene/img_zbbox3.png'
const COMPOSABLE_FRAME = 'adventure_scene/img_zbbox4.png'

/** Shows in the cell of an item what can be composed of it and the dragged item. */
export class ComposeHint extends EquipGridLight {
  declare owner: DisplayNode & { bg: Picture; icon: Picture }
  /** The composed item that is shown, or 0. */
  composeId: Id = 0
  /** The cell's own frame. */
  frame = FRAME

  show(item?: Id, dragged?: Id) {
    const composed = item && dragged ? Data.eu.compose(item, dragged) : 0
    if (!composed) return
    this.composeId = composed
    this.start()
    setRes(this.owner.bg, COMPOSABLE_FRAME)
    this.showItem(composed)
  }

  /** Shows the cell's own item again. */
  clear(item?: Id) {
    if (this.composeId) this.showItem(item)
    this.composeId = 0
    this.stop()
    setRes(this.owner.bg, this.frame)
  }

  showItem(id: Id = 0) {
    const row = Data.excal_equip[id]
    setRes(this.owner.icon, row && `equipIcon/${row.equipIcon}.png`)
  }
}
