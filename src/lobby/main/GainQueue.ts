interface Entry<Gain> {
  gain: Gain
  /** True until the server has sent an amount that includes the gain. */
  isOwed(): boolean
}

/**
 * Gains that fly in one after the other. Each is shown, and credited when it has landed, before the next one starts. If
 * the server sends an amount meanwhile, that amount includes the gain, which is then not credited again.
 */
export class GainQueue<Gain> {
  readonly #waiting: Entry<Gain>[] = []
  #showing = false
  readonly #show: (gain: Gain, landed: () => void) => void
  readonly #credit: (gain: Gain) => void

  constructor(show: (gain: Gain, landed: () => void) => void, credit: (gain: Gain) => void) {
    this.#show = show
    this.#credit = credit
  }

  add(gain: Gain, isOwed: () => boolean) {
    this.#waiting.push({ gain, isOwed })
    if (!this.#showing) this.#next()
  }

  #next() {
    const entry = this.#waiting.shift()
    this.#showing = entry !== undefined
    if (!entry) return
    const { gain, isOwed } = entry
    const landed = () => {
      if (isOwed()) this.#credit(gain)
      this.#next()
    }
    if (isOwed()) this.#show(gain, landed)
    else this.#next()
  }
}
