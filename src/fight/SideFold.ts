import { Control } from '../control/Control'
import { Data } from '../data/Data'
import { Component, type DisplayNode, stage, tweens } from '../engine'
import type { BaseScene } from '../framework/BaseScene'
import { sceneLayer } from '../framework/sceneLayer'

/** Ten frames. */
export const SLIDE_MS = (1000 / 60) * 10

const PANELS = ['FightBag', 'FightSupply', 'FightStatisticalPanel']

/** A panel that slides up from the lower edge of the screen onto the player's hand. Only one is open at a time. */
interface SidePanel extends BaseScene {
  /** The part that slides. */
  c: DisplayNode
  /** Whether items that heroes wear can be dropped here. */
  takesWorn?: boolean
}

/** Folds and unfolds the bag, the supplies and the statistics. They move aside when something is dragged past them. */
export class SideFold extends Component {
  declare owner: SidePanel
  /** 1 unfolded, 0 folded. */
  state = 0
  #isAside = false
  /** Height of the hand when the panel was last placed on it. */
  #handHeight = 0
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
    else if (hasChanged || this.#handHeight !== (this.#hand?.fy ?? 0)) this.#rise()
  }

  /** Closes the other panels, fills this one and slides it in; `arrived` is called once it stands. */
  unfold(fill: () => void, arrived?: () => void) {
    Control.clearLinked()
    fill()
    this.state = 1
    this.#arrived = arrived
    this.#rise()
  }

  /** Returns false if it was folded already. */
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

  /** The player holds a card, looks at one, or drags something that cannot be dropped on this panel. */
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
    this.#handHeight = hand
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

/** Whether the finger is on an unfolded side panel, rather than on what lies beneath it. */
export const isOnSidePanel = () =>
  PANELS.some(name => sceneLayer.get<SidePanel>(name)?.component(SideFold)?.isUnderFinger())
