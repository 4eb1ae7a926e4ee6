import type { Replies } from './messages'
import type { ReplyId, RequestId } from './wire/catalogue'
import type { Fields } from './wire/records'

/** Makes WebSocket messages of the frames that leave together. */
type Shape = (frames: readonly Buffer[]) => Buffer[]

/** Ways to deliver frames. A well-built client copes with all of them but `wrongHead`, which it must refuse. */
export const shapes = {
  joined: frames => [Buffer.concat(frames)],
  repeated: frames => frames.flatMap(frame => [frame, frame]),
  reversed: frames => frames.toReversed(),
  wrongHead: frames => frames.map(frame => Buffer.concat([Buffer.of(0xff), frame.subarray(1)])),
} satisfies Record<string, Shape>

/** Cuts the stream of frames into pieces of these lengths and the rest. */
export const cut =
  (...lengths: readonly number[]): Shape =>
  frames => {
    const pieces: Buffer[] = []
    let rest = Buffer.concat(frames)
    for (const length of lengths) {
      pieces.push(rest.subarray(0, length))
      rest = rest.subarray(length)
    }
    return [...pieces, rest].filter(piece => piece.length)
  }

/** Faults and answers that a test can order from the server. */
export class Script {
  /** Number of connections to refuse before the next one is accepted. */
  refuse = 0
  /** Connections stay open, but nothing is acknowledged or answered. */
  silent = false
  /** Delay of everything that is sent, in milliseconds. */
  delay = 0
  /** Drops the line once, when this request has been carried out and before it is answered. */
  dropAt: RequestId | undefined
  /** Drops the line once, at the request of this number, counted from the start: before it is carried out, or after. */
  cutAt: { number: number; isDone: boolean } | undefined

  readonly #answers = new Map<number, Fields>()
  #nextShape: Shape | undefined

  /** Answers the next request of this id with these fields; the account stays as it is. */
  answer<Id extends ReplyId & RequestId>(id: Id, fields: Replies[Id]) {
    this.#answers.set(id, fields)
  }

  /** Gives the next frames that leave together another shape. */
  shapeNext(shape: Shape) {
    this.#nextShape = shape
  }

  takeAnswer(id: number) {
    const fields = this.#answers.get(id)
    this.#answers.delete(id)
    return fields
  }

  takeRefusal() {
    if (this.refuse < 1) return false
    this.refuse--
    return true
  }

  takeDrop(id: RequestId) {
    if (this.dropAt !== id) return false
    this.dropAt = undefined
    return true
  }

  takeCut(number: number, isDone: boolean) {
    if (this.cutAt?.number !== number || this.cutAt.isDone !== isDone) return false
    this.cutAt = undefined
    return true
  }

  shape(frames: readonly Buffer[]) {
    const shape = this.#nextShape
    this.#nextShape = undefined
    return shape ? shape(frames) : [...frames]
  }
}
