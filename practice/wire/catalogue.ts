/*
 * Turns the fields of a message into bytes and back, by the layout that the JSON catalogue gives
 * for its id. There is one `Book` for each direction: a connection encodes with `replies` and
 * decodes with `requests`.
 */
import type { Replies, Requests } from '../messages'
import catalogue from '../messages.json'
import { type Item, parse } from './notation'
import { decode, encode, type Fields } from './records'

export type RequestId = keyof Requests
export type ReplyId = keyof Replies

/** All messages of one direction; each notation is read when its message is first used. */
class Book {
  readonly #items = new Map<number, Item[]>()
  readonly #entries: Record<string, { fields: string }>

  constructor(entries: Record<string, { fields: string }>) {
    this.#entries = entries
  }

  get ids() {
    return Object.keys(this.#entries).map(Number)
  }

  layout(id: number) {
    let items = this.#items.get(id)
    if (!items) {
      const entry = this.#entries[id]
      if (!entry) throw new RangeError(`there is no message ${id}`)
      items = parse(entry.fields)
      // Stored only after parsing has succeeded, so a notation that fails is parsed again, and
      // fails again, at the next use.
      this.#items.set(id, items)
    }
    return items
  }

  encode(id: number, fields: Fields) {
    try {
      return encode(this.layout(id), fields)
    } catch (error) {
      throw new TypeError(`message ${id}: ${(error as Error).message}`)
    }
  }

  decode(id: number, payload: Buffer) {
    // The layout is looked up inside the `try`, so an unknown id is also reported with the
    // message's number in front.
    try {
      return decode(this.layout(id), payload)
    } catch (error) {
      throw new RangeError(`message ${id}: ${(error as Error).message}`)
    }
  }
}

/** What the client sends. */
export const requests = new Book(catalogue.toServer)

/** What the server sends. */
export const replies = new Book(catalogue.toClient)
