/*
 * Opens a text bubble under a tapped node and takes it away after a delay. Instances share no
 * state, only an event: a tap first makes the enabled ones close, then opens its own.
 */
import { Component, type DisplayNode, type Label, timers } from '../../engine'
import { eventUtils } from '../../framework/events'
import { explainRoundRect } from '../../framework/utils/shapes'

const CLEAR = 'clear_glory_road_tips'
const SHOWN_MS = 1500
const BUBBLE = { width: 200, height: 45, color: '#000000', alpha: 0.8 }
const TEXT = { fontSize: 24, color: '#ffffff', align: 'center', valign: 'middle' } as const

/** Shows a bubble below its owner for a moment after a tap. Only one such bubble is open at a time. */
export class GloryRoadTipsScript extends Component {
  text = ''
  #bubble?: DisplayNode

  override onEnable() {
    eventUtils.on(CLEAR, this, this.#close)
  }

  override onDisable() {
    eventUtils.off(CLEAR, this, this.#close)
    this.#close()
  }

  override onClick() {
    const { owner } = this
    eventUtils.event(CLEAR)
    // Built on the first tap and reused, since closing only detaches it; that is why onDestroy has
    // to destroy it.
    this.#bubble ??= explainRoundRect(BUBBLE, '', TEXT)
    const label = this.#bubble.child('txt') as Label
    label.text = this.text
    this.#bubble.x = (owner.width - BUBBLE.width) / 2
    this.#bubble.y = owner.height
    owner.add(this.#bubble)
    timers.once(SHOWN_MS, this, this.#close)
  }

  override onDestroy() {
    this.#bubble?.destroy()
  }

  #close() {
    // A second tap closes first, so the old timer cannot cut the new showing short.
    timers.clear(this, this.#close)
    this.#bubble?.detach()
  }
}
