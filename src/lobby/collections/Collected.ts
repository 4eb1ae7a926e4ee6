import type { DisplayNode } from '../../engine'
import { row } from '../../framework/BaseScene'
import { CommonProgress } from '../../script/CommonProgress'

/** How much of a collection the player has: the number owned in large digits, beside it the number of all. */
export class Collected extends row('collections/Collected') {
  /** `bar`, a node with a `CommonProgress`, shows the same as a share. */
  show(owned: number, all: number, bar?: DisplayNode) {
    const { txt_all, txt_owned } = this
    txt_owned.text = owned
    txt_all.text = `/${all}`
    txt_all.x = txt_owned.x + txt_owned.width
    bar?.component(CommonProgress)?.setProgress(all && owned / all, true)
  }
}
