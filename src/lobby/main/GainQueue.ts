import { Data } from '../../data/Data'

interface Entry<Gain> {
  gain: Gain
  /** After which login it was gained. */
  login: number
}

/**
 * Gains that fly in one after the other. Each is shown, and credited when it has landed, before the next one starts. A
 * new login brings the amounts with everything in them: what has not landed by then is not credited any more.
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

  add(gain: Gain) {
    this.#waiting.push({ gain, login: Data.delayUtils.logins })
    if (!this.#showing) this.#next()
  }

  #next() {
    const entry = this.#waiting.shift()
    this.#showing = entry !== undefined
    if (!entry) return
    const isOwed = () => entry.login === Data.delayUtils.logins
    const landed = () => {
      if (isOwed()) this.#credit(entry.gain)
      this.#next()
    }
    if (isOwed()) this.#show(entry.gain, landed)
    else this.#next()
  }
}
