import { Component, type DisplayNode, type StageEvent, stage } from '../../engine'

/** A press that lasts this long is a drag. */
const TAP_MS = 200

/** A button that can be moved out of the way; a tap on it opens its panel or closes it. */
export class DragScript extends Component {
  panel!: DisplayNode
  /** Where the panel stands in the button's parent. */
  place: 'middle' | 'bottom' = 'middle'
  /** Where the button is held. */
  #grip?: { x: number; y: number }

  override onMouseDown() {
    this.#grip = this.owner.pointer()
  }

  override onUpdate() {
    if (!stage.pressed) this.#grip = undefined
    const { owner } = this
    if (!this.#grip || !owner.parent) return
    const pointer = owner.parent.pointer()
    owner.x = Math.max(0, Math.min(pointer.x - this.#grip.x, owner.parent.width - owner.width))
    owner.y = Math.max(0, Math.min(pointer.y - this.#grip.y, owner.parent.height - owner.height))
  }

  override onClick(event?: StageEvent) {
    event?.stop()
    const { panel, place, owner } = this
    if (stage.pressMs >= TAP_MS) return
    if (panel.parent) panel.detach()
    else if (owner.parent) {
      const free = owner.parent.height - panel.height
      panel.y = place === 'bottom' ? free : Math.floor(free / 2)
      owner.parent.add(panel)
    }
  }
}
