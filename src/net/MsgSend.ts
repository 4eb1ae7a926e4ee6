import { ByteWriter } from './GameByte'
import type { Net } from './Net'
import { type Arguments, type Notation, payloadWriter } from './payload'

// biome-ignore lint/suspicious/noExplicitAny: every request has arguments of its own
export type Writer = (this: MsgSend, ...args: any[]) => void

/** Requests of one field of the game: what each payload holds, or a function where that is not enough. */
export type WriterGroup = Record<`send_${number}`, Notation | Writer>

/** What each request of a group takes, by its id. */
export type Takes<Group extends WriterGroup> = {
  [Name in keyof Group as Name extends `send_${infer Id extends number}` ? Id : never]: Group[Name] extends string
    ? Arguments<Group[Name]>
    : Group[Name] extends (...args: infer Args) => void
      ? Args
      : never
}

/** The write context: all writers of a connection fill one buffer, one message at a time. */
export class MsgSend {
  readonly #body = new ByteWriter()
  /** The values of the message, for the log. */
  #content: unknown[] = []
  readonly #net: Net

  constructor(net: Net) {
    this.#net = net
  }

  /** Makes requests known to the connection. The values of secret ones never reach the log. */
  protected register(group: WriterGroup, secret = false) {
    for (const [name, definition] of Object.entries(group)) {
      const id = Number(name.slice('send_'.length))
      if (this.#net.sendList.has(id)) throw new Error(`send msg ${id} 已存在`)
      const writer = typeof definition === 'string' ? payloadWriter(definition) : definition
      this.#net.sendList.set(id, args => {
        this.#body.clear()
        this.#content = []
        writer.apply(this, args)
        return { payload: this.#body.take(), content: secret ? undefined : this.#content }
      })
    }
  }

  writeInt(value: unknown) {
    this.#body.writeInt(value)
    this.#content.push(value)
  }

  writeByte(value: unknown) {
    this.#body.writeByte(value)
    this.#content.push(value)
  }

  writeLong(value: number) {
    this.#body.writeLong(value)
    this.#content.push(value)
  }

  writeString(value: unknown) {
    this.#body.writeString(value)
    this.#content.push(value)
  }
}
