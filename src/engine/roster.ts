import { report } from './errors'

/** Number of the latest member that has joined any roster. */
let joined = 0

/** The present moment, for an event that starts now: members that join later do not hear it. */
export const joinedSoFar = () => joined

/**
 * A list that may change while it is walked: what leaves before its turn is skipped, and what joins waits for the next
 * walk. An error ends the visit in which it happens, not the walk.
 */
export class Roster<T extends object> {
  /** Members in the order of joining, each with its number. */
  readonly #members = new Map<T, number>()

  add(item: T) {
    this.#members.set(item, ++joined)
  }

  remove(item: T) {
    this.#members.delete(item)
  }

  find(test: (item: T) => boolean): T | undefined {
    for (const item of this.#members.keys()) if (test(item)) return item
  }

  each(visit: (item: T) => void, last = joined) {
    if (!this.#members.size) return
    this.#members.forEach((number, item) => {
      if (number > last) return
      try {
        visit(item)
      } catch (error) {
        report(error)
      }
    })
  }

  clear() {
    this.#members.clear()
  }
}

/** Timelines, skeletons and gliding lists: what moves on by itself, after the tweens of a frame. */
export const players = new Roster<{ advance(now: number): void }>()
