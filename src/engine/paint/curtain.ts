/**
 * When more nodes than this come on display between two frames, it is a new screen. Fewer are drawn at once, as in a
 * fight, where some come with every blow or card.
 */
export const SCREEN = 100

/** How long the last picture stays at most, in ms: until a new screen is whole, or a picture that has changed. */
const SCREEN_PATIENCE = 8000
const PICTURE_PATIENCE = 100

/** Decides when the player sees a new screen: until it is whole, the last picture stays. */
export class Curtain {
  /** Since when he sees what he can tap, on the clock of the page; yet to come while a screen is being prepared. */
  seenSince = Number.POSITIVE_INFINITY
  /** Nodes that have come on display since the last frame. */
  #entered = 0
  /** Since when something that should be on the screen is missing. */
  #missingSince: number | undefined

  get isClosed() {
    return this.seenSince === Number.POSITIVE_INFINITY
  }

  close() {
    this.seenSince = Number.POSITIVE_INFINITY
    this.#missingSince = undefined
  }

  /** A node has come on display. */
  enter() {
    if (++this.#entered > SCREEN && !this.isClosed) this.close()
  }

  /** Whether nodes have come on display since the last frame. A long list may bring more of them in the next one. */
  get isGrowing() {
    return this.#entered > 0
  }

  /** Whether the player has waited long enough for what is missing. */
  get isLate() {
    const patience = this.isClosed ? SCREEN_PATIENCE : PICTURE_PATIENCE
    return this.#missingSince !== undefined && performance.now() - this.#missingSince >= patience
  }

  /** Takes what a frame has brought; true if it is to be drawn. */
  mayOpen(isWhole: boolean): boolean {
    this.#entered = 0
    if (isWhole) this.#missingSince = undefined
    else this.#missingSince ??= performance.now()
    return isWhole || this.isLate
  }

  /** The frame has been drawn. */
  open() {
    if (this.isClosed) this.seenSince = performance.now()
  }
}
