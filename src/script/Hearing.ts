import { Component } from '../engine'
import { eventUtils } from '../framework/events'

// biome-ignore lint/suspicious/noExplicitAny: every event has arguments of its own
type Handler = (...args: any[]) => void

/** Lets a view hear events while it is shown. */
export class Hearing extends Component {
  #events: [name: string, handler: Handler][] = []

  to(handlers: Record<string, Handler>) {
    this.#events = Object.entries(handlers)
  }

  override onEnable() {
    for (const [name, handler] of this.#events) eventUtils.on(name, this, handler)
  }

  override onDisable() {
    for (const [name, handler] of this.#events) eventUtils.off(name, this, handler)
  }
}
