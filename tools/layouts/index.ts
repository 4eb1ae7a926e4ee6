import { mkdirSync, readdirSync, readFileSync, writeFileSync } from 'node:fs'
import { join, relative, sep } from 'node:path'
import type { LayoutMap, NodeSpec } from '../../src/engine/layout'
import { Fault } from '../Fault'
import { checkLayouts } from './check'

const root = join(import.meta.dirname, '../..')

/** All layouts by name, which is the path in ui/ without its ending. */
export function readLayouts(folder = join(root, 'ui')): LayoutMap {
  const layouts: Record<string, NodeSpec> = {}
  for (const entry of readdirSync(folder, { recursive: true, withFileTypes: true })) {
    if (!entry.isFile() || !entry.name.endsWith('.json')) continue
    const path = join(entry.parentPath, entry.name)
    const name = relative(folder, path).split(sep).join('/').slice(0, -'.json'.length)
    try {
      layouts[name] = JSON.parse(readFileSync(path, 'utf8'))
    } catch (error) {
      throw new Fault(`ui/${name}.json: ${(error as Error).message}`)
    }
  }
  return Object.fromEntries(Object.entries(layouts).sort(([a], [b]) => (a < b ? -1 : 1)))
}

/** What `JSON.stringify` makes of a layout: pictures get the nine-slice margins of their drawings, if they have none. */
export const withMargins = (drawings: Record<string, { grid?: string }>) => (_: string, value: NodeSpec | null) =>
  typeof value?.skin === 'string' ? { grid: drawings[value.skin]?.grid, ...value } : value

/** Merges the layouts into one file for the client. */
export function buildLayouts(out: string) {
  const layouts = readLayouts()
  const drawings = JSON.parse(readFileSync(join(root, 'build/art.json'), 'utf8'))
  const faults = checkLayouts(layouts)
  mkdirSync(out, { recursive: true })
  writeFileSync(join(out, 'ui.json'), JSON.stringify(layouts, withMargins(drawings)))
  // Thrown last, so that a fault in one layout does not keep others from being shown.
  if (faults.length) throw new Fault(`The layouts have faults:\n${faults.join('\n')}`)
}
