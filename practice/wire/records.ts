/*
 * Turns named fields into payload bytes and back, led by the items of a parsed layout. Both
 * directions walk the items in order, and a condition or an `itemsOf` count looks up fields by
 * name, so when reading, a field must stand before whatever depends on it. List entries are
 * records of their own: encoding calls itself for each, while decoding goes on with the one shared
 * reader.
 */
import { ByteReader, write } from './bytes'
import type { Item } from './notation'

/** The named fields of a message. A list whose entries hold one value is a plain list of these values. */
export type Fields = Record<string, unknown>

/** Writes a record field by field. A name too many or too few is an error, so a slip shows where it is made. */
export function encode(items: readonly Item[], fields: Fields): Buffer {
  const parts: Buffer[] = []
  // Names are struck off as they are written. What is left is unknown to the layout or belongs to
  // a condition that does not hold.
  const unused = new Set(Object.keys(fields))

  const writeAll = (items: readonly Item[]) => {
    for (const item of items) {
      if (item.kind === 'if') {
        // Conditional fields lie flat beside the others, so they share the same `fields`, `parts`
        // and `unused`.
        if (item.holds(fields)) writeAll(item.items)
        continue
      }
      const { name } = item
      const value = fields[name]
      unused.delete(name)
      try {
        if (item.kind === 'value') parts.push(encodeValue(item.type, value))
        else parts.push(...encodeList(item, value))
      } catch (error) {
        // Each level puts its own name in front, which gives a path such as "cards: slot:
        // undefined is no byte".
        throw new TypeError(`${name}: ${(error as Error).message}`)
      }
    }
  }

  writeAll(items)
  if (unused.size) throw new TypeError(`no field of this message: ${[...unused].join(', ')}`)
  return Buffer.concat(parts)
}

function encodeValue(type: 'json' | keyof typeof write, value: unknown) {
  if (type !== 'json') return write[type](value)
  return write.string(typeof value === 'string' ? value : JSON.stringify(value))
}

function encodeList({ count, refusable, entry }: Item & { kind: 'list' }, value: unknown) {
  const counted = count === 'int' || count === 'byte'
  // A refusal is the negative number alone, written in place of the count; no entries follow it.
  if (counted && refusable && Number(value) < 0) return [write[count](value)]
  if (!Array.isArray(value)) throw new TypeError(`${String(value)} is no list`)
  const single = singleName(entry)
  const entries = value.map(it => encode(entry, single ? { [single]: it } : it))
  return counted ? [write[count](value.length), ...entries] : entries
}

/** Reads a payload into named fields. A byte too many or too few is an error. */
export function decode(items: readonly Item[], payload: Buffer): Fields {
  const reader = new ByteReader(payload)
  const fields = decodeFields(items, reader)
  if (reader.left) throw new RangeError(`${reader.left} bytes too many`)
  return fields
}

function decodeFields(items: readonly Item[], reader: ByteReader, fields: Fields = {}): Fields {
  items.forEach((item, index) => {
    if (item.kind === 'value') fields[item.name] = decodeValue(item.type, reader)
    else if (item.kind === 'list') fields[item.name] = decodeList(item, items.slice(index + 1), reader, fields)
    else if (item.holds(fields)) decodeFields(item.items, reader, fields)
  })
  return fields
}

function decodeList({ count, entry }: Item & { kind: 'list' }, following: Item[], reader: ByteReader, fields: Fields) {
  const single = singleName(entry)
  const next = () => {
    const it = decodeFields(entry, reader)
    return single ? it[single] : it
  }
  if (count === 'rest') {
    // Bytes that belong to the fields after the list: with one int behind it, reading stops when 4
    // bytes are left.
    const end = fixedLength(following)
    const list: unknown[] = []
    while (reader.left > end) list.push(next())
    return list
  }
  // Empty pieces do not count: "7||9|" stands for two entries.
  const length =
    typeof count === 'string'
      ? Number(reader.read(count))
      : String(fields[count.itemsOf]).split('|').filter(Boolean).length
  return length < 0 ? length : Array.from({ length }, next)
}

function decodeValue(type: 'json' | keyof typeof write, reader: ByteReader) {
  if (type !== 'json') return reader.read(type)
  const text = String(reader.read('string'))
  // Empty text is returned as it is, because JSON.parse would throw on it.
  return text && JSON.parse(text)
}

/** The name of an entry's field, if it has only one. */
export function singleName(entry: readonly Item[]) {
  const [first] = entry
  return entry.length === 1 && first.kind === 'value' ? first.name : undefined
}

function fixedLength(items: readonly Item[]) {
  const lengths = { byte: 1, int: 4, long: 8 } as const
  return items.reduce((sum, item) => {
    // Lists and conditions have no fixed length either; passing them off as 'string' makes the
    // next check refuse them.
    const type = item.kind === 'value' ? item.type : 'string'
    if (!(type in lengths)) throw new TypeError('only numbers can follow a list without a count')
    return sum + lengths[type as keyof typeof lengths]
  }, 0)
}
