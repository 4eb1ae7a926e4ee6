import { Component, type DisplayNode, type StageEvent } from '../../engine'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { dismiss } from './dismiss'

/** Closes a panel as its close button would. */
export function close(panel: DisplayNode) {
  dismiss(panel)
  eventUtils.event(EventName.LAYER_NO_MORE_ELEMENT)
}

/** Makes its owner the button that closes a panel or a part of one. */
export class CloseScript extends Component {
  #container?: DisplayNode

  initClose(container: DisplayNode): this {
    this.#container = container
    return this
  }

  override onDestroy() {
    this.#container = undefined
  }

  override onClick(event?: StageEvent) {
    event?.stop()
    try {
      dismiss(this.#container)
    } catch {
      this.owner.detach()
    }
    eventUtils.event(EventName.LAYER_NO_MORE_ELEMENT)
  }
}
