/*
 * Generates type declarations from the layouts and the simplified texts, and the source of the
 * messages from the wire declarations. Importing it writes nothing; running it does.
 */
import { mkdirSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { declarations } from '../practice/wire/declarations'
import { fail } from './Fault'
import { isMain } from './isMain.mjs'
import { readLayouts } from './layouts'
import { writeTypes } from './layouts/types'
import { readWords } from './tables'

const folder = join(import.meta.dirname, '../build/types')

/**
 * The export makes the file a module, so the declaration adds to the existing Dictionary instead
 * of replacing the module. Its relative path counts from build/types. Keys are written bare and
 * must be valid names.
 */
const writeWords = (words: Record<string, string>) => `// Written by the build from assets/i18n/cn.json.
export {}

declare module '../../src/data/LanguageUtils' {
  interface Dictionary {
${Object.entries(words)
  .map(([key, text]) => `    /** ${text.replaceAll('\n', ' ')} */\n    ${key}: string`)
  .join('\n')}
  }
}
`

/** Writes the types by which the editor knows the nodes of layouts, the texts and the messages. */
export function writeAllTypes() {
  mkdirSync(folder, { recursive: true })
  writeFileSync(join(folder, 'layouts.d.ts'), writeTypes(readLayouts()))
  writeFileSync(join(folder, 'words.d.ts'), writeWords(readWords('cn')))
  writeFileSync(join(import.meta.dirname, '../practice/messages.ts'), declarations())
}

if (isMain(import.meta.filename)) {
  try {
    writeAllTypes()
  } catch (error) {
    fail(error)
  }
}
