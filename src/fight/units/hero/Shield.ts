import type { Id } from '../../../data/ids'

/**
 * What a lasting state keeps off the hit points. A projectile may be seen to land sooner or later than the record has
 * it, and still takes from the shield that stood when it landed there.
 */
export class Shield {
  #value = 0
  /** The state that has brought it, and the frame in which it did. */
  #skill: Id = ''
  #since = 0
  #projectiles: { frame: number; amount: number }[] = []

  get left(): number {
    const taken = this.#projectiles.reduce((sum, { frame, amount }) => (frame < this.#since ? sum : sum + amount), 0)
    return Math.max(0, this.#value - taken)
  }

  start(value: number, frame: number, skill: Id) {
    this.#value = value
    this.#since = frame
    this.#skill = skill
  }

  /** Of its state, or of the unit. */
  end(skill = this.#skill) {
    if (String(skill) === String(this.#skill)) this.#value = 0
  }

  /** `frame`: in which a projectile lands; other blows come in the order of the record. */
  take(amount: number, frame?: number) {
    if (amount <= 0) return
    if (frame === undefined) this.#value -= amount
    else this.#projectiles.push({ frame, amount })
  }
}
