import type { DisplayNode } from '../../engine'
import { row } from '../../framework/BaseScene'
import { CommonProgress } from '../../script/CommonProgress'

/** How much of a collection the player has: what is owned in large, all of it beside. */
export class Collected extends row('collections/Collected') {
  /** `bar` shows the same; it has a `CommonProgress`. */
  show(owned: number, all: number, bar?: DisplayNode) {
    const { txt_all, txt_owned } = this
    txt_owned.text = owned
    txt_all.text = `/${all}`
    txt_all.x = txt_owned.x + txt_owned.width
    bar?.component(CommonProgress)?.setProgress(all && owned / all, true)
  }
}
