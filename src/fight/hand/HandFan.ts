import type { Id } from '../../data/ids'
import { pool, timers, tweens } from '../../engine'
import { clearScript } from '../../framework/utils/nodes'
import { FightDrag } from './FightDrag'
import { fanSlots } from './fan'
import { ItemCard } from './ItemCard'
import type { SelfHand } from './SelfHand'

const CARD = 'self_hand_item'
const MOVE_MS = 150

/** The cards in hand and their fan. */
export class HandFan {
  /** From left to right. */
  cards: ItemCard[] = []
  /** Whether the cards are moving. None can be taken meanwhile. */
  isPlaying = false
  readonly #hand: SelfHand

  constructor(hand: SelfHand) {
    this.#hand = hand
  }

  /** Deals cards into the hand, from its middle, and lays out the fan. */
  deal(ids: readonly Id[] = []) {
    this.cards.push(...ids.map(id => this.#take(id)))
    const slots = fanSlots(this.cards.length, this.#hand.width / 2)
    // cards may be dealt for the last one while the finger holds the next, or the server is being asked for it
    const resting = this.cards.filter(card => !card.component(FightDrag)?.isDrag())
    for (const [i, slot] of slots.entries()) {
      const card = this.cards[i]
      const place = resting.indexOf(card)
      if (place < 0) {
        Object.assign(card.component(FightDrag) ?? {}, { slot })
        continue
      }
      this.#hand.view.addAt(card, place)
      const outing = card === this.#hand.request.card
      Object.assign(card, { visible: !outing, outing, alpha: 1, change: true })
      tweens.clear(card)
      tweens.to(card, { x: slot.x, y: slot.y, rotation: slot.angle }, MOVE_MS, { ease: 'cubicOut' })
      clearScript(card, FightDrag)
      card.attach(FightDrag, { hand: this.#hand, slot }).stopDrag()
    }
    this.isPlaying = true
    timers.once(MOVE_MS, this, this.#rest)
  }

  remove(card: ItemCard) {
    this.cards = this.cards.filter(other => other !== card)
    card.detach()
    card.visible = true
    pool.give(CARD, card)
  }

  clear() {
    for (const card of this.cards) this.remove(card)
  }

  #take(id: Id) {
    const { width, height, view } = this.#hand
    const card = view.add(pool.take(CARD, () => new ItemCard()))
    Object.assign(card, { change: true, cvl: true, x: width / 2, y: height / 2, rotation: 0 })
    card.pivotX = card.width / 2
    card.pivotY = card.height / 2
    card.data(id)
    return card
  }

  #rest() {
    this.isPlaying = false
  }
}
