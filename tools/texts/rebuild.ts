// Starts the traditional dictionary of a built client anew, as a copy of the simplified one:
// npx tsx tools/texts/rebuild.ts [folder of the client]
import { readFileSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { isMain } from '../isMain.mjs'

export function rebuildDictionary(client: string) {
  const dictionary = JSON.parse(readFileSync(join(client, 'json/i18n/cn.json'), 'utf8'))
  writeFileSync(join(client, 'json/i18n/tw.json'), JSON.stringify(dictionary))
}

if (isMain(import.meta.filename)) rebuildDictionary(process.argv[2] ?? 'dist')
