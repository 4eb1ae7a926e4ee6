import { cpSync, mkdirSync, readdirSync, readFileSync, writeFileSync } from 'node:fs'
import { basename, dirname, join } from 'node:path'
import LZString from 'lz-string'
import { traditional } from './traditional'

const assets = join(import.meta.dirname, '../../assets')

const read = (path: string) => JSON.parse(readFileSync(join(assets, path), 'utf8'))

/** The game tables as one document: rows by table name. */
export const readTables = (): Record<string, object[]> =>
  Object.fromEntries(readdirSync(join(assets, 'tables')).map(file => [basename(file, '.json'), read(`tables/${file}`)]))

/** Packs tables, rules texts and dictionaries as the client loads them. */
export function buildTables(out: string) {
  const write = (path: string, text: string) => {
    const file = join(out, 'json', path)
    mkdirSync(dirname(file), { recursive: true })
    writeFileSync(file, text)
  }
  // The tables are written in simplified Chinese only, everything else in both scripts.
  const scripts = { cn: (text: string) => text, tw: traditional }
  for (const [language, convert] of Object.entries(scripts)) {
    const tables = LZString.compressToEncodedURIComponent(convert(JSON.stringify(readTables())))
    // Both editions play in the same world.
    for (const edition of ['in', 'os']) write(`excel/${edition}/${language}/excel_json.json`, tables)
    for (const text of readdirSync(join(assets, 'texts', language))) {
      write(`${language}/${text}`, JSON.stringify(read(`texts/${language}/${text}`)))
    }
    write(`i18n/${language}.json`, JSON.stringify(read(`i18n/${language}.json`)))
  }
  for (const file of ['config.json', 'config_os.json']) cpSync(join(assets, file), join(out, 'json', file))
}
