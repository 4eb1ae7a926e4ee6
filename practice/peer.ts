/*
 * Connects to a server on the local machine over a WebSocket and exchanges framed messages with
 * it. Outgoing requests are encoded, numbered and framed; incoming data is split into frames,
 * decoded and appended to one growing list. Callers wait through conditions that are tested again
 * after new data and on close.
 */
import { WebSocket } from 'ws'
import type { Replies, Requests } from './messages'
import { type ReplyId, type RequestId, replies, requests } from './wire/catalogue'
import { FrameReader, frameBytes } from './wire/frames'
import type { Fields } from './wire/records'

/** A client without a game: sends requests and keeps what it receives. */
export class Peer {
  /** Everything received, acknowledgements included. */
  readonly messages: { id: number; key: number; fields: Fields }[] = []
  /** Whether it acknowledges what it receives. */
  acknowledges = true
  closed = false

  readonly #frames = new FrameReader()
  /**
   * Key of the last request: the first one sent gets 1, as 0 is kept for acknowledgements.
   */
  #key = 0
  #listeners = new Set<() => void>()

  private constructor(readonly socket: WebSocket) {
    socket.on('message', data => this.#receive(data as Buffer))
    socket.on('close', () => {
      this.closed = true
      this.#notify()
    })
  }

  static async connect(port: number) {
    const socket = new WebSocket(`ws://127.0.0.1:${port}/socket`)
    const peer = new Peer(socket)
    await new Promise((resolve, reject) => {
      socket.on('open', resolve)
      socket.on('error', reject)
    })
    return peer
  }

  send<Id extends RequestId>(id: Id, fields: Requests[Id]) {
    this.sendRaw(id, requests.encode(id, fields))
  }

  /**
   * Takes any id and ready-made bytes, bypassing the catalogue's encoding.
   */
  sendRaw(id: number, payload: Buffer) {
    this.#post(++this.#key, id, payload)
  }

  /**
   * Leaves a gap in the numbering: after key 3, skipping 2 gives the next request key 6.
   */
  skipKeys(count: number) {
    this.#key += count
  }

  /** Sends a request and gives the next message of the same id. */
  ask<Id extends RequestId & ReplyId>(id: Id, fields: Requests[Id]) {
    // Taken before sending, so that an earlier message with this id can't pass for the reply.
    const from = this.messages.length
    this.send(id, fields)
    return this.next(id, from)
  }

  /** The first message of this id from a place in `messages` on; waits until there is one. */
  async next<Id extends ReplyId>(id: Id, from = 0): Promise<Replies[Id]> {
    const found = () => this.messages.slice(from).find(message => message.id === id)
    await this.until(() => found() !== undefined)
    return found()?.fields as Replies[Id]
  }

  /**
   * Rejects if the line closes while the condition is still false; a condition already met
   * resolves even then.
   */
  until(condition: () => boolean) {
    return new Promise<void>((resolve, reject) => {
      const check = () => {
        if (condition()) resolve()
        else if (this.closed) reject(new Error('the line is closed'))
        else return
        this.#listeners.delete(check)
      }
      // Added before the first check, so that a check that settles at once also removes itself.
      this.#listeners.add(check)
      check()
    })
  }

  close() {
    this.socket.close()
  }

  #post(key: number, id: number, payload: Buffer) {
    this.socket.send(frameBytes({ key, id, payload }))
  }

  #receive(data: Buffer) {
    for (const { key, id, payload } of this.#frames.push(data)) {
      this.messages.push({ id, key, fields: replies.decode(id, payload) })
      if (key && this.acknowledges) this.#post(0, 99, requests.encode(99, { messageKey: key }))
    }
    this.#notify()
  }

  #notify() {
    // The copy keeps this pass unaffected by listeners that come or go meanwhile.
    for (const listener of [...this.#listeners]) listener()
  }
}
