import { Control } from '../../control/Control'
import { setRes } from '../../data/utils/pictures'
import { Component, type DisplayNode, doubleTap, Picture, pointer, type StageEvent, timers } from '../../engine'
import { BaseScene } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { isCovering, sceneLayer } from '../../framework/sceneLayer'
import { dismiss } from './dismiss'

/** Closes its owner when the player taps beside it. Of several popups, only the topmost closes. */
export class ClickStageRemove extends Component {
  /** The hint "tap beside it to close". It is centred, at a distance of its own height below its target. */
  readonly #hint = Object.assign(new Picture(), { mouseEnabled: false, anchorX: 0.5, anchorY: -1 })
  #afterwards?: () => void
  /** Whether any press closes the owner, even one on it. */
  #onPress = false
  /** The button that shows the owner. */
  #opener?: DisplayNode
  /** Set in the frame after the opening, so that the tap that opened a popup doesn't close it. */
  #armed = false
  /** Whether a press beside the owner still waits for its click. */
  #pending = false
  /** Whether taps are ignored because another popup lies above. A popup is never paused when it opens. */
  #paused = false

  /** Shows the hint below a part of the owner, or below the owner. */
  showTips(target?: DisplayNode): this {
    const { owner } = this
    const hint = this.#hint
    setRes(hint, 'common/tt_djkb.png')
    hint.x = owner.width / 2
    hint.y = target ? target.y + target.height : owner.height
    owner.add(hint)
    return this
  }

  /** Runs after the owner has been closed. */
  doSelf(callback: () => void): this {
    this.#afterwards = callback
    return this
  }

  /** A press on the opener, whose tap would only show the owner again, leaves it open. */
  mousedownAsClick(opener?: DisplayNode): this {
    this.#onPress = true
    this.#opener = opener
    return this
  }

  /** Lets other screens pause it with the event `STAGE_CLICK_PAUSE`. */
  pauseEvent(): this {
    eventUtils.on(EventName.STAGE_CLICK_PAUSE, this, this.#pause)
    return this
  }

  setPause(value: boolean) {
    this.#paused = value
  }

  override onEnable() {
    this.#paused = false
    this.#tellOfChange()
    timers.afterFrames(1, this, this.#arm)
    eventUtils.on(EventName.LAYER_NO_MORE_ELEMENT, this, this.#resume)
  }

  override onDisable() {
    this.#tellOfChange()
    eventUtils.off(EventName.LAYER_NO_MORE_ELEMENT, this, this.#resume)
    timers.clear(this, this.#arm)
    this.#armed = this.#pending = false
  }

  override onDestroy() {
    eventUtils.off(EventName.STAGE_CLICK_PAUSE, this, this.#pause)
    this.#hint.destroy()
  }

  override onMouseDown() {
    this.#pending = false
  }
  override onMouseUp() {
    this.#pending = false
  }
  override onClick() {
    this.#pending = false
  }

  // the owner's own hooks run first, so a press that ends on the owner is no longer pending at the click

  override onStageMouseDown(event?: StageEvent) {
    if (!this.#armed || (this.#opener && this.#opener === pointer.aim)) return
    // the press closes only the description of an item
    if (Control.etd?.e?.onDisplay) return
    if (event?.kept) {
      if (this.#onPress && !pointer.isKeptIn(this.owner)) this.#close()
      return
    }
    // a press on another popup is none beside this one, even if it closes that one; and what has paused this one may
    // have closed by itself, or never opened; and one that only puts the keyboard away keeps what was typed
    this.#pending = !this.#isCovered && !pointer.endedTyping
    if (this.#pending) this.#paused = false
    if (this.#onPress) this.#close()
  }
  override onStageClick() {
    if (this.#armed && this.#pending) this.#close()
  }

  /** Screens do so themselves. */
  #tellOfChange() {
    if (!(this.owner instanceof BaseScene)) doubleTap.changed()
  }

  #arm() {
    this.#armed = true
  }

  #pause() {
    this.#paused = true
  }

  #resume(layer?: string) {
    const { owner } = this
    if (!layer || (owner instanceof BaseScene && owner.params.layer === layer)) this.#paused = false
  }

  /** The owner's place among the layers; -1 if it lies inside something else, as a tooltip does. */
  get #place(): number {
    const { owner } = this
    return owner instanceof BaseScene ? sceneLayer.layers.findIndex(({ c }) => c === owner.parent) : -1
  }

  /** Whether another popup or a question lies above. The tutorial covers nothing: it lets some taps through. */
  get #isCovered(): boolean {
    const place = this.#place
    if (place < 0) return false
    const [own, ...above] = sceneLayer.layers.slice(place)
    return own.c.children.at(-1) !== this.owner || above.some(layer => layer.name !== 'guide' && isCovering(layer))
  }

  #close() {
    if (this.#paused || this.#isCovered) return
    const { owner } = this
    const place = this.#place
    const { layers } = sceneLayer
    if (place < 0) {
      owner.detach()
      this.#afterwards?.()
      return
    }
    dismiss(owner)
    this.#afterwards?.()
    // what lay below it can be closed again
    const next = layers.slice(1, place + 1).findLast(layer => layer.c.children.length)
    eventUtils.event(EventName.LAYER_NO_MORE_ELEMENT, next && [next.name])
  }
}
