/*
 * Turns the catalogue into picture files under `out`, either one file for an entry or a shared
 * sheet for the entries that name the same atlas. Files there go through `put`, which notes their
 * paths in `written`; once all drawings are done, that set decides which old files are deleted. So
 * nothing may be removed before the last `put` has finished, and a new kind of output must go
 * through `put` as well.
 */
import { mkdir, readdir, readFile, rm, writeFile } from 'node:fs/promises'
import { dirname, join } from 'node:path'
import { paginate } from './atlas'
import { catalogue, type Entry } from './catalogue'
import type { Picture } from './picture'
import { draw } from './render'
import { page } from './svg'

/** Folders that hold nothing but pictures. Files in them that are no longer drawn are removed. */
const FOLDERS = ['common', 'cn', 'tw', 'res']

/**
 * Two pictures count as the same when size and body agree; a different `grid` alone does not
 * separate them.
 */
const lookOf = ({ width, height, body }: Picture) => `${width} ${height} ${body}`

/** Draws all pictures and atlases, and writes down where each is found. Unchanged files are not touched. */
export async function buildArt(out: string): Promise<void> {
  const written = new Set<string>()

  async function put(file: string, content: Buffer) {
    const target = join(out, file)
    // Noted before the comparison, because an unchanged file must survive the clean-up too.
    written.add(target)
    if (
      await readFile(target).then(
        old => old.equals(content),
        () => false,
      )
    )
      return
    await mkdir(dirname(target), { recursive: true })
    await writeFile(target, content)
  }
  const putJson = (file: string, content: unknown) => put(file, Buffer.from(JSON.stringify(content)))

  async function single({ path, picture: { width, height, body }, script }: Entry) {
    await put(path, await draw(page(width, height, body, script), { jpeg: path.endsWith('.jpg'), letters }))
  }

  async function atlas(name: string, members: Entry[]) {
    // pictures that look the same share one place
    const looks = new Map(members.map(({ picture }) => [lookOf(picture), picture]))
    const pages = paginate([...looks.values()])
    const places = new Map<string, number[]>()
    for (const [number, { width, height, frames, pieces }] of pages.entries()) {
      // a nested svg keeps each picture within its own rectangle
      const drawn = pieces.map((piece, i) => {
        const [x, y, w, h] = frames[i]
        // Page 0 keeps four numbers; a frame 0, 0, 64, 64 on page 1 becomes 0, 0, 64, 64, 1.
        places.set(lookOf(piece), number ? [...frames[i], number] : frames[i])
        return `<svg x="${x}" y="${y}" width="${w}" height="${h}">${piece.body}</svg>`
      })
      const file = `res/atlas/${name}${number ? `-${number}` : ''}.png`
      await put(file, await draw(page(width, height, drawn.join(''), members[0].script), { letters }))
    }
    const cuts = Object.fromEntries(members.map(({ path, picture }) => [path, places.get(lookOf(picture))]))
    const image = `${name.split('/')[1]}.png`
    // JSON leaves out `pages` when it is undefined, so an atlas of one page has no such key.
    await putJson(`res/atlas/${name}.atlas`, {
      image,
      pages: pages.length > 1 ? pages.length : undefined,
      frames: cuts,
    })
  }

  const entries = catalogue()
  // Sorted, so that the letters given to `draw` do not depend on the order of the entries.
  const letters = [...new Set(entries.map(({ picture }) => picture.body).join(''))].sort().join('')
  const atlases = new Map<string, Entry[]>()
  for (const entry of entries) if (entry.atlas) atlases.set(entry.atlas, [...(atlases.get(entry.atlas) ?? []), entry])
  await Promise.all([
    ...Array.from(atlases, ([name, members]) => atlas(name, members)),
    ...entries.filter(entry => !entry.atlas).map(single),
  ])
  const addresses = entries.map(({ path, atlas }) => [path, atlas ? `res/atlas/${atlas}.atlas` : path])
  await putJson('fileconfig.json', Object.fromEntries(addresses))
  for (const folder of FOLDERS) {
    // This fails for a folder that does not exist, so each of them needs at least one file by now.
    const files = await readdir(join(out, folder), { recursive: true, withFileTypes: true })
    const old = files.filter(file => file.isFile()).map(file => join(file.parentPath, file.name))
    await Promise.all(old.filter(file => !written.has(file)).map(file => rm(file)))
  }
  await writeFile(join(import.meta.dirname, '../../build/art.json'), describe(entries))
}

/** For the authors of layouts: what each picture shows, its size and nine-slice margins. */
function describe(entries: Entry[]): string {
  // Joined by hand, so that each picture keeps to one line.
  const lines = entries.map(
    ({ path, what, picture: { width, height, grid } }) =>
      `${JSON.stringify(path)}: ${JSON.stringify({ size: [width, height], grid, what })}`,
  )
  return `{\n${lines.join(',\n')}\n}\n`
}
