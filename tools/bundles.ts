import { createHash } from 'node:crypto'
import { cpSync, existsSync, readdirSync, readFileSync, writeFileSync } from 'node:fs'
import { join, sep } from 'node:path'
import { resManager } from '../src/control/resManager'
import { LanguageUtils } from '../src/data/LanguageUtils'
import type { FileEntry } from '../src/engine'
import { keptAt, type ReleaseFiles } from '../src/engine/files/bundles'
import { isMain } from './isMain.mjs'

/** Files below this size take less time on a phone's line than the request for them. */
const SMALL = 16 * 1024
/** Greatest size of a bundle. Players fetch a whole bundle again when one small file in it changes. */
const MOST = 160 * 1024
const FEWEST = 3

/** Lists of files whose small ones are bundled, in the order in which a player needs them. */
const SOURCES: (() => FileEntry[])[] = [
  () => resManager.loadRes,
  () => resManager.mainRes,
  () => [...resManager.adventureMapRes, ...resManager.adventureMainRes],
  () => resManager.pickRes,
  () => [...resManager.fightRes, ...resManager.getHeroResources([])],
]

const hashOf = (content: string | Uint8Array) => createHash('sha256').update(content).digest()
const stampOf = (content: string | Uint8Array) => hashOf(content).toString('hex', 0, 4)

/** Paths of the files, an atlas with its pictures. */
export function pathsOf(entries: readonly FileEntry[], folder: string): string[] {
  return entries.flatMap(({ url }) => {
    const [path] = url.split('?')
    if (!path.endsWith('.atlas') || !existsSync(join(folder, path))) return path
    const { pages = 1 } = JSON.parse(readFileSync(join(folder, path), 'utf8'))
    return [path, ...Array.from({ length: pages }, (_, i) => path.replace('.atlas', i ? `-${i}.png` : '.png'))]
  })
}

/** Groups small files by the list that wants them first. Files of one language have groups of their own. */
function groupFiles(folder: string) {
  const groups = new Map<string, Map<string, Buffer>>()
  const seen = new Set<string>()
  const language = LanguageUtils.language
  for (const [place, list] of SOURCES.entries()) {
    for (const other of [LanguageUtils.CHINESE, LanguageUtils.TRADITIONALCHINESE]) {
      LanguageUtils.language = other
      for (const path of pathsOf(list(), folder)) {
        if (seen.has(path) || !existsSync(join(folder, path))) continue
        seen.add(path)
        const content = readFileSync(join(folder, path))
        if (content.length >= SMALL) continue
        const [own] = /\b(cn|tw)(?=\/)/.exec(path) ?? ['']
        const group = `${place} ${own}`
        groups.set(group, (groups.get(group) ?? new Map()).set(path, content))
      }
    }
  }
  LanguageUtils.language = language
  return groups.values()
}

/** Divides files into parts. A file stays in its part when others come or go, unless the number of parts changes. */
function partsOf(files: Map<string, Buffer>) {
  const size = [...files.values()].reduce((sum, { length }) => sum + length, 0)
  const count = Math.ceil(size / MOST)
  const parts = Array.from({ length: count }, (): [string, Buffer][] => [])
  for (const file of files) parts[hashOf(file[0]).readUInt32LE() % count].push(file)
  return parts
}

interface Bundle {
  name: string
  content: Buffer
  files: [path: string, size: number][]
}

/** The bundles of a client. Each is named by its content, so that browsers keep it until one of its files has changed. */
export function planBundles(folder: string): Bundle[] {
  const parts = [...groupFiles(folder)].flatMap(partsOf).filter(({ length }) => length >= FEWEST)
  return parts.map(part => {
    const content = Buffer.concat(part.map(([, bytes]) => bytes))
    const name = keptAt('bundle.bin', stampOf(content))
    return { name, content, files: part.map(([path, { length }]) => [path, length]) }
  })
}

/** Files that browsers keep. The client reads its tables, texts and settings anew at each start. */
const KEPT = /^(common|cn|tw|res|dragon|tower|face|sound)\b.*\.|^(ui|fileconfig)\.json/

/**
 * Gives a built client the files that browsers keep, each under a name that changes with its content: a copy of every
 * single file, the small ones also in bundles, and the list of both, which the page names.
 */
export function bundleFiles(folder: string) {
  const bundles = planBundles(folder)
  for (const { name, content } of bundles) writeFileSync(join(folder, name), content)
  const release: Required<ReleaseFiles> = {
    bundles: Object.fromEntries(bundles.map(({ name, files }) => [name, files])),
    stamps: {},
  }
  const files = readdirSync(folder, { recursive: true, encoding: 'utf8' }).map(file => file.split(sep).join('/'))
  for (const file of files.filter(file => KEPT.test(file)).sort()) {
    release.stamps[file] = stampOf(readFileSync(join(folder, file)))
    cpSync(join(folder, file), join(folder, keptAt(file, release.stamps[file])))
  }
  const list = JSON.stringify(release)
  const name = keptAt('release.json', stampOf(list))
  writeFileSync(join(folder, name), list)
  // it is on its way while the scripts are still coming
  const link = `<link rel="preload" as="fetch" crossorigin href="${name}">`
  const page = join(folder, 'index.html')
  writeFileSync(page, readFileSync(page, 'utf8').replace('</head>', `  ${link}\n  </head>`))
}

if (isMain(import.meta.filename)) bundleFiles(process.argv[2])
