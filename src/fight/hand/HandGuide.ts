import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { type Id, sameId } from '../../data/ids'
import { type DisplayNode, type Point, Sprite, timers, tweens } from '../../engine'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { HandAni } from '../../script/HandAni'
import { FightDrag } from './FightDrag'
import type { ItemCard } from './ItemCard'
import type { SelfHand } from './SelfHand'

const HOP_MS = 500
const SWIPE_MS = 800

const FRAME = { color: '#f15e5e', width: 5 }

type Cards = Id | Id[]

const isOf = (card: ItemCard, cards?: Cards) =>
  cards === undefined || [cards].flat().some(id => sameId(id, card.getValue()))

/** What the tutorial shows in the hand: lights, a finger and covers. */
export class HandGuide {
  /** Whether the finger shows that a card should be thrown away. */
  isRuleAni = false
  readonly #finger = new HandAni()
  /** Lies over the whole hand, so that nothing in it can be touched. */
  readonly #cover: Sprite
  /** Darkens everything below the enlarged card. */
  readonly #dim: Sprite
  #frame?: Sprite
  /** The card to which the finger hops next. */
  #next = 0
  readonly #hand: SelfHand

  constructor(hand: SelfHand, width: number, height: number) {
    this.#hand = hand
    this.#cover = makeCover(hand.width, hand.height, 0)
    this.#dim = makeCover((width * 2) / hand.scaleX, (height * 2) / hand.scaleY, 0.7)
  }

  // Lights

  /** Lights up the given cards, or all if none are given. */
  light(isOn: boolean, cards?: Cards) {
    for (const card of this.#hand.itemArr) {
      const drag = card.component(FightDrag)
      if (isOn && isOf(card, cards)) drag?.playDrag()
      else drag?.stopDrag()
    }
  }

  /** Points at the cost of the given cards, or of all if none are given. */
  lightCost(isOn: boolean, cards?: Cards) {
    for (const card of this.#hand.itemArr) {
      if (isOn && isOf(card, cards)) card.playPowerAni()
      else card.stopPowerAni()
    }
  }

  /** Raises the number of refills above the rest, at the same place of the screen, and lets it glow. */
  liftRefills(isOn: boolean) {
    const { c_exp, sub_c, subAni } = this.#hand
    const group = isOn ? this.#hand : c_exp
    const place = sub_c.parent?.toStage({ x: sub_c.x, y: sub_c.y })
    Object.assign(group.add(sub_c), place && group.toLocal(place))
    if (isOn) subAni.play(0, true)
    else subAni.stop(0)
  }

  /** Frames the text of a card. */
  frameText(isOn: boolean, card?: ItemCard) {
    this.#frame?.destroy()
    this.#frame = undefined
    const text: DisplayNode | undefined = card?.card.tag.htmlText
    if (!isOn || !text) return
    const { width, height } = text
    const corners = [0, 0, width, 0, width, height, 0, height, 0, 0]
    this.#frame = this.#hand.add(new Sprite())
    this.#frame.mouseEnabled = false
    this.#frame.draw.line(corners, FRAME.width, FRAME.color)
    Object.assign(this.#frame, this.#hand.toLocal(text.toStage({ x: 0, y: 0 })))
  }

  // The finger

  /** Lets the finger hop from card to card. If a single card has to be played, the scene shows how that is done. */
  point(cards?: Cards, isAnimated = false) {
    this.#hand.add(this.#finger)
    this.#next = 0
    this.#hop(cards, isAnimated)
  }

  /** Shows how a card is thrown into the corners. Of several cards the middle one is taken. */
  pointThrow(cards: Cards = [], isAnimated = false) {
    const list = [cards].flat()
    const card = this.#hand.itemArr.find(other => sameId(other.getValue(), list[Math.floor(list.length / 2)]))
    this.#hand.add(this.#finger)
    if (card) {
      if (!isAnimated) this.#finger.stop()
      this.#swipe(card)
    }
    this.#hand.corners.lift(true)
  }

  stopPointing() {
    timers.clear(this, this.#hop)
    timers.clear(this, this.#swipe)
    tweens.clear(this.#finger)
    this.#finger.detach()
    this.isRuleAni = false
  }

  /** Shows that a card should be thrown away, because none can be paid for. */
  showRule() {
    const hand = this.#hand
    if (this.isRuleAni) return
    this.stopPointing()
    this.isRuleAni = true
    hand.add(this.#finger)
    this.#finger.stop()
    this.#swipe({ x: hand.width / 2, y: hand.height / 2 })
    hand.stopGuide()
    hand.corners.lift(true)
  }

  clearRule() {
    Control.hideCommonGuidePanel()
    this.stopPointing()
    this.#hand.stopGuide()
    this.#hand.corners.lift(false)
  }

  #hop(cards?: Cards, isAnimated = false) {
    const hand = this.#hand
    const mustbe = Data.guide.data?.mustbe
    let target: ItemCard | undefined = hand.itemArr[this.#next]
    if (Array.isArray(cards)) {
      target = hand.getItem(cards[this.#next])
      this.#goOn(cards.length, cards)
    } else if (cards === undefined) this.#goOn(hand.itemArr.length)
    else target = hand.itemArr.find(card => sameId(card.getValue(), cards)) ?? target
    if (!target) return

    const id = target.getValue()
    const isWanted = cards !== undefined && sameId(String(cards), id)
    if (isWanted && mustbe === 'outcard') return this.#showPlay(target)
    Object.assign(this.#finger, this.#over(target))
    if (!isAnimated) this.#finger.stop()
    this.light(true, id)
    eventUtils.event(EventName.FIGHT_CHOICE_CARD, [id])
    if (isWanted && mustbe === 'throwcard') this.#swipe(target)
  }

  #goOn(count: number, cards?: Cards) {
    this.#next = (this.#next + 1) % Math.max(1, count)
    timers.once(HOP_MS, this, this.#hop, { args: [cards] })
  }

  /** Lets the scene show how the card is played. */
  #showPlay(card: ItemCard) {
    const fight = Data.temporary.fightScene
    this.stopPointing()
    if (fight && !this.#hand.someCardIsDrag())
      fight.showPlayGuide(fight.toLocal(this.#hand.toStage({ x: card.x, y: card.y })).x)
  }

  /** Moves the finger from a point to one corner, then from the same point to the other, over and over. */
  #swipe(from: Point, isLeft = true) {
    const { discard_left, discard_right } = this.#hand
    const { x, y, width, height } = isLeft ? discard_left : discard_right
    const finger = this.#hand.add(this.#finger)
    finger.stop()
    tweens.clear(finger)
    Object.assign(finger, this.#over(from))
    const next = () => {
      finger.detach()
      timers.once(HOP_MS, this, this.#swipe, { args: [{ x: from.x, y: from.y }, !isLeft] })
    }
    tweens.to(finger, this.#over({ x: x + width / 2, y: y + height / 2 }), SWIPE_MS, { done: next })
  }

  /** Where the finger's middle lies on a point. Its tip is higher, on the part of a card that the tray leaves free. */
  #over({ x, y }: Point): Point {
    return { x: x - this.#finger.width / 2, y: y - this.#finger.height / 2 }
  }

  // Covers

  /** Dims all but the enlarged card. */
  dim() {
    const hand = this.#hand
    this.#dim.detach()
    const dim = hand.addAt(this.#dim, hand.childIndex(hand.blursView))
    dim.x = (hand.width - dim.width) / 2
    dim.y = hand.height - dim.height
  }

  clearDim() {
    this.#dim.detach()
  }

  cover() {
    this.#hand.add(this.#cover)
  }

  clearCover() {
    this.#cover.detach()
  }

  destroy() {
    this.stopPointing()
    for (const node of [this.#finger, this.#cover, this.#dim]) node.destroy()
  }
}

/** Makes a black cover that takes every press. With an `alpha` of 0 it cannot be seen. */
function makeCover(width: number, height: number, alpha: number): Sprite {
  const cover = Object.assign(new Sprite(), { width, height, alpha })
  cover.draw.rect(0, 0, width, height, { color: '#000000' })
  return cover
}
