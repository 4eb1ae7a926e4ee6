import { Roster } from './roster'

// biome-ignore lint/suspicious/noExplicitAny: every event has arguments of its own
export type Handler = (...args: any[]) => unknown

interface Subscription {
  handler: Handler
  owner: unknown
}

export class Emitter {
  #events?: Map<string, Roster<Subscription>>

  /** A handler is added only once for the same event and owner. */
  on(event: string, handler: Handler, owner?: unknown): this {
    this.#events ??= new Map()
    const list = this.#events.get(event) ?? new Roster()
    this.#events.set(event, list)
    if (!list.find(entry => entry.handler === handler && entry.owner === owner)) list.add({ handler, owner })
    return this
  }

  off(event: string, handler: Handler, owner?: unknown): this {
    const list = this.#events?.get(event)
    const entry = list?.find(entry => entry.handler === handler && entry.owner === owner)
    if (entry) list?.remove(entry)
    return this
  }

  emit(event: string, ...args: unknown[]) {
    this.#events?.get(event)?.each(({ handler, owner }) => handler.apply(owner, args))
  }

  /** Emits an event that began at `moment`, a value of `joinedSoFar`: handlers added later do not hear it. */
  emitSince(moment: number, event: string, argument: unknown) {
    this.#events?.get(event)?.each(({ handler, owner }) => handler.call(owner, argument), moment)
  }

  hears(event: string) {
    return !!this.#events?.get(event)?.find(() => true)
  }

  /** Drops every handler. Those that a running event has not reached yet do not hear it any more. */
  offAll() {
    for (const list of this.#events?.values() ?? []) list.clear()
    this.#events = undefined
  }
}
