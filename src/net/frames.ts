import { ByteReader } from './GameByte'

/** First field of every frame, in both directions. */
const HEAD = 10242048

/** Head and length stand before the part that the length counts; key and id are the first 8 bytes of that part. */
const PREFIX = 8

export interface Frame {
  /** The sender's own count of its messages, from 1; 0 for the client's acknowledgements. */
  key: number
  id: number
  payload: Uint8Array
}

export function frameBytes({ key, id, payload }: Frame): Uint8Array<ArrayBuffer> {
  const bytes = new Uint8Array(2 * PREFIX + payload.length)
  const header = new DataView(bytes.buffer)
  for (const [index, field] of [HEAD, PREFIX + payload.length, key, id].entries()) header.setInt32(4 * index, field)
  bytes.set(payload, 2 * PREFIX)
  return bytes
}

/** The bytes of a connection, cut into frames wherever the network has split them. */
export class FrameStream {
  #bytes = new Uint8Array()
  #start = 0
  #end = 0
  readonly #fields = new ByteReader()

  push(piece: Uint8Array<ArrayBuffer>) {
    const rest = this.#bytes.subarray(this.#start, this.#end)
    if (!rest.length) {
      this.#bytes = piece
      this.#start = this.#end = 0
    } else if (this.#end + piece.length > this.#bytes.length) {
      // twice the need, so that a long frame in many pieces is not copied for each of them
      this.#bytes = new Uint8Array(2 * (rest.length + piece.length))
      this.#bytes.set(rest)
      this.#start = 0
      this.#end = rest.length
    }
    if (rest.length) this.#bytes.set(piece, this.#end)
    this.#end += piece.length
  }

  /** The next whole frame, or nothing until more bytes come. Its payload holds until the next `push`. */
  next(): Frame | undefined {
    if (this.#end - this.#start < PREFIX) return
    const fields = this.#fields.open(this.#bytes.subarray(this.#start, this.#end))
    const head = fields.readInt()
    const length = fields.readInt()
    if (head !== HEAD || length < PREFIX) throw new Error('the stream holds no frame')
    const end = this.#start + PREFIX + length
    if (end > this.#end) return
    const payload = this.#bytes.subarray(this.#start + 2 * PREFIX, end)
    this.#start = end
    return { key: fields.readInt(), id: fields.readInt(), payload }
  }
}
