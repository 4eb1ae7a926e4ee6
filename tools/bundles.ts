import { createHash } from 'node:crypto'
import { existsSync, mkdirSync, readdirSync, readFileSync, writeFileSync } from 'node:fs'
import { join, sep } from 'node:path'
import { resManager } from '../src/control/resManager'
import { LanguageUtils } from '../src/data/LanguageUtils'
import type { FileEntry } from '../src/engine'
import type { ReleaseFiles } from '../src/engine/files/bundles'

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
      // figures have no stamp, since browsers keep them from one release to the next
      const stamped = list().filter(({ url }) => url.includes('?'))
      for (const path of pathsOf(stamped, folder)) {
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
    const name = `bundles/${hashOf(content).toString('hex').slice(0, 16)}.bin`
    return { name, content, files: part.map(([path, { length }]) => [path, length]) }
  })
}

/** Files that are asked for with a stamp. */
const STAMPED = /^(common|cn|tw|res|sound)\b.*\.|^ui\.json/

/** A stamp for each file by its content, so that a returning player fetches only what has changed. */
function stampFiles(folder: string) {
  const files = readdirSync(folder, { recursive: true, encoding: 'utf8' }).filter(file => STAMPED.test(file))
  const stampOf = (file: string) => hashOf(readFileSync(join(folder, file))).toString('hex', 0, 4)
  return Object.fromEntries(files.map(file => [file.split(sep).join('/'), stampOf(file)]))
}

/** Puts the small files of a built client into bundles beside them, and tells the stamps of all. */
export function bundleFiles(folder: string) {
  const bundles = planBundles(folder)
  mkdirSync(join(folder, 'bundles'), { recursive: true })
  for (const { name, content } of bundles) writeFileSync(join(folder, name), content)
  const release: ReleaseFiles = {
    bundles: Object.fromEntries(bundles.map(({ name, files }) => [name, files])),
    stamps: stampFiles(folder),
  }
  writeFileSync(join(folder, 'bundles.json'), JSON.stringify(release))
}

if (process.argv[1] === import.meta.filename) bundleFiles(process.argv[2])
