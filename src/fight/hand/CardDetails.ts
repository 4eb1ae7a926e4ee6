import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import type { Id } from '../../data/ids'
import { pool, stage } from '../../engine'
import { LookRecordCardPanel } from './LookRecordCardPanel'
import type { SelfHand } from './SelfHand'

const SIGN = 'self_hand_blurs_view'

/** A card of the hand, enlarged, with its terms explained. */
export class CardDetails {
  readonly view = pool.take(SIGN, () => new LookRecordCardPanel())
  readonly #hand: SelfHand

  constructor(hand: SelfHand) {
    this.#hand = hand
    this.view.change = true
  }

  /** Shows a card. With `closesOnPress` the next press closes it. */
  show(id: Id, closesOnPress = false) {
    const { view } = this
    const hand = this.#hand
    const card = Data.cardDataArr[id]
    if (!card) return
    Control.hideGuidePanel()
    view.clickStageRemove = closesOnPress
    hand.add(view)
    view.init(card)
    view.showCvl(card)
    view.scaleX = view.scaleY = 1 / hand.scaleX
    const middle = hand.toLocal({ x: stage.width / 2, y: stage.height / 3 })
    view.x = middle.x - (view.width / 2) * view.scaleX
    view.y = middle.y - (view.originHeight / 2) * view.scaleY
    hand.triggerScrollHand(false)
  }

  /** Closes the card, and returns whether it was open. */
  remove(): boolean {
    const isShown = this.view.parent !== undefined
    this.view.detach()
    this.#hand.tutorial.clearDim()
    return isShown
  }

  /** Leaves the view to the hand of the next match. */
  destroy() {
    this.view.detach()
    pool.give(SIGN, this.view)
  }
}
