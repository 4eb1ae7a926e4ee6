import { readdirSync, readFileSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { cached } from '../cache'
import { work } from '../crew'
import { isMain } from '../isMain.mjs'

const recipeOf = (file: string) => readFileSync(join(import.meta.dirname, file))
const packing = recipeOf('pack.mjs')
const dithering = recipeOf('dither.mjs')

/** Place in a picture file of the byte that tells how it holds colours, and its value for a palette. */
const COLORS = 25
const PALETTE = 3

/** Faces of panels and buttons. They are stretched over whole screens, where the least step between colours shows. */
const STRETCHED = 'btnRes.png'

async function pack(file: string) {
  const png = readFileSync(file)
  const isExact = file.endsWith(STRETCHED)
  const input = Buffer.concat([png, packing, Buffer.from([Number(isExact)])])
  const packed = await cached(input, () => work('pack', { png, isExact }, png.length))
  writeFileSync(file, isExact || packed[COLORS] === PALETTE ? packed : await dither(png, packed))
}

/** Gives a picture a dithered palette, unless the file grows by that. */
async function dither(png: Buffer, packed: Buffer) {
  const dithered = await cached(Buffer.concat([png, dithering]), () => work('dither', { png }, png.length))
  return dithered.length < packed.length ? dithered : packed
}

/** Packs the pictures of a client that is built for players. It takes a while, so other builds leave it out. */
export async function packPictures(folder: string) {
  const files = readdirSync(folder, { recursive: true, encoding: 'utf8' }).filter(file => file.endsWith('.png'))
  // what an earlier build has left there is packed, and named by its content
  const drawn = files.filter(file => !file.startsWith('assets'))
  await Promise.all(drawn.map(file => pack(join(folder, file))))
}

if (isMain(import.meta.filename)) await packPictures(process.argv[2])
