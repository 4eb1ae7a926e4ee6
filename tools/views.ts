/*
 * Searches the sources as plain text, without parsing: it first gathers used names from all files,
 * then reports layout classes not among them and exits with 1.
 */
import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'

/** Finds classes with a layout of their own that can never be shown: nothing registers, makes or extends them. */
const src = join(import.meta.dirname, '../src')
/**
 * Tests and fixtures are left out, so a class used only there is still reported.
 */
const files = readdirSync(src, { recursive: true, encoding: 'utf8' })
  .filter(file => file.endsWith('.ts') && !/(\.test|fixture)\.ts$/.test(file))
  .map(file => ({ file, text: readFileSync(join(src, file), 'utf8') }))

const used = new Set<string>()
for (const { text } of files) {
  // Takes every word up to the first closing bracket, property names included.
  for (const [, names] of text.matchAll(/\bregister(?:Views|Rows)?\(([^)]*)\)/g)) {
    for (const [name] of names.matchAll(/[\w$]+/g)) used.add(name)
  }
  for (const [, name] of text.matchAll(/\b(?:new|extends|cellClass =) ([\w$]+)/g)) used.add(name)
}

const faults = files.flatMap(({ file, text }) =>
  [...text.matchAll(/^(?:export )?(?:abstract )?class ([\w$]+) extends (?:scene|row|withLayout)\(/gm)]
    .filter(([, name]) => !used.has(name))
    .map(([, name]) => `src/${file}: ${name} has a layout, but nobody registers it`),
)

if (faults.length) {
  console.error(faults.join('\n'))
  process.exit(1)
}
