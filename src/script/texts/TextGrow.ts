import { Component, type Label, tweens } from '../../engine'

const GROW_MS = 150

/** Counts its label from one number to another, then removes itself. */
export class TextGrow extends Component {
  declare owner: Label

  /** The number shown, on its way from one to the other. */
  value = 0
  #step?: () => void

  start(from: number | string, to: number | string, prefix = '', suffix = '', ms = GROW_MS): this {
    const show = () => {
      this.owner.text = `${prefix}${Math.ceil(this.value)}${suffix}`
    }
    this.value = Number.parseInt(String(from), 10)
    show()
    const step = () => {
      show()
      this.#step?.()
    }
    tweens.to(this, { value: Number.parseInt(String(to), 10) }, ms, { step, done: () => this.destroy() })
    return this
  }

  /** Runs whenever the number has changed. */
  update(step: () => void): this {
    this.#step = step
    return this
  }
}
