/*
 * Keeps a list of event handlers and registers them with this component as caller on enabling,
 * removing the same ones on disabling, so `to` belongs before the first enable.
 */
import { Component } from '../engine'
import { eventUtils, type Heard } from '../framework/events'

/** Lets a view hear events while it is shown. */
export class Hearing extends Component {
  #events: [name: string, handler: Heard<string>][] = []

  to<Name extends string>(handlers: { [Event in Name]: Heard<Event> }) {
    this.#events = Object.entries(handlers)
  }

  override onEnable() {
    for (const [name, handler] of this.#events) eventUtils.on(name, this, handler)
  }

  override onDisable() {
    for (const [name, handler] of this.#events) eventUtils.off(name, this, handler)
  }
}
