/*
 * Checks the wire code from single values up to whole messages. Fixed hex strings pin down the
 * encoding of values and frames, while random fields, made by `sample` from each layout, must
 * survive encoding and decoding for every id of both books. Wrong input has to fail with a message
 * that tells where the fault lies. The last test compares messages.ts on disk with the text that
 * `declarations` builds.
 */
import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import fc, { type GeneratorValue } from 'fast-check'
import { describe, expect, it } from 'vitest'
import { ByteReader, write } from './bytes'
import { replies, requests } from './catalogue'
import { declarations } from './declarations'
import { FrameReader, frameBytes } from './frames'
import { type Item, parse } from './notation'
import { type Fields, singleName } from './records'

const bytes = (hex: string) => Buffer.from(hex.replaceAll(' ', ''), 'hex')

describe('bytes on the wire', () => {
  it.each([
    ['int', -1, 'FFFFFFFF'],
    ['byte', -1, 'FF'],
    ['long', 256, '0000000000000100'],
    ['string', '', '00000000'],
    ['string', 'A中', '00000004 41E4B8AD'],
    ['string', 7, '00000001 37'],
  ] as const)('writes %s %s', (type, value, hex) => {
    expect(write[type](value)).toEqual(bytes(hex))
  })

  it('reads an emoji both as UTF-8 and in the form that the client writes', () => {
    // These six bytes are the two surrogates D83D and DE00 written as three bytes each; plain
    // UTF-8 needs four bytes for the same character.
    expect(new ByteReader(bytes('00000006 EDA0BDEDB880')).read('string')).toBe('😀')
    expect(new ByteReader(bytes('00000004 F09F9880')).read('string')).toBe('😀')
  })

  it('reads frames from pieces of any length', () => {
    // Head, length 12 (8 for key and id, 4 of payload), key 0, id 99 and the payload 7: 20 bytes
    // together.
    const acknowledgement = bytes('009C4800 0000000C 00000000 00000063 00000007')
    expect(frameBytes({ key: 0, id: 99, payload: requests.encode(99, { messageKey: 7 }) })).toEqual(acknowledgement)

    const reader = new FrameReader()
    const stream = Buffer.concat([acknowledgement, acknowledgement])
    // The cuts fall inside the head, inside the length and one byte into the second frame, so the
    // third piece completes the first frame and the fourth the second.
    const pieces = [stream.subarray(0, 5), stream.subarray(5, 6), stream.subarray(6, 21), stream.subarray(21)]
    expect(pieces.map(piece => reader.push(piece).length)).toEqual([0, 0, 1, 1])
    // Eight bytes are enough to fail, since the head is checked before the body has arrived.
    expect(() => reader.push(bytes('009C4801 00000008'))).toThrow('no frame')
  })
})

describe('the message catalogue', () => {
  it.each([
    ['requests', requests],
    ['replies', replies],
  ])('reads back the fields that it wrote, for all %s', (_, book) => {
    for (const id of book.ids) {
      // `fc.gen` hands over a function that draws values one by one, which lets a later field
      // depend on those already drawn.
      const check = fc.property(fc.gen(), generate => {
        const fields = sample(book.layout(id), generate)
        expect(book.decode(id, book.encode(id, fields))).toEqual(fields)
      })
      fc.assert(check, { numRuns: 10 })
    }
  })

  it.each([
    [{ heroId: 1, cards: [{ cardId: 1, slot: 0 }], deck: 1 }, 'no field of this message: deck'],
    [{ heroId: 1 }, 'cards: undefined is no list'],
    [{ heroId: 1, cards: [{ cardId: 1 }] }, 'cards: slot: undefined is no byte'],
    [{ heroId: Number.NaN, cards: [] }, 'heroId: NaN is no int'],
  ])('says what is wrong with the fields %j', (fields, fault) => {
    expect(() => replies.encode(2820, fields)).toThrow(`message 2820: ${fault}`)
  })

  it('refuses a payload that is too short or too long', () => {
    // The layout takes four bytes here: two are too few, five leave one over.
    expect(() => requests.decode(2067, bytes('0000'))).toThrow('message 2067')
    expect(() => requests.decode(2067, bytes('0000000100'))).toThrow('1 bytes too many')
    expect(() => parse('int a, float b')).toThrow('cannot read "float b"')
  })

  it('has the types that messages.ts declares', () => {
    expect(readFileSync(join(import.meta.dirname, '../messages.ts'), 'utf8')).toBe(declarations())
  })
})

/** Fields that a payload of this layout can hold. Small numbers come often, since conditions test for them. */
function sample(items: readonly Item[], generate: GeneratorValue, fields: Fields = {}): Fields {
  const value = {
    byte: () => generate(fc.integer, { min: 0, max: 255 }),
    int: () => (generate(fc.boolean) ? generate(fc.integer, { min: -5, max: 8 }) : generate(fc.integer)),
    long: () => generate(fc.maxSafeNat),
    string: () => generate(fc.string, { unit: 'grapheme' }),
    json: () => generate(fc.constantFrom, {}, [1, 2], { hero: { id: '1' } }),
  }
  for (const item of items) {
    if (item.kind === 'if') {
      // Drawn into the same object, as `encode` expects conditional fields beside the others.
      if (item.holds(fields)) sample(item.items, generate, fields)
    } else if (item.kind === 'value') {
      fields[item.name] = value[item.type]()
    } else {
      // The payload carries no count for an `itemsOf` list, so its length must follow the text
      // drawn earlier. For a refusable list, -2 and -1 stand for refusal codes.
      const count =
        item.count instanceof Object
          ? String(fields[item.count.itemsOf]).split('|').filter(Boolean).length
          : generate(fc.integer, { min: item.refusable ? -2 : 0, max: 3 })
      const single = singleName(item.entry)
      const entry = () => {
        const it = sample(item.entry, generate)
        return single ? it[single] : it
      }
      fields[item.name] = count < 0 ? count : Array.from({ length: count }, entry)
    }
  }
  return fields
}
