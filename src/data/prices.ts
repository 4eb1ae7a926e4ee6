import { type Id, int } from './ids'

/** So much of a currency or an item: a price, or a reward. Tables, constants and messages write "id|amount". */
export interface Amount {
  id: number
  number: number
}

/** None in an empty text, nor in "0". */
export function amountOf(text: Id = ''): Amount | undefined {
  const [id, number] = String(text).split('|')
  return number === undefined ? undefined : { id: int(id), number: int(number) }
}

/** Several of them, joined by ";", "；" or ",". */
export const amountsOf = (text: Id = ''): Amount[] =>
  String(text)
    .split(/[;；,]/)
    .map(amountOf)
    .filter(amount => amount !== undefined)
