import { statSync } from 'node:fs'
import { join } from 'node:path'
import { gzipSync } from 'node:zlib'
import { build, type Rollup } from 'vite'
import { expect, test } from 'vitest'
import { resManager } from '../src/control/resManager'
import { LanguageUtils } from '../src/data/LanguageUtils'
import { pathsOf, planBundles } from './bundles'
import { readTables } from './tables'

/**
 * Limits for the files that every player waits for, measured without a browser, so that no growth goes unnoticed. The
 * pictures are measured as they are drawn. A release packs them to a third of that, so that more of them fit into
 * bundles; `npm run bench` measures the real transfer.
 */
const MOST = { requests: 86, megabytes: 7.5, kilobytesOfEach: 15.5, scriptKilobytes: 320 }

/** Files that hold something of each hero and item, and grow with their tables. */
const OF_EACH = /^(json\/excel|res\/atlas\/common\/(hero_head|role|prop_icon|card))\b/

/** Scripts until the loading screen: our own, and those that browsers keep when a release has changed only the former. */
const FIRST = [
  ['index', 'painter'],
  ['library~index', 'library~painter', 'rolldown-runtime'],
]

const root = join(import.meta.dirname, '../build/public')

test('the files until the lobby are few and small', () => {
  LanguageUtils.language = LanguageUtils.CHINESE
  const { configRes, i18nRes, logoRes, preRes, loadRes, mainRes } = resManager
  const entries = [configRes, i18nRes, logoRes, preRes, loadRes, mainRes].flat()
  const files = new Set(pathsOf(entries, root))
  const bytesOf = (all: string[]) => all.reduce((sum, file) => sum + statSync(join(root, file)).size, 0)
  const { excel_hero, excel_props } = readTables()
  const ofEach = [...files].filter(file => OF_EACH.test(file))
  const bundled = new Map(planBundles(root).flatMap(({ name, files }) => files.map(([path]) => [path, name])))
  const requests = new Set([...files].map(file => bundled.get(file) ?? file))
  expect(requests.size).toBeLessThanOrEqual(MOST.requests)
  expect(bytesOf([...files].filter(file => !ofEach.includes(file))) / 2 ** 20).toBeLessThanOrEqual(MOST.megabytes)
  expect(bytesOf(ofEach) / (excel_hero.length / 5 + excel_props.length) / 1000).toBeLessThan(MOST.kilobytesOfEach)
})

test('the script until the loading screen is small, and no release has a console for developers', async () => {
  const { output } = (await build({ logLevel: 'error', build: { write: false } })) as Rollup.RollupOutput
  const scripts = output.filter(file => file.type === 'chunk')
  const size = ({ code }: Rollup.OutputChunk) => gzipSync(code).length / 1000
  const [own, library] = FIRST.map(names => scripts.filter(({ name }) => names.includes(name)))
  expect([own.length, library.length]).toEqual(FIRST.map(({ length }) => length))
  // a script gets a new name with those that it imports
  const imported = library.flatMap(({ imports }) => imports)
  expect(own.filter(({ fileName }) => imported.includes(fileName))).toEqual([])
  expect(scripts.filter(({ name }) => name === 'eruda')).toEqual([])
  expect([...own, ...library].reduce((sum, script) => sum + size(script), 0)).toBeLessThanOrEqual(MOST.scriptKilobytes)
}, 60_000)
