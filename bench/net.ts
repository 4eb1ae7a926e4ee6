/*
 * Prepares 10,000 sample messages, each both as an encoded payload and as JSON text, and compares
 * the time of reading the two forms. All encoding happens before the measured functions run, so
 * only reading counts. The layout that belongs to a message's id leads readFields through its
 * payload, item by item.
 */
import { randomFrom } from '../practice/random'
import { replies } from '../practice/wire/catalogue'
import type { Item } from '../practice/wire/notation'
import type { Fields } from '../practice/wire/records'
import { ByteReader } from '../src/net/GameByte'
import { isMain } from '../tools/isMain.mjs'
import { sampleFields } from '../tools/samples'
import { measure } from './measure'

const MESSAGES = 10_000

const methods = { int: 'readInt', byte: 'readByte', long: 'readLong', string: 'readString' } as const

/** Reads a message back into a record like the one from which it was written. */
function readFields(items: readonly Item[], reader: ByteReader, fields: Fields = {}): Fields {
  for (const item of items) {
    if (item.kind === 'if') {
      // The condition looks at the fields read so far, and its items join the same record, so
      // items must be read in the order of the layout.
      if (item.holds(fields)) readFields(item.items, reader, fields)
    } else if (item.kind === 'value') {
      fields[item.name] = item.type === 'json' ? JSON.parse(reader.readString()) : reader[methods[item.type]]()
    } else {
      const count = reader[methods[item.count as 'int' | 'byte']]()
      // An entry starts a record of its own, so a condition inside it sees only that entry's
      // fields.
      fields[item.name] = reader.readList(count, () => readFields(item.entry, reader))
    }
  }
  return fields
}

/** Time for reading mixed messages, divided by that of `JSON.parse` for the same values. */
export function benchMessages(): number {
  const random = randomFrom(1)
  const messages = Array.from({ length: MESSAGES }, (_, index) => {
    const id = replies.ids[index % replies.ids.length]
    const fields = sampleFields(replies.layout(id), random)
    return { layout: replies.layout(id), payload: replies.encode(id, fields), json: JSON.stringify(fields) }
  })
  const reader = new ByteReader()
  const parsed = measure(() => {
    for (const { json } of messages) JSON.parse(json)
  })
  return (
    measure(() => {
      for (const { layout, payload } of messages) readFields(layout, reader.open(payload))
    }) / parsed
  )
}

if (isMain(import.meta.filename)) console.log(`messages: ${benchMessages().toFixed(2)} (limit 2)`)
