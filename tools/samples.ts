/*
 * Makes up random but fitting fields for a message from its description. It walks the items in
 * order and calls itself for conditions and lists, so later items can depend on values already
 * drawn.
 */
import { between, type Random } from '../practice/random'
import type { Item } from '../practice/wire/notation'
import type { Fields } from '../practice/wire/records'

const SYLLABLES = [...'英雄卡牌符文装备赛季冒险金币勋章0123456789abcdef|_']

/** A short text, such as a name or an amount, and now and then a long one. */
function text(random: Random) {
  const length = random() < 0.05 ? between(100, 400, random) : between(1, 12, random)
  return Array.from({ length }, () => SYLLABLES[between(0, SYLLABLES.length - 1, random)]).join('')
}

const values: Record<string, (random: Random) => unknown> = {
  int: random => between(-1000, 1_000_000, random),
  byte: random => between(1, 255, random),
  // Goes well beyond 32 bits, yet stays a whole number that JavaScript holds exactly.
  long: random => between(0, 2 ** 42, random),
  string: text,
  json: random => ({ id: between(1, 1000, random), name: text(random), list: [1, 2, 3] }),
}

/** Random values for a message of the catalogue. Replies always report success. */
export function sampleFields(items: readonly Item[], random: Random, fields: Fields = {}): Fields {
  for (const item of items) {
    if (item.kind === 'if') {
      // Writes into the same object, since the items of a condition belong to the message itself.
      if (item.holds(fields)) sampleFields(item.items, random, fields)
    } else if (item.kind === 'value') {
      fields[item.name] = item.name === 'code' ? 1 : values[item.type](random)
    } else {
      // A list is 1 to 5 long, or as long as an earlier text has non-empty parts: "a||b" gives 2.
      // That text has to be drawn before the list.
      const { count, entry } = item
      const length =
        typeof count === 'string'
          ? between(1, 5, random)
          : String(fields[count.itemsOf]).split('|').filter(Boolean).length
      // Entries of a single value become bare values, not objects with one field.
      const isPlain = entry.length === 1 && entry[0].kind === 'value'
      fields[item.name] = Array.from({ length }, () => {
        const sample = sampleFields(entry, random)
        return isPlain ? Object.values(sample)[0] : sample
      })
    }
  }
  return fields
}
