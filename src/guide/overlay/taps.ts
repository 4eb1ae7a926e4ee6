import { Data } from '../../data/Data'
import { Component, type StageEvent, stage, timers } from '../../engine'
import { eventUtils } from '../../framework/events'

export const TAPPED = 'mouseDownAsClick'
const STOP = 'stop_guide_timer'

/** How long a press is held to count as a tap. */
const LONG_MS = 1000

/** Turns a press and a release within the hole into a tap. */
export class ClickGuidelayerScript extends Component {
  #isPressed = false

  override onEnable() {
    this.#isPressed = false
  }

  override onMouseDown(event?: StageEvent) {
    event?.stop()
    this.#isPressed = true
  }

  override onMouseOut() {
    this.#isPressed = false
  }

  override onMouseUp() {
    if (!this.#isPressed) return
    this.#isPressed = false
    eventUtils.event(STOP)
    eventUtils.event(TAPPED)
  }

  /** Forgets a press that has left the hole: its release is kept by the areas around the hole. */
  override onUpdate() {
    if (!stage.pressed) this.#isPressed = false
  }
}

/** Lets some steps take taps from anywhere, or a long press beside the hole. Presses beside it reach nothing else. */
export class ClickGuideScript extends Component {
  override onEnable() {
    eventUtils.on(STOP, this, this.#stop)
  }

  override onDisable() {
    eventUtils.off(STOP, this, this.#stop)
    this.#stop()
  }

  override onStageMouseDown() {
    if (Data.guide.data?.stageDownTrigger) this.#tap()
  }

  override onMouseDown(event?: StageEvent) {
    if (!Data.guide.data?.keepdownTrigger) return
    event?.stop()
    timers.once(LONG_MS, this, this.#tap)
  }

  override onMouseUp(event?: StageEvent) {
    event?.stop()
    this.#stop()
  }

  override onMouseOut() {
    this.#stop()
  }

  override onClick(event?: StageEvent) {
    event?.stop()
  }

  #tap() {
    eventUtils.event(TAPPED)
  }

  #stop() {
    timers.clear(this, this.#tap)
  }
}
