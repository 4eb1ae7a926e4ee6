import { readdirSync, readFileSync } from 'node:fs'
import { join, relative, sep } from 'node:path'

/** The rooms from the ground up. A file imports only from its own room or from those before it. */
const ROOMS = [
  'engine', // display tree, input, time, files, sound; nothing else imports the drawing libraries
  'framework', // layers, screen base, event bus, pools, utilities
  'data', // the store: records, tables, texts, shared operations
  'platform', // bridges to the app shell and the mini-game hosts
  'rules', // plain functions on records, drawing nothing
  'net', // frames, delivery, heartbeat, messages
  'control', // opens and closes every screen
  'script', // behaviours and small views that all screens share
  'fight',
  'match',
  'lobby',
  'adventure',
  'guide',
  'account',
  'boot', // the only room that may import all others
]

/** Two holders that import types only, so that every room may import them. */
const HOLDERS = ['data/Data', 'control/Control']

const LIBRARIES: Record<string, string> = { 'pixi.js': 'engine', howler: 'engine' }

const src = join(import.meta.dirname, '../src')
const faults: string[] = []

for (const entry of readdirSync(src, { recursive: true, withFileTypes: true })) {
  // tests and their fixtures may import from everywhere
  if (!entry.isFile() || !entry.name.endsWith('.ts') || /(\.test|^fixture)\.ts$/.test(entry.name)) continue
  const path = join(entry.parentPath, entry.name)
  const file = relative(src, path).split(sep).join('/')
  const room = file.split('/')[0]
  if (!ROOMS.includes(room)) faults.push(`src/${file}: the house has no room of that name`)
  for (const [, typeOnly, from] of readFileSync(path, 'utf8').matchAll(
    /^\s*(?:import|export)\s(type\s)?(?:[^'";]*?\sfrom\s)?['"]([^'"]+)['"]/gm,
  )) {
    const library = Object.keys(LIBRARIES).find(name => from === name || from.startsWith(`${name}/`))
    if (library && LIBRARIES[library] !== room) faults.push(`src/${file}: ${library} belongs to ${LIBRARIES[library]}/`)
    if (!from.startsWith('.')) continue
    const target = relative(src, join(entry.parentPath, from)).split(sep).join('/')
    const holder = HOLDERS.includes(target) || (typeOnly && HOLDERS.includes(file.slice(0, -3)))
    const other = target.split('/')[0]
    if (other === '..') faults.push(`src/${file}: ${from} lies outside the client`)
    else if (!holder && ROOMS.indexOf(other) > ROOMS.indexOf(room)) {
      faults.push(`src/${file}: ${room}/ stands below ${other}/; use a name, a holder, a reader group or an event`)
    }
  }
}

if (faults.length) {
  console.error(faults.join('\n'))
  process.exit(1)
}
