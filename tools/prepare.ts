import { join } from 'node:path'
import { buildArt } from './art'
import { buildSkeletons } from './figures'
import { buildLayouts } from './layouts'
import { buildSounds } from './sounds'
import { buildTables } from './tables'

/** Everything that the client loads beside its code. Each step keeps what has not changed since the last time. */
export async function prepare(out = join(import.meta.dirname, '../build/public')) {
  buildTables(out)
  await buildSounds(out)
  await buildSkeletons(out)
  await buildArt(out)
  buildLayouts(out)
}

if (process.argv[1] === import.meta.filename) await prepare()
