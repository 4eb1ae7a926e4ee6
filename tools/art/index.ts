import { mkdir, rm, writeFile } from 'node:fs/promises'
import { dirname, join } from 'node:path'
import { pack } from './atlas'
import { catalogue, type Entry } from './catalogue'
import { Renderer } from './render'
import { page } from './svg'

/** Draws every picture and atlas of the game, and writes where each is found. */
export async function buildArt(out: string): Promise<void> {
  const renderer = new Renderer()
  const addresses: Record<string, string> = {}

  async function put(file: string, content: Buffer | string) {
    await mkdir(dirname(join(out, file)), { recursive: true })
    await writeFile(join(out, file), content)
  }

  async function single({ path, picture: { width, height, body }, script }: Entry) {
    addresses[path] = path
    await put(path, await renderer.draw(page(width, height, body, script), path.endsWith('.jpg')))
  }

  async function atlas(name: string, members: Entry[]) {
    const { width, height, frames } = pack(members.map(member => member.picture))
    // a nested svg keeps each picture within its own rectangle
    const pieces = members.map(({ picture }, i) => {
      const [x, y, w, h] = frames[i]
      return `<svg x="${x}" y="${y}" width="${w}" height="${h}">${picture.body}</svg>`
    })
    for (const { path } of members) addresses[path] = `res/atlas/${name}.atlas`
    const cuts = Object.fromEntries(members.map(({ path }, i) => [path, frames[i]]))
    await put(`res/atlas/${name}.atlas`, JSON.stringify({ image: `${name.split('/')[1]}.png`, frames: cuts }))
    await put(`res/atlas/${name}.png`, await renderer.draw(page(width, height, pieces.join(''), members[0].script)))
  }

  for (const folder of ['common', 'cn', 'tw', 'res']) await rm(join(out, folder), { recursive: true, force: true })
  const entries = catalogue()
  const atlases = new Map<string, Entry[]>()
  for (const entry of entries) if (entry.atlas) atlases.set(entry.atlas, [...(atlases.get(entry.atlas) ?? []), entry])
  await Promise.all([
    ...Array.from(atlases, ([name, members]) => atlas(name, members)),
    ...entries.filter(entry => !entry.atlas).map(single),
  ])
  await renderer.close()
  await put('fileconfig.json', JSON.stringify(addresses))
  await writeFile(join(import.meta.dirname, '../../build/art.json'), describe(entries))
}

/** For the authors of layouts: what each picture shows, its size and nine-slice margins. */
function describe(entries: Entry[]): string {
  const lines = entries.map(
    ({ path, what, picture: { width, height, grid } }) =>
      `${JSON.stringify(path)}: ${JSON.stringify({ size: [width, height], grid, what })}`,
  )
  return `{\n${lines.join(',\n')}\n}\n`
}
