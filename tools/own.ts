import { existsSync, readdirSync, readFileSync } from 'node:fs'
import { join, sep } from 'node:path'

const assets = join(import.meta.dirname, '../assets')

/** What the files of each folder may be, and how that is seen from their content. */
const KINDS = {
  art: ['a PNG, a JPEG, or an SVG whose texts are outlines', /^(\x89PNG|\xff\xd8\xff|(?=.*<svg\b)(?!.*<text\b))/s],
  figures: ['a PNG, or a skeleton as the build writes it', /^(\x89PNG|\{)/],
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
  // desktops leave hidden files of their own
  for (const { name, parentPath } of files.filter(file => file.isFile() && !file.name.startsWith('.'))) {
    const file = join(parentPath, name)
    const path = file.slice(folder.length + 1).replaceAll(sep, '/')
    const content = readFileSync(file)
    const [wanted, look] = KINDS[kind]
    if (!paths.has(path)) throw new Error(`${file} would replace nothing: the game has no ${path}`)
    if (!look.test(content.toString('latin1'))) throw new Error(`${file} has to be ${wanted}`)
    own.set(path, content)
  }
  return own
}
