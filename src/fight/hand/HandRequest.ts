import { Data } from '../../data/Data'
import type { GuideStep } from '../../data/guideSteps'
import { type Id, ints, sameId } from '../../data/ids'
import { type Point, pool, tweens } from '../../engine'
import { game } from '../../framework/game'
import { sound } from '../../framework/sound'
import { clearScript } from '../../framework/utils/nodes'
import { UIUtils } from '../../script/UIUtils'
import { MELT_MS } from '../growth'
import { HighDelayTwinkle } from '../HighDelayTwinkle'
import { FightDrag } from './FightDrag'
import { ItemCard } from './ItemCard'
import type { SelfHand } from './SelfHand'

const PLAY = 1
const DISCARD = 2

const COPY = 'play_card_item'
const FADE_MS = 100
/** Scale to which a played card shrinks while it becomes a light. */
const SPARK = 0.1

/** Steps of the tutorial in which any card will do. */
const isFree = ({ scene = '', id = '', auto, mustbe }: GuideStep) =>
  auto || mustbe === 'outcard' || /PV[PE]_WAIT_NEXT/.test(scene) || id.includes('end')

/** Whether the player can't tell two cards apart: some that all heroes have agree in name and text. */
export function areAlike(one: Id, other: Id) {
  const [card, twin] = [one, other].map(id => Data.cardDataArr[id])
  return card !== undefined && card.name === twin?.name && card.baseDes === twin.baseDes
}
/** Whether the step wants this card or one just like it, or no particular one. */
const mayPlay = ({ necessary = '' }: GuideStep, id: Id) =>
  necessary === '' || String(necessary) === String(id) || areAlike(String(necessary), id)

/** Whether the step lets a card be thrown away at all, and whether it may be this one. */
const letsDiscard = ({ auto, mustbe = 'throwcard' }: GuideStep) => auto || mustbe === 'throwcard'
const mayDiscard = ({ necessary = '' }: GuideStep, id: Id) =>
  necessary === '' || [necessary].flat().some(card => sameId(card, id))

/** Asks the server to play a card or throw it away. A blinking copy lies where it was let go until the answer comes. */
export class HandRequest {
  /** Where the last card left the hand: energy that it brings flies from there. */
  outPoint?: Point
  /** The card of the hand that waits for the answer. */
  card?: ItemCard
  #copy?: ItemCard
  readonly #hand: SelfHand

  constructor(hand: SelfHand) {
    this.#hand = hand
  }

  play(id: Id, card: ItemCard) {
    // the view has lost its card, so the server is asked for the whole room
    if (!id || !sameId(id, card.getValue())) return game.server.send(4050)
    const step = this.#step
    if (step && !isFree(step)) this.#hand.thinkAni.play()
    if (Data.user.isGuide) this.#hand.stopGuide()
    if (step && !mayPlay(step, id)) return this.#refuse(card)
    if (Data.user.isGuide) {
      Data.temporary.dragDisable = true
      this.#hand.tutorial.cover()
    }
    this.#send(PLAY, id, card)
  }

  discard(id: Id, card: ItemCard) {
    const step = this.#step
    if (step && !letsDiscard(step)) return this.#refuse(card)
    if (!id || !sameId(id, card.getValue()) || !this.#hand.corners.isOpen) return this.#back(card)
    if (step && !mayDiscard(step, id)) return this.#refuse(card)
    if (Data.user.isGuide) Data.temporary.dragDisable = true
    this.#send(DISCARD, id, card)
  }

  /** Takes the answer to a play. A refusal, be it of a play or of a discard, comes here with 0 in place of a card. */
  played(id: Id) {
    if (Number(id) < 1) return this.#refused()
    Data.room.selfOutCardMemeryArr.push(Number(id))
    if (this.#dropEarlier(id)) return
    this.#hand.stopGuide()
    const keywords = ints(Data.cardDataArr[id]?.cardKeyWord ?? '')
    if (keywords.some(keyword => keyword > 2)) sound.playSound('getgreen')
    if (keywords.some(keyword => keyword <= 2)) sound.playSound('usecard')
    if (this.#copy) this.#hand.melt(this.#copy)
    this.#confirmed(id, { scaleX: SPARK, scaleY: SPARK }, MELT_MS)
  }

  discarded(id: Id) {
    if (Number(id) < 1) return this.#refused()
    if (this.#dropEarlier(id)) return
    sound.playSound('drop')
    if (this.#copy) this.#hand.burn(this.#copy)
    this.#confirmed(id, { alpha: 0 }, FADE_MS)
  }

  /** Forgets the card that waits for an answer, because it is no longer in the hand. */
  forget() {
    this.card = undefined
  }

  /** Ends the wait for an answer. */
  clear() {
    UIUtils.clearHighDelayMask()
    const copy = this.#copy
    this.#copy = undefined
    if (copy) dropCopy(copy)
  }

  get #step() {
    return Data.user.isGuide ? Data.guide.data : undefined
  }

  #send(type: number, id: Id, card: ItemCard) {
    this.card = card
    card.visible = false
    this.#copy = this.#makeCopy(id, card)
    this.outPoint = { x: card.x, y: card.y }
    Data.temporary.outPoint = this.#hand.toStage(this.outPoint)
    card.outing = this.#copy.outing = true
    game.server.send(4003, type, String(id))
    UIUtils.showHighDelayMask()
    this.#copy.attach(HighDelayTwinkle)
  }

  #makeCopy(id: Id, { x, y }: ItemCard) {
    const copy = this.#hand.add(pool.take(COPY, () => new ItemCard()))
    Object.assign(copy, { change: true, cvl: true, x, y, pivotX: copy.width / 2, pivotY: copy.height / 2 })
    copy.data(id)
    return copy
  }

  /**
   * Takes a card out of the hand that was used before the hand was dealt anew, if another one waits for its answer by now.
   * Gives whether that was so.
   */
  #dropEarlier(id: Id): boolean {
    if (!this.card || sameId(this.card.getValue(), id)) return false
    const earlier = this.#hand.itemArr.find(card => sameId(card.getValue(), id))
    if (!earlier) return false
    this.#hand.fan.remove(earlier)
    this.#hand.layout()
    return true
  }

  #refuse(card: ItemCard) {
    this.#back(card)
    this.#hand.thinkAni.play()
  }

  #refused() {
    const card = this.card
    this.card = undefined
    this.clear()
    if (card) this.#back(card)
    this.#hand.hints.restart()
  }

  #back(card: ItemCard) {
    card.outing = false
    card.visible = true
    card.component(FightDrag)?.reBack()
  }

  /** Removes the card from the hand, and its copy with an animation towards `end`. */
  #confirmed(id: Id, end: Partial<Record<'alpha' | 'scaleX' | 'scaleY', number>>, ms: number) {
    const card = this.card ?? this.#hand.itemArr.find(other => sameId(other.getValue(), id))
    this.card = undefined
    if (card) this.#hand.fan.remove(card)
    const copy = this.#copy
    if (copy) {
      // the next card may need a copy before this one is gone
      this.#copy = undefined
      clearScript(copy, HighDelayTwinkle)
      copy.alpha = 1
      tweens.to(copy, end, ms, { ease: 'quartIn', done: () => dropCopy(copy) })
    }
    this.clear()
    this.#hand.layout()
  }
}

function dropCopy(copy: ItemCard) {
  copy.detach()
  Object.assign(copy, { alpha: 1, scaleX: 1, scaleY: 1 })
  pool.give(COPY, copy)
}
