import { Data } from '../data/Data'
import { ByteReader } from './GameByte'
import type { Net } from './Net'

/** Readers of one field of the game. Each takes the fields of its message from the front and acts on them. */
export type ReaderGroup = Record<`read_${number}`, (this: MsgRead) => void>

/** The read context: the message that the connection is delivering. */
export class MsgRead extends ByteReader {
  constructor(readonly net: Net) {
    super()
  }

  protected register(group: ReaderGroup) {
    for (const [name, reader] of Object.entries(group)) {
      const id = Number(name.slice('read_'.length))
      if (this.net.readList.has(id)) throw new Error(`read msg ${id} 已存在`)
      this.net.readList.set(id, payload => {
        delete Data.unanswered[id]
        this.open(payload)
        reader.call(this)
      })
    }
  }
}
