/** The four types that messages are made of. Numbers are big-endian; a string follows its byte count. */
export type WireType = 'int' | 'byte' | 'long' | 'string'

const range = {
  int: [-(2 ** 31), 2 ** 31 - 1],
  byte: [-128, 255],
  long: [0, Number.MAX_SAFE_INTEGER],
} as const

function number(type: keyof typeof range, value: unknown): number {
  const [low, high] = range[type]
  if (typeof value !== 'number' || !Number.isInteger(value) || value < low || value > high) {
    throw new RangeError(`${String(value)} is no ${type}`)
  }
  return value
}

export const write: Record<WireType, (value: unknown) => Buffer> = {
  byte: value => Buffer.of(number('byte', value) & 0xff),
  int: value => {
    const bytes = Buffer.alloc(4)
    bytes.writeInt32BE(number('int', value))
    return bytes
  },
  long: value => {
    const bytes = Buffer.alloc(8)
    bytes.writeBigUInt64BE(BigInt(number('long', value)))
    return bytes
  },
  string: value => {
    if (typeof value !== 'string' && typeof value !== 'number') throw new TypeError(`${String(value)} is no text`)
    const text = Buffer.from(String(value))
    return Buffer.concat([write.int(text.length), text])
  },
}

/** Reads a payload from its front. Unlike the client it is strict: a byte that is missing is an error. */
export class ByteReader {
  #at = 0
  readonly #bytes: Buffer

  constructor(bytes: Buffer) {
    this.#bytes = bytes
  }

  get left() {
    return this.#bytes.length - this.#at
  }

  read(type: WireType): number | string {
    switch (type) {
      case 'byte':
        return this.#take(1).readUInt8()
      case 'int':
        return this.#take(4).readInt32BE()
      case 'long':
        return Number(this.#take(8).readBigUInt64BE())
      case 'string':
        return decodeText(this.#take(this.#take(4).readInt32BE()))
    }
  }

  #take(count: number) {
    if (count < 0 || count > this.left) throw new RangeError(`${count} bytes wanted, ${this.left} left`)
    this.#at += count
    return this.#bytes.subarray(this.#at - count, this.#at)
  }
}

/** UTF-8, but for the halves of surrogate pairs: the client writes each of them as a character of its own. */
function decodeText(bytes: Buffer) {
  let text = ''
  for (let at = 0; at < bytes.length; ) {
    const lead = bytes[at++]
    const following = lead < 0x80 ? 0 : lead < 0xe0 ? 1 : lead < 0xf0 ? 2 : 3
    let code = following ? lead & (0x3f >> following) : lead
    for (let i = 0; i < following; i++) code = (code << 6) | (bytes[at++] & 0x3f)
    text += String.fromCodePoint(code)
  }
  return text
}
