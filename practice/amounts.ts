/** Ids of the currencies; no item has one of them. */
export const Currency = {
  gold: 1,
  dust: 2,
  medal: 3,
  cup: 4,
  star: 5,
  silverStar: 6,
  ticket: 7,
  glory: 8,
} as const

/** A number of pieces of an item or a currency, written "id|count" on the wire and in the tables. */
export interface Amount {
  id: number
  count: number
}

export function amountOf(text: string): Amount {
  const [id, count] = text.split('|')
  return { id: Number(id), count: Number(count) }
}

export const textOf = ({ id, count }: Amount) => `${id}|${count}`

/** The parts of a text joined by "|"; none for an empty or missing text. */
export const listOf = (text: string | undefined) => (text ? text.split('|') : [])
