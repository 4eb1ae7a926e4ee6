/*
 * Shows a looping sequence of pictures at the centre of its owner. Starting draws the first
 * picture at once and sets a timer that steps on; stopping ends that timer and only detaches the
 * picture, so the light can start again.
 */
import { setRes } from '../data/utils/pictures'
import { Component, Picture, timers } from '../engine'

const FRAMES = 39
const EVERY = 2

/** A light that runs around an item which can be composed with the dragged one. */
export class EquipGridLight extends Component {
  readonly #light = Object.assign(new Picture(), { anchorX: 0.5, anchorY: 0.5, mouseEnabled: false })
  #frame = 0

  scaleSize(factor: number): this {
    this.#light.scaleX = this.#light.scaleY = factor
    return this
  }

  override onAwake() {
    this.scaleSize(55 / 50)
  }

  start() {
    const { owner } = this
    this.#frame = 0
    this.#next()
    Object.assign(owner.add(this.#light), { x: owner.width / 2, y: owner.height / 2 })
    timers.everyFrames(EVERY, this, this.#next)
  }

  stop() {
    timers.clear(this, this.#next)
    this.#light.detach()
  }

  override onDestroy() {
    this.#light.destroy()
  }

  #next() {
    // Runs from 1 to 39: 38 gives 39, and 39 % 39 + 1 gives 1 again.
    this.#frame = (this.#frame % FRAMES) + 1
    setRes(this.#light, `fight_bag/img_l${this.#frame}.png`)
  }
}
