// Starts the traditional dictionary anew, as a copy of the simplified one: npx tsx tools/texts/rebuild.ts
import { readFileSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'

export function rebuildDictionary(assets: string) {
  const dictionary = JSON.parse(readFileSync(join(assets, 'i18n/cn.json'), 'utf8'))
  writeFileSync(join(assets, 'i18n/tw.json'), `${JSON.stringify(dictionary, null, 2)}\n`)
}

if (process.argv[1] === import.meta.filename) rebuildDictionary(join(import.meta.dirname, '../../assets'))
