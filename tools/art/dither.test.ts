/*
 * Checks that `ditherPicture` returns a palette PNG whose colours, averaged over small squares,
 * stay close to those of a smooth gradient.
 */
import { createCanvas, loadImage } from '@napi-rs/canvas'
import { expect, it } from 'vitest'
import { ditherPicture } from './dither.mjs'

const SIDE = 256
/**
 * Equal to the side of the dither pattern, so its shifts cancel out within a square.
 */
const SQUARE = 8
/**
 * Offset of the colour type in a PNG: 8 bytes of signature, 8 of chunk header, 8 of size, 1 of bit
 * depth.
 */
const COLORS = 25
const PALETTE = 3

/** The average colour of each square. */
async function squaresOf(png: Uint8Array) {
  const context = createCanvas(SIDE, SIDE).getContext('2d')
  context.drawImage(await loadImage(png), 0, 0)
  const { data } = context.getImageData(0, 0, SIDE, SIDE)
  const sums = new Float64Array(4 * (SIDE / SQUARE) ** 2)
  for (const [at, value] of data.entries()) {
    const pixel = Math.floor(at / 4)
    const [column, row] = [pixel % SIDE, Math.floor(pixel / SIDE)].map(place => Math.floor(place / SQUARE))
    sums[4 * (row * (SIDE / SQUARE) + column) + (at % 4)] += value / SQUARE ** 2
  }
  return sums
}

it('a smooth picture keeps its colours with a palette', async () => {
  const canvas = createCanvas(SIDE, SIDE)
  const context = canvas.getContext('2d')
  const sky = context.createLinearGradient(0, 0, SIDE, SIDE)
  sky.addColorStop(0, '#3a2a66')
  sky.addColorStop(0.5, '#c06a34')
  sky.addColorStop(1, '#ffe28a')
  context.fillStyle = sky
  context.fillRect(0, 0, SIDE, SIDE)
  const png = canvas.toBuffer('image/png')
  const dithered = await ditherPicture(png)
  const [before, after] = [await squaresOf(png), await squaresOf(dithered)]
  const steps = before.filter((value, at) => Math.abs(value - after[at]) > 2)
  // Passes while under 5 % of the averages are off by more than 2.
  expect([dithered[COLORS], steps.length / before.length]).toEqual([PALETTE, expect.closeTo(0, 1)])
})
