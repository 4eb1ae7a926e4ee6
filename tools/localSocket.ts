import { EventEmitter } from 'node:events'
import type { Practice } from '../practice'
import type { Time } from '../practice/wire/connection'

type Heard = (event: { data: ArrayBuffer }) => void

/** Stands in for the browser's WebSocket, with the practice server of this process at the other end. */
export const localSocket = (practice: Practice, later: Time['later']) =>
  class LocalSocket {
    static readonly OPEN = 1
    static readonly CLOSED = 3
    readyState = 0
    binaryType = ''
    onopen?: (() => void) | null
    onmessage?: Heard | null
    onerror?: ((error: object) => void) | null
    onclose?: (() => void) | null

    readonly #server = Object.assign(new EventEmitter(), {
      send: (piece: Buffer) => this.#soon(() => this.onmessage?.({ data: new Uint8Array(piece).buffer })),
      terminate: () => this.#soon(() => this.#end()),
    })

    constructor(address: string) {
      later(0, () => {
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
      this.#soon(() => this.#server.emit('message', copy))
    }

    close() {
      later(0, () => this.#end())
    }

    /** Does something a moment later, unless the line has ended meanwhile. */
    #soon(action: () => void) {
      later(0, () => this.readyState === LocalSocket.OPEN && action())
    }

    #end() {
      if (this.readyState === LocalSocket.CLOSED) return
      this.readyState = LocalSocket.CLOSED
      this.#server.emit('close')
      this.onclose?.()
    }
  }
