import { existsSync } from 'node:fs'
import { join } from 'node:path'
import { buildArt } from './art'
import { Fault, fail } from './Fault'
import { buildSkeletons } from './figures'
import { isMain } from './isMain.mjs'
import { buildLayouts } from './layouts'
import { buildSounds } from './sounds'
import { buildTables } from './tables'
import { checkTables } from './tables/check'
import { writeAllTypes } from './types'

const out = join(import.meta.dirname, '../build/public')

async function make(mayHaveFaults: boolean) {
  const { faults, canBeRead } = await checkTables()
  const report = `The tables have faults:\n${faults.join('\n')}`
  if (!canBeRead || (faults.length && !mayHaveFaults)) throw new Fault(report)
  if (faults.length) console.warn(report)
  if (!existsSync(out)) console.log('Drawing the pictures and mixing the sounds of the game. This is done only once.')
  // other threads draw while this one goes on
  const drawings = Promise.all([buildArt(out), buildSkeletons(out), buildSounds(out)])
  writeAllTypes()
  buildTables(out)
  await drawings
  buildLayouts(out)
}

/**
 * Makes everything that the client loads beside its code. Each step keeps what has not changed since the last time.
 * Whoever only wants to look at the game may do so with faults in its tables, say at a hero whose last row is missing.
 */
export const prepare = ({ mayHaveFaults = true } = {}) => make(mayHaveFaults).catch(fail)

if (isMain(import.meta.filename)) await prepare({ mayHaveFaults: false })
