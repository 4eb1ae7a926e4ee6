/*
 * Builds the whole art into a temporary folder once, then compares the files with the catalogue:
 * their addresses, sizes and content. The other tests need no built files. They draw single
 * pictures from the catalogue, put files of an artist in their place, compare names, and pack
 * pieces of random sizes. Faults are mostly gathered in lists that are expected to be empty, so a
 * failure names every picture concerned.
 */
import { mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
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
import { draw } from './render'
import { page } from './svg'

const out = mkdtempSync(join(tmpdir(), 'art-'))
const read = (file: string) => JSON.parse(readFileSync(join(out, file), 'utf8'))

// Drawing everything takes longer than the usual limit of a hook, hence the two minutes.
beforeAll(() => buildArt(out), 120_000)
afterAll(() => rmSync(out, { recursive: true }))

/** Gives a function that reads the pixels of one cut of a picture. */
async function pixels(file: string | Buffer) {
  const image = await loadImage(file)
  const canvas = createCanvas(image.width, image.height)
  const context = canvas.getContext('2d')
  context.drawImage(image, 0, 0)
  return {
    size: [image.width, image.height],
    // Each pixel has four bytes, the last of them its opacity. A cut is blank if all of these are
    // 0, so a plain white area does not count as blank.
    isBlank: ([x, y, w, h]: Frame) => !context.getImageData(x, y, w, h).data.some((value, i) => i % 4 === 3 && value),
  }
}

it('writes every picture where the map says, in its size and not blank', async () => {
  const addresses: Record<string, string> = read('fileconfig.json')
  const faults: string[] = []
  const entries = catalogue()
  // All pictures of an atlas share one address, and the set makes sure that each file is read only
  // once.
  for (const address of new Set(Object.values(addresses))) {
    const atlas = address.endsWith('.atlas') ? read(address) : undefined
    // The first page has no number: two pages of `a.atlas` are `a.png` and `a-1.png`.
    const pages = atlas
      ? Array.from({ length: atlas.pages ?? 1 }, (_, i) => address.replace('.atlas', i ? `-${i}.png` : '.png'))
      : [address]
    const files = await Promise.all(pages.map(page => pixels(join(out, page))))
    if (atlas) faults.push(...pages.filter((_, i) => Math.max(...files[i].size) > LONGEST))
    for (const { path, picture } of entries.filter(entry => addresses[entry.path] === address)) {
      // A frame without a page number lies on the first page. A picture outside an atlas has to
      // fill its file.
      const [x, y, width, height, page = 0] = atlas ? atlas.frames[path] : [0, 0, ...files[0].size]
      const fits = width === picture.width && height === picture.height
      if (!fits || files[page].isBlank([x, y, width, height])) faults.push(path)
    }
  }
  expect(faults).toEqual([])
  // Compares both ways: no picture may lack an address, and no address may be without a picture.
  expect(Object.keys(addresses).sort()).toEqual(entries.map(({ path }) => path).sort())
}, 120_000)

it('shows heroes with all that they hold: nothing of them is cut off at the side of their picture', async () => {
  const heroes = catalogue(join(out, 'none')).filter(({ path }) => /\b(role|piece_panel)\/\d/.test(path))
  const cut = heroes.map(async ({ path, picture: { width, height, body } }) => {
    const { isBlank } = await pixels(await draw(page(width, height, body)))
    // Looks at the first and the last column of pixels. Anything drawn there would probably go on
    // beyond the edge.
    return [0, width - 1].every(x => isBlank([x, 0, 1, height])) ? [] : [path]
  })
  // Without this the test would also pass if the pattern found no heroes at all.
  expect(heroes.length).toBeGreaterThan(100)
  expect((await Promise.all(cut)).flat()).toEqual([])
}, 60_000)

it('shows the file of an artist in place of a drawing, and names one that it cannot show', async () => {
  const folder = join(out, 'own')
  const name = 'common/hero_scene/bg_sea.png'
  const put = (path: string, content: string | Buffer) => writeFileSync(join(folder, path), content)
  const find = (from?: string) => catalogue(from).find(({ path }) => path === name)?.picture ?? expect.fail(name)
  // The size is kept without the body, since a file of an artist changes what is drawn but not how
  // large it is.
  const { body: _, ...size } = find()
  const canvas = createCanvas(30, 20)
  const context = canvas.getContext('2d')
  context.fillStyle = '#f00'
  context.fillRect(0, 0, 30, 20)
  mkdirSync(join(folder, 'common/hero_scene'), { recursive: true })
  // macOS leaves such files in folders; the catalogue has to pass over it.
  put('common/hero_scene/.DS_Store', '')

  const svg = '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 30 20"><path fill="#f00" d="M0 0h30v20H0z"/></svg>'
  // All three are stored under the same name ending in .png, so the kind of file has to be told by
  // its content.
  for (const file of [svg, canvas.toBuffer('image/png'), canvas.toBuffer('image/jpeg')]) {
    put(name, file)
    const picture = find(folder)
    expect(picture).toMatchObject(size)
    // Wipes the red of the round before, which would otherwise hide a picture that draws nothing.
    context.clearRect(0, 0, 30, 20)
    context.drawImage(await loadImage(await draw(page(picture.width, picture.height, picture.body))), 0, 0, 30, 20)
    const [red, green, blue] = context.getImageData(15, 10, 1, 1).data
    // JPEG does not keep colours exactly, so nearly pure red is enough.
    expect(red - green - blue).toBeGreaterThan(240)
  }

  const [png, jpeg] = [canvas.toBuffer('image/png'), canvas.toBuffer('image/jpeg')]
  // Latin-1 turns each byte into one character and back, so text can be replaced without harm to
  // the rest. The changed byte is the length of the frame header: 17 for three colour components,
  // 20 for four.
  const inPrintColours = Buffer.from(jpeg.toString('latin1').replace('\xff\xc0\0\x11', '\xff\xc0\0\x14'), 'latin1')
  put('common/hero_scene/bg_see.png', '')
  for (const file of ['GIF89a', png.subarray(0, -9), jpeg.subarray(0, -9), inPrintColours, svg.slice(0, -9)]) {
    put(name, file)
    // Both messages are expected of the same call, so the catalogue must gather its faults and not
    // stop at the first.
    expect(() => catalogue(folder)).toThrow(/bg_sea\.png has to be a complete PNG/)
    expect(() => catalogue(folder)).toThrow('the game has no common/hero_scene/bg_see.png')
  }
})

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
      // The comparison is strict, so pieces that touch fail: a piece of width 10 at 0 and one at
      // 12 are apart, since 10 < 12, but one at 10 is not.
      const apart = ([x, y, w, h]: Frame, [a, b, c, d]: Frame) => x + w < a || a + c < x || y + h < b || b + d < y
      expect(frames.every(([x, y, w, h]) => x + w <= width && y + h <= height)).toBe(true)
      expect(frames.every((frame, i) => frames.slice(i + 1).every(other => apart(frame, other)))).toBe(true)
    }),
  )
})
