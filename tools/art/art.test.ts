import { mkdtempSync, readFileSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { createCanvas, loadImage } from '@napi-rs/canvas'
import fc from 'fast-check'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { buildArt } from '.'
import { type Frame, LONGEST, pack } from './atlas'
import { catalogue } from './catalogue'
import list from './catalogue.json'
import { drawings } from './pictures'

const out = mkdtempSync(join(tmpdir(), 'art-'))
const read = (file: string) => JSON.parse(readFileSync(join(out, file), 'utf8'))

beforeAll(() => buildArt(out), 120_000)
afterAll(() => rmSync(out, { recursive: true }))

/** Gives a function that reads the pixels of one cut of a file. */
async function pixels(file: string) {
  const image = await loadImage(join(out, file))
  const canvas = createCanvas(image.width, image.height)
  const context = canvas.getContext('2d')
  context.drawImage(image, 0, 0)
  return {
    size: [image.width, image.height],
    isBlank: ([x, y, w, h]: Frame) => !context.getImageData(x, y, w, h).data.some((value, i) => i % 4 === 3 && value),
  }
}

it('writes every picture where the map says, in its size and not blank', async () => {
  const addresses: Record<string, string> = read('fileconfig.json')
  const faults: string[] = []
  const entries = catalogue()
  for (const address of new Set(Object.values(addresses))) {
    const atlas = address.endsWith('.atlas') ? read(address) : undefined
    const pages = atlas
      ? Array.from({ length: atlas.pages ?? 1 }, (_, i) => address.replace('.atlas', i ? `-${i}.png` : '.png'))
      : [address]
    const files = await Promise.all(pages.map(pixels))
    if (atlas) faults.push(...pages.filter((_, i) => Math.max(...files[i].size) > LONGEST))
    for (const { path, picture } of entries.filter(entry => addresses[entry.path] === address)) {
      const [x, y, width, height, page = 0] = atlas ? atlas.frames[path] : [0, 0, ...files[0].size]
      const fits = width === picture.width && height === picture.height
      if (!fits || files[page].isBlank([x, y, width, height])) faults.push(path)
    }
  }
  expect(faults).toEqual([])
  expect(Object.keys(addresses).sort()).toEqual(entries.map(({ path }) => path).sort())
}, 120_000)

it('draws nothing that the catalogue does not name', () => {
  const named = Object.entries(list).flatMap(([folder, places]) =>
    Object.values(places).flatMap(files => Object.keys(files).map(file => `${folder}/${file}`)),
  )
  expect(Object.keys(drawings).filter(name => !named.includes(name))).toEqual([])
})

it('packs the pieces of an atlas apart from each other and within the page', () => {
  const size = fc.integer({ min: 1, max: 300 })
  fc.assert(
    fc.property(fc.array(fc.record({ width: size, height: size }), { minLength: 1, maxLength: 40 }), pieces => {
      const { width, height, frames } = pack(pieces)
      const apart = ([x, y, w, h]: Frame, [a, b, c, d]: Frame) => x + w < a || a + c < x || y + h < b || b + d < y
      expect(frames.every(([x, y, w, h]) => x + w <= width && y + h <= height)).toBe(true)
      expect(frames.every((frame, i) => frames.slice(i + 1).every(other => apart(frame, other)))).toBe(true)
    }),
  )
})
