import { type Id, int } from './ids'

/** An amount of a currency or an item: a price or a reward. Tables, constants and messages write "id|amount". */
export interface Amount {
  id: number
  number: number
}

/** Reads one amount; undefined for an empty text and for "0". */
export function amountOf(text: Id = ''): Amount | undefined {
  const [id, number] = String(text).split('|')
  return number === undefined ? undefined : { id: int(id), number: int(number) }
}

/** Reads several amounts, joined by ";", "；" or ",". */
export const amountsOf = (text: Id = ''): Amount[] =>
  String(text)
    .split(/[;；,]/)
    .map(amountOf)
    .filter(amount => amount !== undefined)
