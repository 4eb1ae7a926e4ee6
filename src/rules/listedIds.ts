import { type Keyed, valuesOf } from '../data/keyed'
import type { Cell } from '../data/rows'
import { toArray } from './cards/cells'

/** Gathers the ids in the lists of a column. Every action of a fight asks for them, so a table is read once. */
export function listedIds<Row extends object>(column: keyof Row) {
  const known = new WeakMap<Keyed<Row>, Set<string>>()
  return (table: Keyed<Row>): ReadonlySet<string> => {
    const ids = known.get(table) ?? new Set(valuesOf(table).flatMap(row => toArray(row[column] as Cell)))
    known.set(table, ids)
    return ids
  }
}
