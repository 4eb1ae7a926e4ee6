/*
 * Checks the wire types in both directions, comparing written values as hex and reading hex back,
 * and then feeds the reader damaged or shortened messages. Texts of more than 24 bytes try the
 * platform's decoder first and shorter ones go straight to decodeUnits, so some cases come in a
 * short and a long form.
 */
import fc from 'fast-check'
import { describe, expect, it } from 'vitest'
import { ByteReader, ByteWriter } from './GameByte'

type Type = 'Int' | 'Byte' | 'Long' | 'String'

const bytesOf = (hex: string) => Uint8Array.from(hex.match(/../g) ?? [], byte => Number.parseInt(byte, 16))
const hexOf = (bytes: Uint8Array) => Buffer.from(bytes).toString('hex')

function written(type: Type, value: unknown) {
  const writer = new ByteWriter()
  writer[`write${type}`](value as never)
  return writer.take()
}

const read = (type: Type, bytes: Uint8Array) => new ByteReader().open(bytes)[`read${type}`]()

describe('the wire types', () => {
  // A row names back only where the value changes on its way: 300 keeps its low 8 bits, 44, and 2
  // ** 31 wraps to -(2 ** 31).
  it.each<[Type, value: unknown, hex: string, back?: number | string]>([
    ['Int', -1, 'ffffffff'],
    ['Int', 2 ** 31, '80000000', -(2 ** 31)],
    ['Int', '4711.9', '00001267', 4711],
    ['Int', undefined, '00000000', 0],
    ['Byte', 300, '2c', 44],
    ['Byte', -1, 'ff', 255],
    ['Long', 256, '0000000000000100'],
    ['Long', 1700000000123, '0000018bcfe5687b'],
    ['String', '', '00000000'],
    ['String', 7, '0000000137', '7'],
    ['String', 'A中', '0000000441e4b8ad'],
    ['String', '😀', '00000006eda0bdedb880'],
  ])('%s %s', (type, value, hex, back = value as string) => {
    expect(hexOf(written(type, value))).toBe(hex)
    expect(read(type, bytesOf(hex))).toBe(back)
  })

  it('gives every text back, whichever of the two forms its characters come in', () => {
    const text = fc.string({ unit: fc.constantFrom('a', 'é', '中', '😀', '\ud83d', '\uffff', '\ufeff'), maxLength: 60 })
    fc.assert(
      fc.property(text, text => {
        expect(read('String', written('String', text))).toBe(text)
        // Standard UTF-8 cannot hold half a surrogate pair, so toWellFormed() replaces it here and
        // in the expected text. The writer's own form above keeps it.
        const standard = Buffer.from(text.toWellFormed())
        const message = Buffer.concat([written('Int', standard.length), standard])
        expect(read('String', message)).toBe(text.toWellFormed())
      }),
    )
  })
})

describe('a text with a wrong length or damaged bytes', () => {
  const long = 'x'.repeat(40)

  // In the last row the strict decoder refuses c181, and decodeUnits takes over: (0xc1 & 0x3f) <<
  // 6 gives 64, and 0x81 & 0x7f adds 1, which makes 65, the letter A.
  it.each([
    ['ends at a zero byte', '00000005 6162006364', 'ab'],
    ['ends at a zero byte, also when it is long', `00000030 ${hexOf(Buffer.from(long))}0063636363636363`, long],
    ['ends where the message ends', '00000fff 6162', 'ab'],
    ['takes forms that the standard refuses', `0000002a ${hexOf(Buffer.from(long))}c181`, `${long}A`],
  ])('%s', (_, hex, text) => {
    expect(read('String', bytesOf(hex.replace(' ', '')))).toBe(text)
  })

  it('takes up its whole length, so that the next field is read from its own place', () => {
    // The length 5 covers 61 00 63 64 65. The zero ends the text after one letter, but the offset
    // has moved past all five bytes to 07.
    const reader = new ByteReader().open(bytesOf('00000005610063646507'))
    expect([reader.readString(), reader.readByte()]).toEqual(['a', 7])
  })

  it.each([
    ['a negative length', 'ffffffff', '解析错误 字符串长度过长 < 0'],
    ['a length beyond 30 million', '01c9c381', '解析错误 字符串长度过长 > 3000w'],
    ['half a character at its end', '00000002 61e4', 'runs past the end'],
    ['the same in a long text', `00000029 ${hexOf(Buffer.from(long))}e4`, 'runs past the end'],
  ])('is refused with %s', (_, hex, message) => {
    expect(() => read('String', bytesOf(hex.replace(' ', '')))).toThrow(message)
  })
})

describe('a message that is too short', () => {
  it('reads as zeros and empty texts', () => {
    const reader = new ByteReader().open(bytesOf('01'))
    expect([reader.readInt(), reader.readByte(), reader.readLong(), reader.readString()]).toEqual([1 << 24, 0, 0, ''])
  })

  it('holds no more entries than bytes, whatever its count says', () => {
    // The count is read before readList looks at what remains, so two bytes are left and the list
    // is cut to two entries.
    const reader = new ByteReader().open(bytesOf('7fffffff0102'))
    expect(reader.readList(reader.readInt(), () => reader.readByte())).toEqual([1, 2])
  })
})
