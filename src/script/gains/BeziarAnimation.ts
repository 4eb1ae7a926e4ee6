import { Component, type Point, tweens } from '../../engine'

/** A frame at the nominal rate. */
const FRAME_MS = 1000 / 60

/** Whether the node keeps its scale (-1), grows from nothing (1) or shrinks to nothing (0) on its way. */
type Growth = -1 | 0 | 1

/** Moves its owner along a quadratic curve. */
export class BeziarAnimation extends Component {
  /** Share of the way that the owner has covered. */
  share = 0

  /** Takes the time of `frames` at the nominal rate, even on a display that draws fewer. */
  play(way: readonly Point[], frames: number, growth: Growth = -1, callBack?: () => void) {
    tweens.clear(this)
    this.share = 0
    this.#scale(growth)
    const step = () => {
      Object.assign(this.owner, pointAt(this.share, way))
      this.#scale(growth)
    }
    tweens.to(this, { share: 1 }, frames * FRAME_MS, { step, done: callBack })
  }

  #scale(growth: Growth) {
    if (growth >= 0) this.owner.scaleX = this.owner.scaleY = growth ? this.share : 1 - this.share
  }
}

function pointAt(t: number, [start, control, end]: readonly Point[]): Point {
  const along = (a: number, b: number, c: number) => (1 - t) ** 2 * a + 2 * t * (1 - t) * b + t ** 2 * c
  return { x: along(start.x, control.x, end.x), y: along(start.y, control.y, end.y) }
}
