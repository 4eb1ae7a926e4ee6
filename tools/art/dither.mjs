import { createCanvas, loadImage } from '@napi-rs/canvas'
import { pngQuantizeSync } from '@napi-rs/image'

/** The order in which the pixels of an 8 x 8 square change to the next colour. */
const ORDER = [
  [0, 32, 8, 40, 2, 34, 10, 42],
  [48, 16, 56, 24, 50, 18, 58, 26],
  [12, 44, 4, 36, 14, 46, 6, 38],
  [60, 28, 52, 20, 62, 30, 54, 22],
  [3, 35, 11, 43, 1, 33, 9, 41],
  [51, 19, 59, 27, 49, 17, 57, 25],
  [15, 47, 7, 39, 13, 45, 5, 37],
  [63, 31, 55, 23, 61, 29, 53, 21],
]
/** How far the colours of neighbouring pixels are spread. */
const SPREAD = 8

/** Gives a picture a palette of 256 colours, with their steps broken up into a pattern too fine to see. */
export async function ditherPicture(png) {
  const image = await loadImage(png)
  const { width, height } = image
  const canvas = createCanvas(width, height)
  const context = canvas.getContext('2d')
  context.drawImage(image, 0, 0)
  const pixels = context.getImageData(0, 0, width, height)
  for (let at = 0; at < pixels.data.length; at += 4) {
    const [x, y] = [(at / 4) % width, Math.floor(at / 4 / width)]
    const shift = Math.round((ORDER[y % 8][x % 8] / 63 - 0.5) * SPREAD)
    const isSheer = pixels.data[at + 3] % 255 > 0
    // the array itself limits each value to 0 to 255
    for (let channel = 0; channel < (isSheer ? 4 : 3); channel++) pixels.data[at + channel] += shift
  }
  context.putImageData(pixels, 0, 0)
  return pngQuantizeSync(canvas.toBuffer('image/png'), { speed: 1 })
}
