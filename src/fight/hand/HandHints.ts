import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { timers } from '../../engine'
import type { ItemCard } from './ItemCard'
import type { SelfHand } from './SelfHand'

const THINKING_MS = 750

/** Steps of the tutorial in which the player plays freely: in the first match, and in any later one. */
const FIRST = 'talk-k1k2k3'
const LATER = 'talk-k1k2k3k4k5'

const GIVES_ENERGY = 1

const PLAY_ENERGY = 'guide/tt_tsnl.png'
const THROW_AWAY = 'guide/tt_tsqp.png'
const NO_ENERGY = 'guide/tt_nlbz.png'

const givesEnergy = (card: ItemCard) => Data.cardDataArr[card.getValue()]?.newType === GIVES_ENERGY

/** Tells a new player what to do next when nothing has happened for a moment. */
export class HandHints {
  readonly #hand: SelfHand

  constructor(hand: SelfHand) {
    this.#hand = hand
  }

  restart() {
    timers.once(THINKING_MS, this, this.#remind)
  }

  stop() {
    timers.clear(this, this.#remind)
  }

  /** Points at the button that ends the turn. */
  overPrompt() {
    const { btn_over } = this.#hand
    if (!btn_over.visible || ![FIRST, LATER].includes(Data.guide.scene ?? '')) return
    const corner = { x: btn_over.x + btn_over.width / 4, y: btn_over.y }
    Control.showFingerPanel(this.#hand.toStage(corner), undefined, true)
  }

  #remind() {
    const { guide, user, adventureUtils, room } = Data
    const isDue = guide.scene === FIRST ? user.isGuide || adventureUtils.isGuide : user.isGuide || room.isGuide
    if (isDue && [FIRST, LATER].includes(guide.scene ?? '')) this.#playGuide()
  }

  #playGuide() {
    const hand = this.#hand
    if (this.#shouldThrow()) {
      hand.tutorial.showRule()
      this.#say()
    } else {
      hand.clearRuleAni()
      if (Control.supplyState || !hand.itemArr.length) return
      hand.guide.x = this.#nextCard?.x ?? hand.width / 2
      hand.guide.visible = true
      hand.guideAni.play(0, true)
      this.#say()
    }
  }

  /** Whether a beginner can neither pay for a card nor gain energy with one. */
  #shouldThrow() {
    const { user, guide } = Data
    return user.star_number <= 0 && guide.openThrowGuide && this.#picture === THROW_AWAY
  }

  /** Repeats the text of the step in the tutorial's overlay. */
  #say() {
    const picture = this.#picture
    Control.hideGuidePanel()
    Control.showGuidePanel(
      undefined,
      undefined,
      Data.guide.data?.repeat,
      picture,
      picture === THROW_AWAY ? NO_ENERGY : '',
    )
  }

  get #picture() {
    const card = this.#nextCard
    if (!card) return this.#cards.length ? THROW_AWAY : ''
    return givesEnergy(card) ? PLAY_ENERGY : ''
  }

  /** A card that gives energy, or else one that can be paid for. */
  get #nextCard() {
    return this.#cards.find(givesEnergy) ?? this.#cards.find(card => card.power <= Data.room.curPower)
  }

  get #cards() {
    return this.#hand.itemArr.filter(card => Data.cardDataArr[card.getValue()])
  }
}
