import type { EventArgs } from './EventArgs'

/** What an event carries. An event that is only known at run time may carry anything. */
export type Carried<Name extends string> = string extends Name
  ? // biome-ignore lint/suspicious/noExplicitAny: nothing is known of it
    any[]
  : Name extends keyof EventArgs
    ? EventArgs[Name]
    : []

/** A handler of an event. It may take fewer arguments than the event carries. */
export type Heard<Name extends string> = (...args: Carried<Name>) => unknown

/** Arguments with which an event is raised. They may be left out only if the event can do without them. */
type Given<Name extends string> = [] extends Carried<Name> ? [args?: Carried<Name>] : [args: Carried<Name>]

/** One subscription: the handler is called on its caller; lower depths come first. */
interface Subscription {
  caller: unknown
  func: Handler
  depth: number
}

// biome-ignore lint/suspicious/noExplicitAny: every event has arguments of its own
type Handler = (...args: any[]) => unknown

const DEFAULT_DEPTH = 100

/** The subscriptions of each event, by falling depth and then by age; an event goes through them from the end. */
const subscriptions = new Map<string, Subscription[]>()

const find = (list: Subscription[], caller: unknown, func: Handler) =>
  list.findIndex(entry => entry.caller === caller && entry.func === func)

/**
 * The event bus: the one way in which parts of the client learn of changes. Handlers run inside the call that raises
 * the event; at equal depth the latest subscriber runs first.
 */
const bus = {
  /** A pair of caller and handler is subscribed once per event; subscribing it again only changes its depth. */
  on<Name extends string>(type: Name, caller: unknown, func: Heard<Name>, depth = DEFAULT_DEPTH) {
    if (!func) throw new Error('事件回调callback null')
    if (!type) throw new Error('给我把事件type天上')
    const list = subscriptions.get(type) ?? []
    subscriptions.set(type, list)
    const rank = depth >= 0 ? depth : DEFAULT_DEPTH
    const known = list[find(list, caller, func)]
    if (known) {
      known.depth = rank
      list.sort((a, b) => b.depth - a.depth)
      return
    }
    // nearly all have the same depth: the place is at the end or close to it
    let place = list.length
    while (place && list[place - 1].depth < rank) place--
    list.splice(place, 0, { caller, func, depth: rank })
  },

  off<Name extends string>(type: Name, caller: unknown, func: Heard<Name>) {
    const list = subscriptions.get(type)
    const index = list ? find(list, caller, func) : -1
    if (index >= 0) list?.splice(index, 1)
  },

  /**
   * Raises an event. A handler removed before its turn is not called, and one added meanwhile waits for the next event.
   * False: the event has no handler.
   */
  event<Name extends string>(type: Name, ...[args]: Given<Name>): boolean {
    const list = subscriptions.get(type)
    if (!list?.length) return false
    for (const entry of list.slice().reverse()) {
      if (list.includes(entry)) entry.func.apply(entry.caller, args ?? [])
    }
    return true
  },

  /** Place of a subscription in the order of its event, or -1. */
  getIndex: (type: string, caller: unknown, func: Handler) => find(subscriptions.get(type) ?? [], caller, func),

  /** Forgets every subscription: a fresh start between tests. */
  clear() {
    subscriptions.clear()
  },
}

/** Each operation has two names. */
export const eventUtils = Object.assign(bus, {
  addEvent: bus.on,
  removeEvent: bus.off,
  dispatchEvent: bus.event,
})
