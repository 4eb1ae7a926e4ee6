/**
 * The wire types of the game protocol: int (4 bytes, signed), byte (unsigned), long (8 bytes, unsigned) and string (an
 * int with the number of bytes, then the text). Numbers are big-endian.
 */

const LONGEST_STRING = 30_000_000

/** Reads fields from the front of a message by moving an offset. Bytes that the message lacks count as 0. */
export class ByteReader {
  #bytes: Uint8Array = new Uint8Array()
  #at = 0

  open(bytes: Uint8Array) {
    this.#bytes = bytes
    this.#at = 0
    return this
  }

  /** Nothing is left of the message. */
  get isAtEnd() {
    return this.#at >= this.#bytes.length
  }

  readInt(): number {
    const bytes = this.#bytes
    const at = this.#at
    this.#at = at + 4
    return (bytes[at] << 24) | (bytes[at + 1] << 16) | (bytes[at + 2] << 8) | bytes[at + 3]
  }

  readByte(): number {
    return this.#bytes[this.#at++] | 0
  }

  /** Exact up to 2^53; times in milliseconds stay far below. */
  readLong(): number {
    const high = this.readInt() >>> 0
    return high * 2 ** 32 + (this.readInt() >>> 0)
  }

  readString(): string {
    const length = this.readInt()
    if (length < 0 || length > LONGEST_STRING) {
      this.#at -= 4
      throw new Error(length < 0 ? '解析错误 字符串长度过长 < 0' : '解析错误 字符串长度过长 > 3000w')
    }
    const start = this.#at
    this.#at = start + length
    return decode(this.#bytes, start, this.#at)
  }

  /** The entries of a list. None is smaller than a byte, so a broken count cannot keep the client busy for ever. */
  readList<T>(count: number, readEntry: () => T): T[] {
    return Array.from({ length: Math.min(count, this.#bytes.length - this.#at) }, readEntry)
  }
}

/** Writes the fields of a message. Values are cut to their type: an int to 32 bits, a byte to its low 8 bits. */
export class ByteWriter {
  #bytes = new Uint8Array(256)
  #length = 0

  clear() {
    this.#length = 0
  }

  /** A copy, so that the message may be kept for sending it again. */
  take(): Uint8Array {
    return this.#bytes.slice(0, this.#length)
  }

  writeInt(value: unknown) {
    const whole = Number(value) | 0
    this.#push(whole >> 24, whole >> 16, whole >> 8, whole)
  }

  writeByte(value: unknown) {
    this.#push(Number(value) | 0)
  }

  writeLong(value: number) {
    this.writeInt(value / 2 ** 32)
    this.writeInt(value)
  }

  /** Every UTF-16 unit is encoded on its own, so an emoji takes two surrogates of three bytes each. */
  writeString(value: unknown) {
    if (value === undefined || value === null) throw new Error('a message lacks a text')
    const text = String(value)
    const start = this.#length
    this.writeInt(0)
    for (let index = 0; index < text.length; index++) {
      const unit = text.charCodeAt(index)
      if (unit < 0x80) this.#push(unit)
      else if (unit < 0x800) this.#push(0xc0 | (unit >> 6), 0x80 | (unit & 0x3f))
      else this.#push(0xe0 | (unit >> 12), 0x80 | ((unit >> 6) & 0x3f), 0x80 | (unit & 0x3f))
    }
    new DataView(this.#bytes.buffer).setInt32(start, this.#length - start - 4)
  }

  #push(...bytes: number[]) {
    if (this.#length + bytes.length > this.#bytes.length) {
      const grown = new Uint8Array(this.#bytes.length * 2)
      grown.set(this.#bytes)
      this.#bytes = grown
    }
    for (const byte of bytes) this.#bytes[this.#length++] = byte
  }
}

const decoder = new TextDecoder('utf-8', { fatal: true, ignoreBOM: true })

/** Up to this many bytes our own loop is faster than the platform's decoder. */
const SHORT = 24

function decode(bytes: Uint8Array, start: number, end: number): string {
  if (end - start > SHORT) {
    try {
      const text = decoder.decode(bytes.subarray(start, end))
      const zero = text.indexOf('\0')
      return zero < 0 ? text : text.slice(0, zero)
    } catch {
      // it holds surrogates or other forms that the standard refuses
    }
  }
  return decodeUnits(bytes, start, end)
}

/**
 * UTF-8 as the server speaks it: a zero byte ends the text, and a character beyond U+FFFF comes as one four-byte form
 * or as two surrogates of three bytes each.
 */
function decodeUnits(bytes: Uint8Array, start: number, end: number): string {
  let text = ''
  let at = start
  while (at < end) {
    const lead = bytes[at++]
    if (!lead) break
    let code = lead
    if (lead >= 0xf0) {
      code = ((lead & 0x0f) << 18) | (tail(bytes, at++) << 12) | (tail(bytes, at++) << 6) | tail(bytes, at++)
    } else if (lead >= 0xe0) code = ((lead & 0x1f) << 12) | (tail(bytes, at++) << 6) | tail(bytes, at++)
    else if (lead >= 0x80) code = ((lead & 0x3f) << 6) | tail(bytes, at++)
    if (at > end) throw new Error('a character runs past the end of its text')
    if (code > 0xffff) text += String.fromCharCode(0xd800 + ((code - 0x10000) >> 10), 0xdc00 + (code & 0x3ff))
    else text += String.fromCharCode(code)
  }
  return text
}

const tail = (bytes: Uint8Array, at: number) => bytes[at] & 0x7f
