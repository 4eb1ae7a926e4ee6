import { createCanvas, loadImage } from '@napi-rs/canvas'
import { losslessCompressPngSync, pngQuantizeSync } from '@napi-rs/image'

/** Side of the squares in which two pictures are compared. */
const SIDE = 6
/** A square is smooth while its pixels differ by less than this; only there do the steps of a palette show. */
const SMOOTH = 16
/** Average difference of colours from which a step shows, and the share of smooth squares in which one may. */
const STEP = 2
const FEW = 0.05

/**
 * Makes a picture file as small as it gets. It has a palette of 256 colours if nobody can see that; otherwise, or when
 * it must stay exact, it keeps its colours.
 */
export async function packPicture(png, isExact) {
  const reduced = isExact ? undefined : pngQuantizeSync(png, { speed: 4 })
  const packed = !reduced || (await showsSteps(png, reduced)) ? losslessCompressPngSync(png) : reduced
  return packed.length < png.length ? packed : png
}

async function showsSteps(png, reduced) {
  const { pixels, width, height } = await read(png)
  const others = (await read(reduced)).pixels
  let smooth = 0
  let steps = 0
  for (let top = 0; top + SIDE <= height; top += SIDE) {
    for (let left = 0; left + SIDE <= width; left += SIDE) {
      const { isEmpty, range, error } = compare(pixels, others, width, left, top)
      if (isEmpty || range >= SMOOTH) continue
      smooth++
      if (error > STEP) steps++
    }
  }
  return steps > smooth * FEW
}

/** How much the pixels of a square differ among each other, and how much its colour has changed on average. */
function compare(pixels, others, width, left, top) {
  let isEmpty = true
  let range = 0
  let error = 0
  for (let channel = 0; channel < 4; channel++) {
    let [least, most, sum] = [255, 0, 0]
    for (let y = top; y < top + SIDE; y++) {
      for (let x = left; x < left + SIDE; x++) {
        const at = 4 * (y * width + x)
        const value = shown(pixels, at, channel)
        least = Math.min(least, value)
        most = Math.max(most, value)
        sum += value - shown(others, at, channel)
      }
    }
    isEmpty &&= most === 0
    range = Math.max(range, most - least)
    error = Math.max(error, Math.abs(sum) / SIDE ** 2)
  }
  return { isEmpty, range, error }
}

/** Amount of a colour that shows: the more transparent a pixel is, the less. */
const shown = (pixels, at, channel) => (channel < 3 ? (pixels[at + channel] * pixels[at + 3]) / 255 : pixels[at + 3])

async function read(png) {
  const image = await loadImage(png)
  const { width, height } = image
  const context = createCanvas(width, height).getContext('2d')
  context.drawImage(image, 0, 0)
  return { pixels: context.getImageData(0, 0, width, height).data, width, height }
}
