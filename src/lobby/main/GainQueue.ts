/** Gains that fly in one after the other. Each is shown, and credited when it has landed, before the next one starts. */
export class GainQueue<Gain extends {}> {
  readonly #waiting: Gain[] = []
  #showing = false
  readonly #show: (gain: Gain, credited: () => void) => void

  constructor(show: (gain: Gain, credited: () => void) => void) {
    this.#show = show
  }

  add(gain: Gain) {
    this.#waiting.push(gain)
    if (!this.#showing) this.#next()
  }

  #next() {
    const gain = this.#waiting.shift()
    this.#showing = gain !== undefined
    if (gain) this.#show(gain, () => this.#next())
  }
}
