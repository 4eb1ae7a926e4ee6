import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { Component, type DisplayNode, type Point, stage, tweens } from '../../engine'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { sound } from '../../framework/sound'
import { pointDistance } from '../geometry'
import type { Slot } from './fan'
import type { ItemCard } from './ItemCard'
import type { SelfHand } from './SelfHand'

/** Limits within which a press is a tap, which shows the card enlarged. */
const TAP = { ms: 200, radius: 2 }
/** Distance that the finger must move before the card follows it. */
const START = 10
/** Height above the hand from which on a card is played when it is let go. */
const PLAY_LINE = 25
const BACK_MS = 100

/** Event after which all cards lose their light: a card was pressed, or the enlarged one has closed. */
export const LOOK = 'click_item_look'

/** How far two points lie apart on either axis. */
const gap = (a: Point, b: Point) => Math.max(Math.abs(a.x - b.x), Math.abs(a.y - b.y))

/** In a wide window the finger also reaches the room beside the game, where no card can be seen. */
const isBesideGame = ({ x, y }: Point) => x < 0 || x >= stage.width || y < 0

interface Press extends Point {
  /** Whether the card was already shown enlarged before this press. */
  isSecond: boolean
}

interface Drag {
  /** Where the finger took the card, on the stage and on the card itself. */
  start: Point
  grip: Point
  hasMoved: boolean
}

/** Lets the finger look at a card in the hand, play it, or throw it into a corner. */
export class FightDrag extends Component {
  declare owner: ItemCard
  hand!: SelfHand
  /** Where the card rests. */
  slot!: Slot

  #press?: Press
  #drag?: Drag
  /** Whether the card has been taken, and is neither back in its place nor gone. */
  #isChosen = false
  /** Scale of the card in the fan. */
  #scale = 1

  isDrag() {
    return this.#drag !== undefined
  }

  getChoice() {
    return this.#isChosen
  }

  /** Remembers the present size, to which the card returns after a drag. */
  relocation() {
    this.#scale = this.owner.scaleX
  }

  /** Puts the card back in its place among the others. */
  resetIndex() {
    this.owner.parent?.setChildIndex(this.owner, this.slot.index)
  }

  playDrag() {
    this.owner.light.visible = true
    this.owner.dragAni.play()
  }

  stopDrag() {
    this.owner.light.visible = false
    this.owner.dragAni.stop(0)
  }

  /** Returns a card that may not be used to the fan. */
  reBack() {
    this.stopDrag()
    this.#drag = undefined
    this.#glideBack(() => this.#settle())
    eventUtils.event(EventName.FIGHT_CANCEL_CHOICE_CARD)
  }

  override onEnable() {
    this.relocation()
    eventUtils.on(LOOK, this, this.stopDrag)
  }

  override onDisable() {
    eventUtils.off(LOOK, this, this.stopDrag)
    // the card may leave the hand while it is held
    if (this.#drag) {
      this.hand.corners.hide()
      eventUtils.event(EventName.FIGHT_CANCEL_CHOICE_CARD)
    }
    this.#drag = undefined
    this.#isChosen = false
  }

  override onMouseDown() {
    if (Data.temporary.dragDisable) return
    const { hand, owner } = this
    const wasLit = owner.light.visible
    const isSecond = hand.details.remove() && wasLit
    hand.triggerScrollHand(false)
    Control.hideGuidePanel()
    eventUtils.event(LOOK)
    this.#press = { ...stage.pointer(), isSecond }
    this.#start()
  }

  override onUpdate() {
    if (!this.#drag) return
    // a node above the hand may have caught the release
    if (stage.pressed) this.#follow(this.#drag)
    else this.#release()
  }

  override onMouseUp() {
    const press = this.#press
    if (!press) return
    const isTap = stage.pressMs <= TAP.ms && gap(stage.pointer(), press) <= TAP.radius
    if (isTap) this.#look(press.isSecond)
    else this.#release()
  }

  override onStageMouseUp() {
    if (this.#drag) this.#release()
    this.#press = undefined
  }

  #start() {
    const { hand, owner } = this
    hand.clearRuleAni()
    if (hand.isPlay || hand.someCardIsDrag() || Data.temporary.isOutCarding || this.#isChosen) return
    Data.temporary.fightScene?.hidePlayGuide()
    Data.temporary.fightScene?.removeHeroInfoPanel()
    hand.corners.show()
    tweens.clear(owner)
    hand.dragView.add(owner)
    sound.playSound('takecard')
    owner.rotation = 0
    this.#isChosen = true
    this.#drag = { start: stage.pointer(), grip: owner.pointer(), hasMoved: false }
    this.playDrag()
    eventUtils.event(EventName.FIGHT_CHOICE_CARD, [owner.getValue()])
  }

  #follow(drag: Drag) {
    const { hand, owner } = this
    if (!drag.hasMoved) {
      if (gap(stage.pointer(), drag.start) < START) return
      drag.hasMoved = true
      hand.details.remove()
    }
    const finger = hand.dragView.pointer()
    owner.x = finger.x - drag.grip.x + owner.width / 2
    owner.y = finger.y - drag.grip.y + owner.height / 2
  }

  /** Shows a tapped card enlarged, and marks the heroes that it is for. A second tap puts it back. */
  #look(isSecond: boolean) {
    const { hand, owner } = this
    const id = owner.getValue()
    this.#drag = undefined
    this.#putBack()
    this.#glideBack()
    eventUtils.event(EventName.FIGHT_CANCEL_CHOICE_CARD)
    hand.corners.hide()
    this.#isChosen = false
    if (isSecond) {
      this.stopDrag()
      eventUtils.event(EventName.FIGHT_CHOICE_CARD)
      return
    }
    this.playDrag()
    eventUtils.event(EventName.FIGHT_CHOICE_CARD, [id])
    hand.details.show(id, true)
  }

  #release() {
    const { hand, owner } = this
    const isAway = this.#drag !== undefined && gap(stage.pointer(), this.#drag.start) >= START
    this.#drag = undefined
    this.#press = undefined
    this.stopDrag()
    this.#putBack()
    const id = owner.getValue()
    if (isBesideGame(stage.pointer())) this.#settle()
    else if (hand.view.pointer().y < hand.view.y - PLAY_LINE) eventUtils.event(EventName.START_MATCH_CARD, [id, owner])
    // the outer cards rest near the corners, so only a card that was moved is thrown away
    else if (isAway && this.#isInCorner()) eventUtils.event(EventName.START_DISCARD, [id, owner])
    else this.#settle()
    eventUtils.event(EventName.FIGHT_CANCEL_CHOICE_CARD)
    hand.details.remove()
    hand.corners.hide()
  }

  #isInCorner() {
    const { hand, owner } = this
    const isNear = (corner: DisplayNode, x: number) =>
      pointDistance(owner, { x, y: corner.y + corner.height }) < owner.width / 2 + corner.width
    const { discard_left, discard_right } = hand
    return isNear(discard_left, discard_left.x) || isNear(discard_right, discard_right.x + discard_right.width)
  }

  /** Puts the card among the others again, at the point where the finger has let it go. */
  #putBack() {
    this.hand.view.addAt(this.owner, this.slot.index)
    this.owner.rotation = this.slot.angle
  }

  #glideBack(done?: () => void) {
    const { x, y, angle } = this.slot
    tweens.clear(this.owner)
    const scale = this.#scale
    tweens.to(this.owner, { x, y, scaleX: scale, scaleY: scale, rotation: angle }, BACK_MS, { ease: 'expoOut', done })
  }

  #settle() {
    this.#isChosen = false
    this.resetIndex()
    eventUtils.event(EventName.REFRESH_HAND_CARD)
  }
}
