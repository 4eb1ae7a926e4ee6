import { write } from './bytes'

/** Stands in front of every frame, in both directions. */
const HEAD = 10242048

export interface Frame {
  /** The sender's own count of its frames, from 1; 0 for an acknowledgement. */
  key: number
  id: number
  payload: Buffer
}

export const frameBytes = ({ key, id, payload }: Frame) =>
  Buffer.concat([...[HEAD, 8 + payload.length, key, id].map(write.int), payload])

/** Cuts a stream of bytes into frames, however the stream was split into pieces. */
export class FrameReader {
  #rest = Buffer.alloc(0)

  push(piece: Buffer): Frame[] {
    this.#rest = Buffer.concat([this.#rest, piece])
    const frames: Frame[] = []
    while (this.#rest.length >= 8) {
      const head = this.#rest.readInt32BE(0)
      const length = this.#rest.readInt32BE(4)
      if (head !== HEAD || length < 8) throw new RangeError(`no frame: head ${head}, length ${length}`)
      if (this.#rest.length < 8 + length) break
      const body = this.#rest.subarray(8, 8 + length)
      frames.push({ key: body.readInt32BE(0), id: body.readInt32BE(4), payload: body.subarray(8) })
      this.#rest = this.#rest.subarray(8 + length)
    }
    return frames
  }
}
