import { Data } from '../../data/Data'
import { tweens } from '../../engine'
import type { SelfHand } from './SelfHand'

const FADE_MS = 200

/** The two corners into which cards are thrown. They show while a card is dragged. */
export class DiscardCorners {
  /** Whether a card can be thrown away now. */
  isOpen = false
  /** Whether the tutorial points at the corners. */
  #isLifted = false
  readonly #hand: SelfHand

  constructor(hand: SelfHand) {
    this.#hand = hand
  }

  show() {
    if (this.isOpen || !Data.guide.openThrowGuide) return
    this.lift(false)
    this.isOpen = true
    this.#makeWay()
    for (const corner of this.#both) {
      tweens.clear(corner)
      corner.alpha = 0
      tweens.to(corner, { alpha: 1 }, FADE_MS)
    }
  }

  hide(atOnce = false) {
    this.isOpen = false
    this.#makeWay()
    if (this.#isLifted) return
    for (const corner of this.#both) {
      tweens.clear(corner)
      if (atOnce) corner.alpha = 0
      else tweens.to(corner, { alpha: 0 }, FADE_MS)
    }
  }

  /** Raises the corners above the cards and lets them glow, or puts them back. */
  lift(isOn: boolean) {
    const hand = this.#hand
    if (isOn === this.#isLifted) return
    this.#isLifted = isOn
    this.#makeWay()
    for (const corner of this.#both) {
      tweens.clear(corner)
      corner.alpha = Number(isOn)
      if (isOn) hand.add(corner)
      else hand.c.add(corner)
    }
    if (isOn) hand.twinkleAni.play(0, true)
    else hand.twinkleAni.stop(0)
  }

  /** The bag and the statistics are hidden meanwhile, since the corners would lie half over them. */
  #makeWay() {
    const icon = Data.temporary.fightScene?.icon
    if (icon) icon.visible = !this.isOpen && !this.#isLifted
  }

  get #both() {
    return [this.#hand.discard_left, this.#hand.discard_right]
  }
}
