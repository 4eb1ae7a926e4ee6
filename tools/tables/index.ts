import { cpSync, mkdirSync, readdirSync, readFileSync, writeFileSync } from 'node:fs'
import { basename, dirname, join } from 'node:path'
import LZString from 'lz-string'
import { traditional } from '../traditional'

const assets = join(import.meta.dirname, '../../assets')

const read = (path: string) => JSON.parse(readFileSync(join(assets, path), 'utf8'))

/** Paths of the tables or texts. Desktops leave files of their own beside them. */
export const listFiles = (folder: 'tables' | 'texts') =>
  readdirSync(join(assets, folder)).flatMap(file => (file.endsWith('.json') ? `${folder}/${file}` : []))

/** The game tables as one document: rows by table name. */
export const readTables = (): Record<string, object[]> =>
  Object.fromEntries(listFiles('tables').map(path => [basename(path, '.json'), read(path)]))

/** All texts are written in simplified Chinese; the build turns them into the other script. */
const SCRIPTS = { cn: (text: string) => text, tw: traditional }
type Language = keyof typeof SCRIPTS

const readText = (path: string, language: Language) =>
  SCRIPTS[language](JSON.stringify(JSON.parse(readFileSync(join(assets, path), 'utf8'))))

/** The texts of the client in one language. */
export const readWords = (language: Language) => JSON.parse(readText('i18n/cn.json', language))

/** Packs tables, rules texts and dictionaries as the client loads them. */
export function buildTables(out: string) {
  const write = (path: string, text: string) => {
    const file = join(out, 'json', path)
    mkdirSync(dirname(file), { recursive: true })
    writeFileSync(file, text)
  }
  for (const language of Object.keys(SCRIPTS) as Language[]) {
    const tables = LZString.compressToEncodedURIComponent(SCRIPTS[language](JSON.stringify(readTables())))
    // Both editions have the same tables.
    for (const edition of ['in', 'os']) write(`excel/${edition}/${language}/excel_json.json`, tables)
    for (const path of listFiles('texts')) write(`${language}/${basename(path)}`, readText(path, language))
    write(`i18n/${language}.json`, readText('i18n/cn.json', language))
  }
  for (const file of ['config.json', 'config_os.json']) cpSync(join(assets, file), join(out, 'json', file))
}
