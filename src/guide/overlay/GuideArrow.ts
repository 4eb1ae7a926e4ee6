import { setRes } from '../../data/utils/pictures'
import { Picture, tweens } from '../../engine'
import type { ScreenRect } from '../../framework/utils/geometry'

/** Length in ms of one way, there or back. */
const time = 1000

interface Way {
  x: number
  y: number
  /** The point to which the arrow goes, and from which it returns; without one, it stands still. */
  to?: { x?: number; y?: number }
}

/** Where an arrow of this size starts at a hole, and where it goes, by the kind of its movement. */
const WAYS: Record<number, (hole: ScreenRect, width: number, height: number) => Way> = {
  1: ({ x, y }, w, h) => ({ x: x - 1.5 * w, y: y - 1.5 * h, to: { x: x - w, y: y - h } }),
  2: (hole, w, h) => ({ x: hole.x + (hole.w - w) / 2, y: hole.y - 1.5 * h, to: { y: hole.y - h } }),
  3: (hole, w, h) => ({
    x: hole.x + hole.w + 0.5 * w,
    y: hole.y - 1.5 * h,
    to: { x: hole.x + hole.w, y: hole.y - h },
  }),
  4: (hole, w) => ({ x: hole.x + hole.w - w / 4, y: hole.y }),
  5: (hole, w, h) => ({ x: hole.x - 1.5 * w, y: hole.y + (hole.h - h) / 2, to: { x: hole.x - w } }),
  6: hole => ({ x: hole.x + hole.w / 2, y: hole.y + hole.h / 2 }),
  7: (hole, w, h) => ({ x: hole.x + (hole.w - w) / 2, y: hole.y + (hole.h - h) / 2 }),
}

/** The movement from the middle of the hole to the right, where the arrow fades. */
export const SWIPE = 6

/** Points at what the player should see. */
export class GuideArrow extends Picture {
  override mouseEnabled = false

  point(hole: ScreenRect, skin: string, kind: number) {
    this.stop(false)
    setRes(this, skin)
    this.alpha = 1
    const { x, y, to } = WAYS[kind]?.(hole, this.width, this.height) ?? this
    Object.assign(this, { x, y })
    const way = tweens.sequence<{ x: number; y: number; alpha: number }>(this)
    if (kind === SWIPE) {
      way
        .set({ x, alpha: 1 })
        .to({ x: x + hole.w }, time)
        .to({ alpha: 0 }, time)
        .play({ loop: true })
    } else if (to) way.to(to, time).to({ x, y }, time).play({ loop: true })
  }

  stop(leaves = true) {
    tweens.clear(this)
    if (leaves) this.detach()
  }
}
