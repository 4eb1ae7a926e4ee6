import { Control } from '../control/Control'
import { Data } from '../data/Data'
import { Component, type DisplayNode, timers, tweens } from '../engine'
import type { BaseScene } from '../framework/BaseScene'
import { EventName } from '../framework/EventName'
import { eventUtils } from '../framework/events'
import { sceneLayer } from '../framework/sceneLayer'

/** Ten frames. */
const SLIDE_MS = (1000 / 60) * 10

const PANELS = ['FightBag', 'FightSupply', 'FightStatisticalPanel']

/** A panel that slides up out of the lower edge of the screen onto the own hand; one of them at most. */
interface SidePanel extends BaseScene {
  /** What slides. */
  c: DisplayNode
}

/** Folds and unfolds the bag, the supplies and the statistics. */
export class SideFold extends Component {
  declare owner: SidePanel
  /** 1 unfolded, 0 folded. */
  state = 0

  override onAwake() {
    this.owner.mouseThrough = true
  }

  override onEnable() {
    this.#reset()
    eventUtils.on(EventName.GIVE_HAND_CARD, this, this.#makeRoom)
  }

  override onDisable() {
    eventUtils.off(EventName.GIVE_HAND_CARD, this, this.#makeRoom)
    this.#reset()
  }

  /** Folds the others, gets its content, and slides in. */
  unfold(fill: () => void, arrived?: () => void) {
    Control.clearLinked()
    this.owner.mouseEnabled = true
    fill()
    this.state = 1
    this.#rise(arrived)
  }

  /** False: it was folded already. */
  fold(): boolean {
    this.owner.mouseEnabled = false
    if (!this.state) return false
    this.state = 0
    this.#slide({ y: this.owner.height, alpha: 0 })
    return true
  }

  /** The hand grows with its first cards. */
  #makeRoom() {
    timers.atFrameEnd(this, this.#rise)
  }

  #rise(arrived?: () => void) {
    if (!this.state) return
    const hand = Data.temporary.fightScene?.getCardLayer().selfHand.fy ?? 0
    this.#slide({ y: -hand, alpha: 1 }, arrived)
  }

  #reset() {
    const { owner } = this
    owner.mouseEnabled = false
    this.state = 0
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
  PANELS.some(name => {
    const panel = sceneLayer.get<SidePanel>(name)
    if (!panel?.component(SideFold)?.state) return false
    const { x, y } = panel.c.pointer()
    return x >= 0 && y >= 0 && x <= panel.c.width && y <= panel.c.height
  })
