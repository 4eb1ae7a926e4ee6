import { Component, type Point, timers } from '../engine'

/** Whether the node keeps its scale (-1), grows from nothing (1) or shrinks to nothing (0) on its way. */
type Growth = -1 | 0 | 1

/** Moves its owner along a quadratic curve, one point a frame. */
export class BeziarAnimation extends Component {
  #way: Point[] = []
  #passed = 0
  #growth: Growth = -1
  #callBack?: () => void

  play([start, control, end]: readonly Point[], frames: number, growth: Growth = -1, callBack?: () => void) {
    this.#way = Array.from({ length: frames }, (_, i) => pointAt((i + 1) / frames, start, control, end))
    this.#passed = 0
    this.#growth = growth
    this.#callBack = callBack
    this.#scale()
    timers.everyFrames(1, this, this.#next)
  }

  #next() {
    const point = this.#way[this.#passed++]
    if (point) Object.assign(this.owner, point)
    this.#scale()
    if (this.#passed < this.#way.length) return
    timers.clear(this, this.#next)
    this.#callBack?.()
  }

  #scale() {
    if (this.#growth < 0) return
    const share = this.#passed / this.#way.length
    this.owner.scaleX = this.owner.scaleY = this.#growth ? share : 1 - share
  }
}

function pointAt(t: number, start: Point, control: Point, end: Point): Point {
  const along = (a: number, b: number, c: number) => (1 - t) ** 2 * a + 2 * t * (1 - t) * b + t ** 2 * c
  return { x: along(start.x, control.x, end.x), y: along(start.y, control.y, end.y) }
}
