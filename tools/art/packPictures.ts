import { readdirSync, readFileSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { cached } from '../cache'
import { work } from '../crew'

const recipe = readFileSync(join(import.meta.dirname, 'pack.mjs'))

/** Faces of panels and buttons. They are stretched over whole screens, where the least step between colours shows. */
const STRETCHED = 'btnRes.png'

async function pack(file: string) {
  const png = readFileSync(file)
  const isExact = file.endsWith(STRETCHED)
  const input = Buffer.concat([png, recipe, Buffer.from([Number(isExact)])])
  writeFileSync(file, await cached(input, () => work('pack', { png, isExact }, png.length)))
}

/** Packs the pictures of a client that is built for players. It takes a while, so nobody else waits for it. */
export async function packPictures(folder: string) {
  const files = readdirSync(folder, { recursive: true, encoding: 'utf8' }).filter(file => file.endsWith('.png'))
  await Promise.all(files.map(file => pack(join(folder, file))))
}

if (process.argv[1] === import.meta.filename) await packPictures(process.argv[2])
