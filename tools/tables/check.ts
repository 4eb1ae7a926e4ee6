/*
 * Finds contradictions in the game's tables, texts and settings and tells them as sentences with
 * file and line. `readEntries` turns each text into entries; if any of them can't be read,
 * `checkTables` reports just that and stops. Otherwise the finders, generators that share one Map
 * of entries, run one after another and yield an entry with its fault. The first fault of an entry
 * counts, so the order of the finders decides what is reported. Run as a script, it prints the
 * faults and ends with exit code 1.
 */
import { readFileSync } from 'node:fs'
import { basename, join } from 'node:path'
import { isMain } from '../isMain.mjs'
import { listFiles } from '.'
import { damageIn, errorOf } from './damage'
import {
  BESIDE,
  BY_LEVEL,
  type Cell,
  COUNTED,
  FOLLOWING,
  FORMS,
  GROWING,
  IDS,
  KEYS,
  LEVELS,
  listOf,
  MISSING,
  MIXED,
  ONE_CELL,
  OPTIONAL,
  PICTURES,
  PRICE_OR_WORDS,
  READERS,
  REPEATED,
  type Row,
  SAID,
  SETTINGS,
  SOLD,
  SUMS,
  TIMES,
  UNIQUE,
  WITH_COUNT,
} from './facts'

/** A row of a table, or a single setting or text. */
interface Entry {
  file: string
  line: number
  row: Row
  /**
   * The cell that tells the row apart, or the key of a single setting. It may be a number or a
   * text, so most comparisons turn it into a text first.
   */
  id: Cell
}
/**
 * The keys are file names without ".json", as in the "table.column" names of `facts.ts`.
 */
type Tables = Map<string, Entry[]>
type Faults = Generator<[Entry, fault: string]>

const assets = join(import.meta.dirname, '../../assets')
/**
 * Both files hold the same settings, so each setting is looked up in both.
 */
const EDITIONS = ['config', 'config_os']
const OTHER_FILES = [
  ...['constants.json', 'config.json', 'config_os.json', 'i18n/cn.json'],
  ...['cardExplain.json', 'guide.json', 'matchTips.json'].map(file => `texts/${file}`),
]

/** All tables, texts and settings, by name. */
export const readSources = (): Record<string, string> =>
  Object.fromEntries(
    [...listFiles('tables'), ...OTHER_FILES].map(path => [basename(path), readFileSync(join(assets, path), 'utf8')]),
  )

/** Texts whose entries have no line of their own. */
const IN_ONE_PIECE = ['guide.json', 'matchTips.json']

/** Lines without an entry. */
const BRACKETS = /^({"group": )?[[\]{}]*$/

/** The entries of a file, and in their place a sentence about those that can't be read. */
function* readEntries(file: string, text: string): Generator<Entry | string> {
  // Damage of the whole text and errors of single lines are found separately: the lines tell
  // where, and the whole tells whether the file is JSON at all.
  const damage = damageIn(text)
  const unreadable = (line: number, reason: string) => `${file}:${line}: can't be read: ${reason}`
  if (IN_ONE_PIECE.includes(file)) {
    if (damage) yield unreadable(...damage)
    return
  }
  let isNamed = false
  const key = KEYS[basename(file, '.json')]
  const lines = text.split('\n').map(line => line.trim())
  for (const [i, written] of lines.entries()) {
    if (BRACKETS.test(written)) continue
    const entry = written.replace(/,$/, '')
    const isRow = entry.startsWith('{')
    // An empty line counts as a bracket, and so does the end of the file, so the last row is known
    // by what follows it.
    const isLast = BRACKETS.test(lines[i + 1] ?? '')
    try {
      // A line such as "a": 1 becomes a row with one column when braces are put around it.
      const row: Row = JSON.parse(isRow ? entry : `{${entry}}`)
      // The comma was cut off before parsing, so JSON.parse can't complain about it, and both
      // cases have to be checked by hand.
      if (isLast && entry !== written) throw new Error('the last row has no comma behind it')
      if (!isLast && entry === written) throw new Error('the comma behind it is missing')
      yield { file, line: i + 1, row, id: isRow ? row[key ?? Object.keys(row)[0]] : Object.keys(row)[0] }
    } catch (error) {
      // If the entry itself parses, the error is one of the two about commas, and its own message
      // is taken.
      const reason = errorOf(isRow ? `[${entry}]` : `{${entry}}`) ?? (error as Error).message
      yield unreadable(i + 1, damage ? reason : 'each row has to stand on one line')
      // The file is sound JSON, but laid out differently. One sentence is enough, as the lines
      // after it would fail for the same reason.
      if (!damage) return
      isNamed = true
    }
  }
  // The damage lies outside the rows, for example in a bracket, so the place found in the whole
  // text is named.
  if (damage && !isNamed) yield unreadable(...damage)
}

/** The most frequent of some values. */
function usual<T>(values: T[]): T | undefined {
  const counts = new Map<T, number>()
  for (const value of values) counts.set(value, (counts.get(value) ?? 0) + 1)
  // Sorting is stable, so among equally frequent values the one that came first wins. No values
  // give undefined.
  return [...counts].sort(([, a], [, b]) => b - a)[0]?.[0]
}

/**
 * A table that doesn't exist counts as empty; `missing` reports the columns that are named but not
 * there.
 */
const rowsOf = (tables: Tables, table: string) => tables.get(table) ?? []

/** No id comes twice. */
function* doubled(tables: Tables): Faults {
  // The last list joins the tables that share their ids, so a clash between two of them is found
  // like one within a table. Ids are compared as text: 5 and "5" are the same.
  for (const entries of [...tables.values(), ONE_CELL.flatMap(table => rowsOf(tables, table))]) {
    const first = new Map<string, Entry>()
    for (const entry of entries) {
      const other = first.get(`${entry.id}`)
      if (other) yield [entry, `has the same id as ${other.file}:${other.line}, and only one of them counts`]
      else first.set(`${entry.id}`, entry)
    }
  }
}

/**
 * 3 is a number, "3|0" is numbers in quotes, and anything else is words, even an empty text.
 */
const kindOf = (cell: Cell) =>
  typeof cell === 'number' ? 'a number' : /^[-\d.|_；]+$/.test(`${cell}`) ? 'numbers in quotes' : 'words'

/** An item of a list that was forgotten. */
const GAP = /(^|[|_；])([|_；]|$)/

/** What is wrong with a cell, where the others of its column hold `expected`. */
function oddity(column: string, cell: Cell | undefined, expected?: string): string | undefined {
  if (cell === undefined) return `lacks the column "${column}"`
  // Has to come before the search for gaps, whose pattern matches an empty text, too.
  if (cell === '') return OPTIONAL.test(column) ? undefined : `has nothing in "${column}"`
  if (`${cell}`.includes(';')) return `has ";" instead of "；" in "${column}" (${cell})`
  // Finds "1||2" as well as a separator at the beginning or the end.
  if (GAP.test(`${cell}`)) return `has an empty place in the list of "${column}" (${cell})`
  const kind = kindOf(cell)
  if (typeof cell === 'number' && cell < 0 && !MIXED.test(column)) return `has ${cell} in "${column}"`
  // A mixed column takes a number or a list of them, but words only where they are the usual kind.
  if (kind === expected || PRICE_OR_WORDS.test(column) || (MIXED.test(column) && kind !== 'words')) return
  return `has ${kind} in "${column}" (${cell}), where the other rows have ${expected}`
}

/** Every row has the columns of the others, and in each column the same kind of cell. */
function* unlikeOthers(tables: Tables): Faults {
  for (const [table, entries] of tables) {
    // Settings and texts differ from entry to entry, so comparing them with each other would tell
    // nothing.
    if (!table.startsWith('excel_')) continue
    for (const column of new Set(entries.flatMap(({ row }) => Object.keys(row)))) {
      const having = entries.filter(({ row }) => column in row)
      // Empty cells are left out, or a column that is often empty would expect words.
      const expected = usual(having.filter(({ row }) => row[column] !== '').map(({ row }) => kindOf(row[column])))
      // The majority decides who is wrong. Of four rows, two with the column are blamed for having
      // it; if three have it, the fourth is blamed for lacking it.
      if (having.length <= entries.length / 2) {
        for (const entry of having) yield [entry, `has a column "${column}", which the other rows lack`]
      } else {
        for (const entry of entries) {
          const fault = oddity(column, entry.row[column], expected)
          if (fault) yield [entry, fault]
        }
      }
    }
  }
}

/**
 * "excel_hero.heroPrice words" becomes "heroPrice", the name that stands in the file.
 */
const shortName = (column: string) => column.replace(/^.+\.| .+$/g, '')

/** The cells of a column. */
function* cellsOf(tables: Tables, name: string): Generator<[Entry, Cell]> {
  const [table, column] = name.split('.')
  for (const entry of rowsOf(tables, table)) {
    // A reader may give several cells of a row or none. Without one the cell is taken as it is,
    // and rows that lack the column are passed over.
    for (const cell of READERS[name]?.(entry.row) ?? (column in entry.row ? [entry.row[column]] : []))
      yield [entry, cell]
  }
}

/** The ids in a column. */
function* idsOf(tables: Tables, name: string): Generator<[Entry, id: string]> {
  for (const [entry, cell] of cellsOf(tables, name)) {
    // An amount such as "3|50" has its id in front. What a reader gives is one id already, even
    // with a "|" in it, as in hero and skin; other cells are split into lists.
    const ids = WITH_COUNT.has(name) ? [`${cell}`.split('|')[0]] : name in READERS ? [cell] : listOf(cell)
    // Empty cells and 0 stand for nothing and name no row.
    for (const id of ids) if (id && id !== '0') yield [entry, `${id}`]
  }
}

/** Every cell is written as its column, or the id of its row, wants it. */
function* misshapen(tables: Tables): Faults {
  for (const [form, columns] of FORMS) {
    const cells = columns.flatMap(column =>
      Array.from(cellsOf(tables, column), ([entry, cell]) => ({ entry, cell, column })),
    )
    // Some forms allow an empty cell, which would be of no use as an example in the message.
    const sound = cells.filter(({ cell }) => cell !== '' && form.test(`${cell}`))
    for (const { entry, cell, column } of cells) {
      if (form.test(`${cell}`)) continue
      // Columns of one form share their examples, in case a column has no sound cell of its own.
      const like = sound.find(other => other.column === column) ?? sound[0]
      yield [entry, `has "${cell}" in "${shortName(column)}" instead of something like "${like?.cell}"`]
    }
  }
  for (const [column, expectedOf] of Object.entries(FOLLOWING)) {
    for (const [entry, cell] of cellsOf(tables, column)) {
      // For heroID 110013 the code is 11001 - 10000 = 1001, so race has to be 51, level 3 and
      // skill "10011|10014". The comparison is strict: the text "3" isn't the number 3.
      const expected = expectedOf(entry.row)
      if (cell !== expected) yield [entry, `has "${cell}" in "${shortName(column)}" instead of "${expected}"`]
    }
  }
}

/**
 * The place of a numeral is its value, from 零 at 0 to 十 at 10.
 */
const NUMERALS = '零一二三四五六七八九十'
const numberOf = (word: string) => (/\d/.test(word) ? Number(word) : NUMERALS.indexOf(word.replace('两', '二')))

/** Texts say the numbers that count. */
function* untrue(tables: Tables): Faults {
  for (const [column, numbersOf] of Object.entries(SAID)) {
    for (const [entry, text] of cellsOf(tables, column)) {
      // Digits and Chinese numerals count alike. A text without any gives an empty list, so that
      // each number of the row is unsaid.
      const said = `${text}`.match(/\d+(\.\d+)?|[一二两三四五六七八九十]/g)?.map(numberOf) ?? []
      // players read shares as percent
      const numbers = numbersOf(entry.row)
        .map(Math.abs)
        .map(number => (number < 1 ? +(number * 100).toFixed(2) : number))
      // The search gives undefined if all is said. A plain test for truth below would overlook an
      // unsaid 0.
      const unsaid = numbers.find(number => !said.includes(number))
      if (unsaid !== undefined) yield [entry, `says "${text}", though it is ${unsaid}`]
    }
  }
}

/** Things cost as much everywhere, bring what no other one brings, and are worth no more than they cost. */
function* unfair(tables: Tables): Faults {
  for (const column of UNIQUE) {
    // Begun anew for each column, so equal cells in different columns don't clash.
    const first = new Map<Cell, Entry>()
    for (const [entry, cell] of cellsOf(tables, column)) {
      const other = first.get(cell)
      if (other) yield [entry, `brings ${cell} (in "${shortName(column)}"), as ${other.file}:${other.line} does`]
      else first.set(cell, entry)
    }
  }
  for (const [column, name] of REPEATED) {
    for (const [entry, cell] of cellsOf(tables, column)) {
      const item = rowsOf(tables, 'excel_props').find(({ id }) => id === entry.id)
      // An id without an item is no matter of prices; `unknownIds` looks for those.
      if (!item || item.row[name] === cell) continue
      yield [entry, `has "${cell}" in "${shortName(column)}", but ${item.file}:${item.line} has "${item.row[name]}"`]
    }
  }
  for (const [worth, cost] of SOLD) {
    const costs = [...cellsOf(tables, cost)]
    for (const [entry, cell] of cellsOf(tables, worth)) {
      // The cost stands in the same row, or, for constants, in an entry of its own, which is then
      // the first and only one.
      const price = (costs.find(([other]) => other === entry) ?? costs[0])?.[1]
      // The "0|" in front gives a plain 0 a currency: "0|0" is nothing of nothing, while "0|3|50"
      // is cut down to 3 and 50.
      const [[money, gain], [currency, least]] = [cell, price].map(amount => `0|${amount}`.split('|').slice(-2))
      // Different currencies can't be compared and pass. Getting back the full price is allowed.
      if (money === currency && +gain > +least) yield [entry, `is sold for ${cell}, more than it costs (${price})`]
    }
  }
}

/** A card names every hero to whom it gives something. */
function* unnamed(tables: Tables): Faults {
  // Leaves out the last digit, the level, so that all levels of a hero give the same number.
  const lineOf = (id: Cell) => Math.floor(+id / 10)
  for (const entry of rowsOf(tables, 'excel_battleCard211114')) {
    const { cardReq, baseEffectTarget, triggerEffectTarget } = entry.row
    for (const target of [baseEffectTarget, triggerEffectTarget].flatMap(listOf)) {
      const levels = rowsOf(tables, 'excel_hero').filter(({ id }) => lineOf(id) === lineOf(target))
      // The most frequent name is taken, so a single misnamed level doesn't put the blame on the
      // card. Targets that are no heroes give no name and are skipped.
      const name = usual(levels.map(({ row }) => `${row.heroName}`))
      if (name && !`${cardReq}`.includes(name)) yield [entry, `says "${cardReq}", though it is for ${name}`]
    }
  }
}

/** Every id stands where the game looks for it. */
function* unknownIds(tables: Tables): Faults {
  for (const [column, ...places] of IDS) {
    for (const place of places) {
      const rows = rowsOf(tables, place).map(({ id }) => `${id}`)
      // A place is a table, a "table.column" or a source file. Each of the three parts covers one
      // of these and is empty for the others, save that a table may have ids beside its rows.
      const known = new Set([...rows, ...(BESIDE[place] ?? []), ...[...idsOf(tables, place)].map(([, id]) => id)])
      for (const [entry, id] of idsOf(tables, column)) {
        if (known.has(id)) continue
        const [table] = place.split(' ')
        const named = `names ${id} in "${shortName(column)}", but ${table} has no such row`
        // A special message comes first. An id that is the row's own means that its counterpart is
        // lacking; any other is named with its column.
        yield [entry, MISSING[column]?.(id) ?? (id === `${entry.id}` ? `lacks a row in ${table}` : named)]
      }
    }
  }
}

/** Levels are complete, and what they share is the same. */
function* brokenLevels(tables: Tables): Faults {
  for (const [table, { count, same, isPlain }] of Object.entries(LEVELS)) {
    // Plain rows have to go first, or they would be counted as levels of something.
    const entries = rowsOf(tables, table).filter(({ row }) => !isPlain?.(row))
    for (const entry of entries) {
      // Ids 110011 to 110015 are levels of one thing, and those that end in the same digit are at
      // one level.
      const levels = entries.filter(({ id }) => Math.floor(+id / 10) === Math.floor(+entry.id / 10))
      const atLevel = entries.filter(({ id }) => +id % 10 === +entry.id % 10)
      // Gives the first column in which the entry departs from the most frequent value among the
      // others.
      const oddOne = (columns: RegExp, others: Entry[]) =>
        Object.keys(entry.row).find(
          name => columns.test(name) && entry.row[name] !== usual(others.map(({ row }) => row[name])),
        )
      const column = oddOne(same, levels)
      if (column) yield [entry, `has another "${column}" than its other levels`]
      const step = oddOne(BY_LEVEL, atLevel)
      if (step) yield [entry, `has another "${step}" than the others at its level`]
      // The first level has none before it; the empty row gives no columns to compare.
      const before = levels[levels.indexOf(entry) - 1]?.row ?? {}
      const weaker = Object.keys(before).find(name => GROWING.test(name) && entry.row[name] <= before[name])
      if (weaker) yield [entry, `has no more "${weaker}" than the level before`]
      // Reported at the first level alone, so a lacking level gives one fault and not one for each
      // row.
      if (entry === levels[0] && count && levels.length !== count) {
        yield [entry, `has ${levels.length} levels instead of ${count}`]
      }
    }
  }
}

/**
 * Read as UTC, so no change of clocks shifts the seconds between two rows. The form of these cells
 * is checked by `misshapen`, which runs earlier.
 */
const timeOf = (cell: Cell) => Date.parse(`${cell}Z`.replace('_', 'T'))

/** Ids, sums and times go on from row to row. */
function* brokenOrder(tables: Tables): Faults {
  const pairsOf = (table: string) => {
    const entries = rowsOf(tables, table)
    // Without the first row, index i points to the row before the entry. Tables with fewer than
    // two rows give no pairs.
    return entries.slice(1).map((entry, i): [before: Entry, entry: Entry] => [entries[i], entry])
  }
  for (const table of COUNTED) {
    for (const [before, entry] of pairsOf(table)) {
      if (entry.id !== +before.id + 1) yield [entry, `follows ${before.id}, though the rows of this table are counted`]
    }
  }
  for (const [table, sum, part] of SUMS) {
    for (const [{ row }, entry] of pairsOf(table)) {
      // After a row with sum 10 and part 5, the next sum has to be 15. The first row has nothing
      // to be compared with.
      const expected = +row[sum] + +row[part]
      if (entry.row[sum] !== expected) yield [entry, `has ${entry.row[sum]} in "${sum}" instead of ${expected}`]
    }
  }
  for (const [table, start, end] of TIMES) {
    for (const entry of rowsOf(tables, table)) {
      if (timeOf(entry.row[start]) > timeOf(entry.row[end])) yield [entry, 'ends before it begins']
    }
    for (const [{ row }, entry] of pairsOf(table)) {
      // Times are in milliseconds, so 1000 is the one second between an end and the next start.
      if (timeOf(entry.row[start]) === timeOf(row[end]) + 1000) continue
      yield [entry, "doesn't begin a second after the end of the row before"]
    }
  }
}

/** Every picture has a drawing. */
async function* undrawn(tables: Tables) {
  // the drawings read the tables, too, and fail if they can't
  const { drawings } = await import('../art/pictures')
  const isDrawn = (place: string, name: string) => {
    const drawing = drawings[place]
    try {
      // A part that a drawing lacks shows up as "undefined" in its text. If there is no drawing at
      // all, stringify gives no text, `includes` throws, and the picture counts as undrawn.
      return !JSON.stringify(typeof drawing === 'function' ? drawing(name) : drawing).includes('undefined')
    } catch {
      return false
    }
  }
  for (const [column, place] of Object.entries(PICTURES)) {
    for (const [entry, name] of cellsOf(tables, column)) {
      if (!isDrawn(place, `${name}`)) yield [entry, `names the picture "${name}", which nobody draws`] as const
    }
  }
}

const settingsOf = (name: string) => EDITIONS.map(edition => `${edition}.${name}`)

/** Settings are of the kind that the client expects. */
function* unfitSettings(tables: Tables): Faults {
  for (const [name, [form, wanted]] of Object.entries(SETTINGS)) {
    for (const [entry, value] of settingsOf(name).flatMap(column => [...cellsOf(tables, column)])) {
      // Written as JSON, the text "true" keeps its quotes and can be told from the value true.
      const written = JSON.stringify(value)
      if (!form.test(written)) yield [entry, `is ${written} instead of ${wanted}`]
    }
  }
}

/** Columns and settings that `facts.ts` names, but nobody has: their check would never find anything. */
function missing(tables: Tables): string[] {
  const named = [
    ...[...FORMS.flatMap(([, columns]) => columns), ...IDS.map(([column]) => column)],
    ...[...UNIQUE, ...SOLD.flat(), ...REPEATED.map(([column]) => column)],
    ...[...[FOLLOWING, SAID, PICTURES].flatMap(Object.keys), ...Object.keys(SETTINGS).flatMap(settingsOf)],
  ]
  return named.flatMap(name => {
    const [table, column] = name.split('.')
    // Columns with a reader are made up by it and stand in no row under that name, so for them any
    // row of the table will do.
    const isThere = rowsOf(tables, table).some(({ row }) => name in READERS || column in row)
    return isThere ? [] : [`${table}.json: lacks "${column}", which tools/tables/facts.ts names`]
  })
}

interface Result {
  /** What is wrong, and where: one mistake for each row. */
  faults: string[]
  /** Whether the files can be read, whatever they say. */
  canBeRead: boolean
}

/** Finds mistakes that players would meet. */
export async function checkTables(sources = readSources()): Promise<Result> {
  const unreadable: string[] = []
  const tables: Tables = new Map()
  for (const [file, text] of Object.entries(sources)) {
    const entries = [...readEntries(file, text)]
    unreadable.push(...entries.filter(entry => typeof entry === 'string'))
    tables.set(
      basename(file, '.json'),
      entries.filter(entry => typeof entry !== 'string'),
    )
  }
  // whatever names those rows would seem to be wrong
  if (unreadable.length) return { faults: unreadable, canBeRead: false }

  // Keyed by the entry itself, not by its id, since two rows may share an id.
  const faults = new Map<Entry, string>()
  const finders = [
    ...[doubled, unlikeOthers, misshapen, unfitSettings, untrue, unknownIds],
    ...[undrawn, unfair, unnamed, brokenLevels, brokenOrder],
  ]
  for (const find of finders) {
    // `for await` takes plain generators as well as the asynchronous `undrawn`. Later faults of
    // the same entry are dropped, as they often follow from the first.
    for await (const [entry, fault] of find(tables)) if (!faults.has(entry)) faults.set(entry, fault)
  }
  const inRows = Array.from(faults, ([{ file, line, row, id }, fault]) => {
    // A column such as heroName makes the row easier to find than its id alone.
    const name = Object.entries(row).find(([column]) => column.endsWith('Name'))?.[1]
    return `${file}:${line}: ${name ? `${name} ` : ''}${id} ${fault}`
  })
  return { faults: [...missing(tables), ...inRows], canBeRead: true }
}

// Importing this module runs no check; tests or tools can call `checkTables` with sources of their
// own.
if (isMain(import.meta.filename)) {
  const { faults } = await checkTables()
  if (faults.length) {
    console.error(faults.join('\n'))
    process.exit(1)
  }
}
