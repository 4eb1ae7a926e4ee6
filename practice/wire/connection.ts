import type { Script } from '../script'
import { write } from './bytes'
import { type ReplyId, type RequestId, replies, requests } from './catalogue'
import { type Frame, FrameReader, frameBytes } from './frames'
import type { Fields } from './records'

const ACKNOWLEDGE = 99
const HEARTBEAT = 998
const SIGNED_IN_ELSEWHERE = 88

export interface Request {
  id: RequestId
  fields: Fields
}

/** What a connection needs of a WebSocket. */
export interface Line {
  on(event: 'message', heard: (data: unknown) => void): unknown
  on(event: 'close' | 'error', heard: () => void): unknown
  send(piece: Buffer): void
  /** Cuts the line without a closing message. */
  terminate(): void
}

/** The server's clock: that of the computer, unless a test drives one by hand. */
export interface Time {
  /** Milliseconds since 1970. */
  now(): number
  /** Runs an action after a delay in milliseconds; the returned function cancels it. */
  later(delay: number, action: () => void): () => void
}

export const computerTime: Time = {
  now: Date.now,
  later(delay, action) {
    const timer = setTimeout(action, delay)
    return () => clearTimeout(timer)
  },
}

interface Listener {
  /** Called for each request in the order of sending, but not for repetitions. */
  request(request: Request): void
  heartbeat(): void
  /** Called when the client has broken the protocol. */
  fault(text: string): void
  closed(): void
}

/** One client's WebSocket: numbers what it sends, acknowledges what it receives. */
export class Connection {
  readonly #reader = new FrameReader()
  readonly #waiting = new Map<number, Frame>()
  #sentKey = 0
  #receivedKey = 0
  #batch: Buffer[] = []
  readonly #socket: Line
  readonly #script: Script
  readonly #listener: Listener
  readonly #time: Time

  constructor(socket: Line, script: Script, listener: Listener, time: Time) {
    this.#socket = socket
    this.#script = script
    this.#listener = listener
    this.#time = time
    socket.on('message', data => this.#receive(data as Buffer))
    socket.on('close', () => listener.closed())
    socket.on('error', () => socket.terminate())
  }

  /** Keys of the frames that the client has not acknowledged. */
  get unacknowledged() {
    return [...this.#waiting.keys()]
  }

  send(id: ReplyId, fields: Fields) {
    const payload = replies.encode(id, fields)
    // An acknowledgement and the message that ends an older sign-in are not numbered.
    const ordered = id !== ACKNOWLEDGE && id !== SIGNED_IN_ELSEWHERE
    const frame = { key: ordered ? ++this.#sentKey : 0, id, payload }
    if (ordered) this.#waiting.set(frame.key, frame)
    this.#post(frame)
  }

  /** Sends again what the client has not acknowledged. */
  resend() {
    for (const frame of this.#waiting.values()) this.#post(frame)
  }

  /** Cuts the line without a closing message. */
  drop() {
    this.#socket.terminate()
  }

  #receive(data: Buffer) {
    this.#try(() => {
      for (const frame of this.#reader.push(data)) this.#try(() => this.#take(frame))
    })
  }

  #try(action: () => void) {
    try {
      action()
    } catch (error) {
      this.#listener.fault((error as Error).message)
    }
  }

  #take({ key, id, payload }: Frame) {
    if (id === ACKNOWLEDGE) {
      this.#waiting.delete(requests.decode(id, payload).messageKey as number)
      return
    }
    const expected = this.#receivedKey + 1
    this.#receivedKey = Math.max(key, this.#receivedKey)
    if (key > expected) this.#listener.fault(`message ${id}: key ${key} where ${expected} was due`)
    const answers = !this.#script.silent
    if (id === HEARTBEAT) {
      if (!answers) return
      this.send(HEARTBEAT, { time: this.#time.now() })
      this.#listener.heartbeat()
      return
    }
    if (answers) this.#post({ key: 0, id: ACKNOWLEDGE, payload: write.int(key) })
    if (key >= expected) this.#listener.request({ id: id as RequestId, fields: requests.decode(id, payload) })
  }

  /** Frames posted at the same moment leave together, so that a test can cut them up or change their order. */
  #post(frame: Frame) {
    this.#batch.push(frameBytes(frame))
    if (this.#batch.length > 1) return
    this.#time.later(this.#script.delay, () => {
      const pieces = this.#script.shape(this.#batch)
      this.#batch = []
      for (const piece of pieces) this.#socket.send(piece)
    })
  }
}
