import { existsSync, readdirSync, readFileSync } from 'node:fs'
import { join, sep } from 'node:path'
import { Fault } from './Fault'

const assets = join(import.meta.dirname, '../assets')

/** Complete pictures: half of one would not be shown at all, nor a JPEG with the four colours of print. */
const PNG = String.raw`\x89PNG.*IEND`
const JPEG = String.raw`\xff\xd8\xff(?!.*\xff[\xc0-\xc2]\0\x14).*\xff\xda(?!.*\xff\xda).*\xff\xd9`
const SVG = String.raw`(?!.*<text\b).*<svg\b.*</svg>`

/** What the files of each folder may be, and how that is seen from their content. */
const KINDS = {
  art: [
    'a complete PNG, JPEG (in RGB, not in print colours) or SVG (its texts as outlines)',
    RegExp(`^(${PNG}|${JPEG}|${SVG})`, 's'),
  ],
  figures: ['a complete PNG, or a skeleton as the build writes it', RegExp(`^(${PNG}|\\{)`, 's')],
  sound: ['an MP3', /^(ID3|\xff[\xe0-\xff])/],
} as const

/**
 * Files that take the place of what the build makes, by the path of what they replace. `made` names all paths; a file
 * that would replace nothing is misspelt.
 */
export function ownFiles(kind: keyof typeof KINDS, made: Iterable<string>, folder = join(assets, kind)) {
  const paths = new Set(made)
  const files = existsSync(folder) ? readdirSync(folder, { recursive: true, withFileTypes: true }) : []
  const own = new Map<string, Buffer>()
  const faults: string[] = []
  // desktops leave hidden files of their own
  for (const { name, parentPath } of files.filter(file => file.isFile() && !file.name.startsWith('.'))) {
    const file = join(parentPath, name)
    const path = file.slice(folder.length + 1).replaceAll(sep, '/')
    const content = readFileSync(file)
    const [wanted, look] = KINDS[kind]
    if (!paths.has(path)) faults.push(`${file} would replace nothing: the game has no ${path}`)
    else if (!look.test(content.toString('latin1'))) faults.push(`${file} has to be ${wanted}`)
    own.set(path, content)
  }
  if (faults.length) throw new Fault(faults.join('\n'))
  return own
}
