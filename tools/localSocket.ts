import { EventEmitter } from 'node:events'
import type { Practice } from '../practice'
import type { Time } from '../practice/wire/connection'

type Heard = (event: { data: ArrayBuffer }) => void

/**
 * How long a message is on its way. Each takes a time of its own, so that an answer may come after the next tap, but none
 * overtakes another on the same line. A client that is open may get another `lag` at any time:
 *
 *     const client = await openClient({ lag: () => between(150, 1000, random) })
 *     client.line.lag = () => 0
 */
export interface Way {
  /** ms of the client's time for the next message, in either direction. */
  lag: () => number
  /** The same for the next file. */
  fileLag: () => number
}

/** Stands in for the browser's WebSocket, with the practice server of this process at the other end. */
export const localSocket = (practice: Practice, time: Time, way: Way) =>
  class LocalSocket {
    static readonly OPEN = 1
    static readonly CLOSED = 3
    readyState = 0
    binaryType = ''
    onopen?: (() => void) | null
    onmessage?: Heard | null
    onerror?: ((error: object) => void) | null
    onclose?: (() => void) | null

    /** When the latest message arrives at either end. */
    readonly #latest = { client: 0, server: 0 }

    readonly #server = Object.assign(new EventEmitter(), {
      send: (piece: Buffer) => this.#reach('client', () => this.onmessage?.({ data: new Uint8Array(piece).buffer })),
      terminate: () => {
        // what is still on its way to the server is lost
        this.#server.removeAllListeners('message')
        this.#reach('client', () => this.#end())
      },
    })

    constructor(address: string) {
      this.#reach('server', () => {
        if (this.readyState) return
        if (practice.connect(Number(new URL(address).port), this.#server)) {
          this.readyState = LocalSocket.OPEN
          this.onopen?.()
        } else {
          this.readyState = LocalSocket.CLOSED
          this.onerror?.({})
          this.onclose?.()
        }
      })
    }

    send(bytes: Uint8Array) {
      const copy = Buffer.from(bytes)
      this.#reach('server', () => this.#server.emit('message', copy))
    }

    close() {
      this.#reach('server', () => this.#end())
    }

    /** Does something when it has reached this end, unless the line has ended meanwhile. */
    #reach(end: 'client' | 'server', action: () => void) {
      const now = time.now()
      this.#latest[end] = Math.max(now + way.lag(), this.#latest[end])
      time.later(this.#latest[end] - now, () => this.readyState !== LocalSocket.CLOSED && action())
    }

    #end() {
      if (this.readyState === LocalSocket.CLOSED) return
      this.readyState = LocalSocket.CLOSED
      this.#server.emit('close')
      this.onclose?.()
    }
  }
