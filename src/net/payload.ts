import { Data } from '../data/Data'
import type { MsgSend, Writer } from './MsgSend'

const WRITE = { int: 'writeInt', byte: 'writeByte', string: 'writeString' } as const
type WireType = keyof typeof WRITE

/** What requests take from the store at the moment of writing. */
const STORE = {
  /** Mode of the current room. */
  mode: () => Data.room.model,
  /** The deck that the player fights with. */
  deck: () => Data.user.battleIndex,
}

type Field = (message: MsgSend, next: () => unknown) => void

/**
 * The notation of the request tables: the fields of a payload in order, each filled from the next argument.
 *
 *     int heroId                          a value
 *     string runeId?                      a text that may be left out
 *     byte @mode                          a value of the store instead of an argument
 *     int deck|@deck                      the store's value where the argument is left out or 0
 *     int mails*(string id)               a list of plain values behind its count
 *     byte heroes?*(int id, byte place)   a list of records with these members, which may be left out
 */
export type Notation = '' | `${WireType} ${string}`

/** The arguments that a notation asks for: the compiler checks every request against them. */
export type Arguments<Text extends string> = Text extends `${infer Field}, ${infer Rest}`
  ? Field extends `${string}(${string}`
    ? Text extends `${infer List})${infer Rest}`
      ? [...Argument<List>, ...Arguments<Rest>]
      : never
    : [...Argument<Field>, ...Arguments<Rest>]
  : Argument<Text>

type Argument<Field extends string> = Field extends '' | `${string} @${string}`
  ? []
  : Field extends `${string}?` | `${string}?*${string}` | `${string}|@${string}`
    ? [value?: Value<Field>]
    : [value: Value<Field>]

type Value<Field extends string> = Field extends `${string}(${infer Entry}`
  ? readonly (Entry extends `${string}, ${string}` ? Members<Entry> : Value<Entry>)[]
  : Field extends `string ${string}`
    ? string
    : number

type Members<Entry extends string> = {
  [Member in Split<Entry> as Member extends `${string} ${infer Name}` ? Name : never]: Value<Member>
}

type Split<Entry extends string> = Entry extends `${infer Member}, ${infer Rest}` ? Member | Split<Rest> : Entry

export function payloadWriter(notation: string): Writer {
  const fields = notation ? notation.split(/, (?![^(]*\))/).map(text => listField(text) ?? valueField(text)) : []
  return function (...args) {
    let used = 0
    for (const field of fields) field(this, () => args[used++])
  }
}

function valueField(text: string): Field {
  const [, type, name, optional, source] = /^(int|byte|string) (\w*)(\??)\|?(?:@(mode|deck))?$/.exec(text) ?? []
  if (!type) throw new SyntaxError(`"${text}" is no field of a request`)
  const write = WRITE[type as WireType]
  const absent = optional ? '' : undefined
  if (!source) return (message, next) => message[write](next() ?? absent)
  const stored = STORE[source as keyof typeof STORE]
  return (message, next) => message[write]((name && next()) || stored())
}

function listField(text: string): Field | undefined {
  const [, count, optional, entry] = /^(int|byte) \w+(\??)\*\((.+)\)$/.exec(text) ?? []
  if (!count) return
  const members = entry.split(', ').map(member => {
    const [type, name] = member.split(' ')
    return { write: WRITE[type as WireType], name }
  })
  return (message, next) => {
    const entries = (next() ?? (optional ? [] : undefined)) as Record<string, unknown>[]
    message[WRITE[count as WireType]](entries.length)
    for (const item of entries) {
      for (const { write, name } of members) message[write](members.length > 1 ? item[name] : item)
    }
  }
}
