/*
 * Runs the task that each message from the parent thread names, and posts its result or error back
 * under the same number, as answers may come out of order.
 */
import { readFile } from 'node:fs/promises'
import { parentPort } from 'node:worker_threads'
import { createCanvas, loadImage } from '@napi-rs/canvas'
import { Resvg } from '@resvg/resvg-js'
import { ditherPicture } from './art/dither.mjs'
import { packPicture } from './art/pack.mjs'
import { encode } from './sounds/encode.mjs'

const tasks = {
  /** Makes a picture file of a drawing. */
  async draw({ svg, fontFiles, jpeg }) {
    const image = new Resvg(svg, { font: { loadSystemFonts: false, fontFiles } }).render()
    const png = image.asPng()
    if (!jpeg) return png
    // The rendered PNG is painted onto a canvas of equal size, which encodes the JPEG.
    const canvas = createCanvas(image.width, image.height)
    canvas.getContext('2d').drawImage(await loadImage(png), 0, 0)
    return canvas.encode('jpeg', 88)
  },

  // Bytes posted between threads arrive as a plain Uint8Array, so they are wrapped as a Buffer
  // again.
  pack: ({ png, isExact }) => packPicture(Buffer.from(png), isExact),
  dither: ({ png }) => ditherPicture(Buffer.from(png)),

  /** Makes a font file with only these letters, under the names of the font. */
  async subset({ fontFile, letters }) {
    const { default: subset } = await import('subset-font')
    return subset(await readFile(fontFile), letters, { targetFormat: 'sfnt', preserveNameIds: [16, 17] })
  },

  encode,
}

parentPort.on('message', async ({ number, task, input }) => {
  try {
    parentPort.postMessage({ number, result: await tasks[task](input) })
  } catch (error) {
    // An unknown task name also ends here, as calling undefined throws inside the try.
    parentPort.postMessage({ number, error })
  }
})
