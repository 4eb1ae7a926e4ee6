/*
 * Renders SVG text to PNG or JPEG on a worker thread, one reply for each message.
 */
import { parentPort } from 'node:worker_threads'
import { createCanvas, loadImage } from '@napi-rs/canvas'
import { Resvg } from '@resvg/resvg-js'

parentPort.on('message', async ({ svg, fontFiles, jpeg }) => {
  // System fonts are off, so words depend on the given font files alone.
  const image = new Resvg(svg, { font: { loadSystemFonts: false, fontFiles } }).render()
  const png = image.asPng()
  parentPort.postMessage(jpeg ? await toJpeg(png, image.width, image.height) : png)
})

async function toJpeg(png, width, height) {
  const canvas = createCanvas(width, height)
  canvas.getContext('2d').drawImage(await loadImage(png), 0, 0)
  return canvas.encode('jpeg', 88)
}
