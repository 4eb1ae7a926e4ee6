/** Gains that fly in one after the other. Each is shown, and credited when it has landed, before the next one starts. */
export class GainQueue<Gain extends {}> {
  private readonly waiting: Gain[] = []
  private showing = false

  constructor(private readonly show: (gain: Gain, credited: () => void) => void) {}

  add(gain: Gain) {
    this.waiting.push(gain)
    if (!this.showing) this.next()
  }

  private next() {
    const gain = this.waiting.shift()
    this.showing = gain !== undefined
    if (gain) this.show(gain, () => this.next())
  }
}
