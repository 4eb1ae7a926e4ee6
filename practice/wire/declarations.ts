/*
 * Builds the TypeScript source of the request and reply interfaces as one string, without touching
 * a file itself. Every id of a book gives one line, whose fields come from walking the parsed
 * layout, and lists lead back into the same walk for their entries. A test compares the string
 * with messages.ts, so a changed layout shows there.
 */
import { replies, requests } from './catalogue'
import type { Item } from './notation'
import { singleName } from './records'

/** The types of all messages, written down from the catalogue. `npm run check` renews them. */
export function declarations() {
  const messages = (book: typeof requests, text: string) =>
    book.ids.map(id => `  ${id}: ${record(book.layout(id), text)}`).join('\n')
  return `// biome-ignore-all format: written by wire/declarations.ts from messages.json, one message a line

type Empty = Record<never, never>

/** A number is sent in its text form. */
type Text = string | number

/** The requests of the client, as they are read. */
export interface Requests {
${messages(requests, 'string')}
}

/** What the server sends, as it is written. The fields of a tail that is not always sent are optional. */
export interface Replies {
${messages(replies, 'Text')}
}
`
}

const record = (items: readonly Item[], text: string) => {
  const all = members(items, text, '')
  return all.length ? `{ ${all.join('; ')} }` : 'Empty'
}

/**
 * Two conditions may send the same field with the same type; both then give the same text, and the
 * Set keeps it once.
 */
const members = (items: readonly Item[], text: string, optional: '' | '?'): string[] => [
  ...new Set(
    items.flatMap(item => {
      if (item.kind === 'if') return members(item.items, text, '?')
      const type = item.kind === 'list' ? list(item, text) : valueType(item.type, text)
      return `${item.name}${optional}: ${type}`
    }),
  ),
]

/**
 * `int items?*(int itemId)` becomes `readonly number[] | number`; the lone number is the refusal
 * code.
 */
const list = ({ entry, refusable }: Item & { kind: 'list' }, text: string) => {
  const [first] = entry
  const type = singleName(entry) && first.kind === 'value' ? valueType(first.type, text) : record(entry, text)
  return `readonly ${type}[]${refusable ? ' | number' : ''}`
}

const valueType = (type: string, text: string) => (type === 'string' ? text : type === 'json' ? 'unknown' : 'number')
