import { Control } from '../control/Control'
import { Data } from '../data/Data'
import { Component, type DisplayNode, stage, tweens } from '../engine'
import type { BaseScene } from '../framework/BaseScene'
import { sceneLayer } from '../framework/sceneLayer'

/** Ten frames. */
export const SLIDE_MS = (1000 / 60) * 10

const PANELS = ['FightBag', 'FightSupply', 'FightStatisticalPanel']

/** A panel that slides up out of the lower edge of the screen onto the own hand; one of them at most. */
interface SidePanel extends BaseScene {
  /** What slides. */
  c: DisplayNode
  /** What heroes wear can be put here. */
  takesWorn?: boolean
}

/** Folds and unfolds the bag, the supplies and the statistics. They give way to whatever is carried past them. */
export class SideFold extends Component {
  declare owner: SidePanel
  /** 1 unfolded, 0 folded. */
  state = 0
  #isAside = false
  /** How high the hand was on which it stands. */
  #foot = 0
  #arrived?: () => void

  override onAwake() {
    this.owner.mouseThrough = true
  }

  override onEnable() {
    this.#reset()
  }

  override onDisable() {
    this.#reset()
  }

  override onUpdate() {
    const isAside = this.state === 1 && this.#isInTheWay()
    const hasChanged = isAside !== this.#isAside
    this.#isAside = isAside
    if (hasChanged && isAside) this.#sink()
    else if (hasChanged || this.#foot !== (this.#hand?.fy ?? 0)) this.#rise()
  }

  /** Folds the others, gets its content, and slides in. */
  unfold(fill: () => void, arrived?: () => void) {
    Control.clearLinked()
    fill()
    this.state = 1
    this.#arrived = arrived
    this.#rise()
  }

  /** False: it was folded already. */
  fold(): boolean {
    if (!this.state) return false
    this.state = 0
    this.#sink()
    return true
  }

  isUnderFinger(): boolean {
    const { c } = this.owner
    const { x, y } = c.pointer()
    return this.state === 1 && x >= 0 && y >= 0 && x <= c.width && y <= c.height
  }

  /** The player holds a card, or looks at one, or carries something that is not for this panel. */
  #isInTheWay(): boolean {
    const { dragged, equipDragView, supplyDragView } = Data.temporary
    const hand = this.#hand
    if (hand?.someCardIsDrag() || hand?.blursView.parent) return true
    if (!supplyDragView && (!equipDragView || (dragged.wear && this.owner.takesWorn))) return false
    return this.#isAside || (stage.pressed && !this.isUnderFinger())
  }

  get #hand() {
    return Data.temporary.fightScene?.getCardLayer().selfHand
  }

  #rise() {
    if (!this.state || this.#isAside) return
    this.owner.mouseEnabled = true
    const hand = this.#hand?.fy ?? 0
    this.#foot = hand
    const done = () => {
      this.#arrived?.()
      this.#arrived = undefined
    }
    this.#slide({ y: -hand, alpha: 1 }, done)
    Data.temporary.fightScene?.makeRoom(hand + this.owner.c.height)
  }

  #sink() {
    this.owner.mouseEnabled = false
    this.#slide({ y: this.owner.height, alpha: 0 })
    Data.temporary.fightScene?.makeRoom()
  }

  #reset() {
    const { owner } = this
    owner.mouseEnabled = false
    this.state = 0
    this.#isAside = false
    tweens.clear(owner.c)
    Object.assign(owner.c, { y: owner.height, alpha: 0 })
  }

  #slide(to: { y: number; alpha: number }, done?: () => void) {
    tweens.clear(this.owner.c)
    tweens.to(this.owner.c, to, SLIDE_MS, { done })
  }
}

/** The finger is on an unfolded side panel, and not on what lies beneath it. */
export const isOnSidePanel = () =>
  PANELS.some(name => sceneLayer.get<SidePanel>(name)?.component(SideFold)?.isUnderFinger())
