import { createStore } from '../src/boot/store'
import { parseTables, type TableFile } from '../src/data/tables'
import { isMain } from '../tools/isMain.mjs'
import { readTables } from '../tools/tables'
import { measure } from './measure'

const TIMES = 100

/** The tables with many times their rows; every copy of a row has an id of its own. */
function enlarge(tables: Record<string, object[]>): TableFile {
  const copies = (rows: object[], copy: number) =>
    rows.map(row => {
      const [[key, id]] = Object.entries(row)
      return { ...row, [key]: Number(id) + copy * 10_000_000 }
    })
  const rows = (table: object[]) => Array.from({ length: TIMES }, (_, copy) => copies(table, copy)).flat()
  return Object.fromEntries(Object.entries(tables).map(([name, table]) => [name, rows(table)]))
}

/** Time for tables of a hundred times the size, divided by that for a hundred tables: 1 if it grows evenly. */
export function benchTables(): number {
  const tables = readTables()
  const large = enlarge(tables)
  createStore()
  const many = measure(() => {
    for (let i = 0; i < TIMES; i++) parseTables(tables)
  })
  return measure(() => parseTables(large)) / many
}

if (isMain(import.meta.filename)) console.log(`tables: ${benchTables().toFixed(2)} (limit 3)`)
