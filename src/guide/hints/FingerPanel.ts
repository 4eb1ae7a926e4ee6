/*
 * Moves a finger to a point, and with a second point lets it slide there, rest and start again
 * until the panel is disabled. addParam converts the points, chooses between tapping and standing
 * still, and starts #move, which calls itself through a tween and a timer.
 */
import { type Point, timers, tweens } from '../../engine'
import { scene } from '../../framework/BaseScene'
import type { HandAni } from '../../script/HandAni'

const SLIDE_MS = 300
const REST_MS = 1000

const TAPS = 1

/** A finger that taps a place, or slides from one to another, over and over. */
export class FingerPanel extends scene('guide/FingerPanel', { layer: 'banner' }) {
  declare readonly finger: HandAni
  start?: Point
  end?: Point
  clickAni = false
  offy = 0

  /** `start` and `end` are points of the stage. */
  override addParam(start: Point, end?: Point, clickAni = false) {
    this.start = this.toLocal(start)
    this.end = end && this.toLocal(end)
    this.clickAni = clickAni
    // A tapping finger is raised by half its height at both points: one 80 high stands 40 higher.
    this.offy = clickAni ? -this.finger.height / 2 : 0
    if (clickAni) this.finger.play(TAPS)
    else this.finger.stop()
    this.#move()
  }

  override onDisable() {
    this.start = this.end = undefined
    this.clickAni = false
    this.offy = 0
    tweens.clear(this.finger)
    timers.clearAll(this)
  }

  #move() {
    const { finger, start, end, offy } = this
    if (!start) return
    Object.assign(finger, { x: start.x, y: start.y + offy })
    if (!end) return
    const rest = () => timers.once(REST_MS, this, this.#move)
    tweens.to(finger, { x: end.x, y: end.y + offy }, SLIDE_MS, { done: rest })
  }
}
