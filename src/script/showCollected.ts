import type { DisplayNode, Label } from '../engine'
import { CommonProgress } from './CommonProgress'

interface Progress {
  txt_cur: Label
  txt_all: Label
  /** Has a `CommonProgress`. */
  bar: DisplayNode
}

/** How much of a collection the player has: his number, large, before that of all, and a bar. */
export function showCollected({ bar, txt_all, txt_cur }: Progress, cur: number, all: number) {
  txt_cur.text = cur
  txt_all.text = `/${all}`
  txt_all.x = txt_cur.x + txt_cur.width
  bar.component(CommonProgress)?.setProgress(all && cur / all)
}
