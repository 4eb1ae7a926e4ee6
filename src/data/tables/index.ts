import { adventureTables } from './adventure'
import { cardTables } from './cards'
import { heroTables } from './heroes'
import { itemTables } from './items'
import { progressTables } from './progress'

/** The decoded table file: rows by table name. */
export type TableFile = Record<string, object[] | undefined>

const tables = { ...heroTables, ...cardTables, ...itemTables, ...progressTables, ...adventureTables }

/** Fills the store from the tables. Running it again gives the same store. */
export function parseTables(file: TableFile) {
  for (const [name, parse] of Object.entries(tables)) {
    const rows = file[name]
    if (!rows) throw new Error(`the game tables lack "${name}"`)
    parse(rows as never[])
  }
}
