/*
 * Picks pictures from the catalogue by the path patterns on the command line, sets them out on
 * shelves from left to right, and renders all of them into one PNG. The cells are built in a
 * single pass that moves x, y and shelf along, so their order matters and the height of the page
 * is known only afterwards.
 */
import { mkdirSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { catalogue } from './catalogue'
import { draw } from './render'
import { at, C, line, page, rect, text } from './svg'

/**
 * Shows pictures with their paths, sizes and margins: npx tsx tools/art/sheet.ts 'fight/*' 'common/bt_*'
 * The sheet lies in build/sheet.png. Pictures with words are shown in simplified Chinese, unless 'tw/...' is asked for.
 */
const globs = process.argv
  .slice(2)
  .map(glob => new RegExp(`(^|/)${glob.replace(/[.+]/g, '\\$&').replace(/\*/g, '.*')}`))
/**
 * The prefix to leave out, not the one to show: without a 'tw/...' argument, paths under tw/ are
 * dropped.
 */
const shown = process.argv.some(glob => glob.startsWith('tw/')) ? 'cn/' : 'tw/'
const entries = catalogue().filter(({ path }) => !path.startsWith(shown) && globs.some(glob => glob.test(path)))

const WIDTH = 1600
const LARGEST = 380
let x = 0
let y = 0
let shelf = 0
const cells = entries.map(({ path, picture: { width, height, grid, body } }) => {
  // Only ever shrinks: 760 x 200 gets 0.5 and becomes 380 x 100, while 100 x 50 keeps its size.
  const scale = Math.min(1, LARGEST / width, LARGEST / height)
  const cellWidth = Math.max(width * scale, 150) + 14
  if (x + cellWidth > WIDTH) {
    x = 0
    y += shelf
    shelf = 0
  }
  // Without a grid most of these are undefined and the margins hold NaN, which does no harm as
  // they are drawn only if there is a grid.
  const [top, right, bottom, left] = (grid ?? '').split(',').map(Number)
  const margins = `M0 ${top} H${width} M0 ${height - bottom} H${width} M${left} 0 V${height} M${width - right} 0 V${height}`
  const [folder, name] = path.split('/').slice(-2)
  const label = (words: string, row: number) =>
    text(0, height * scale + 10 + row * 14, words, 11, C.mist, { anchor: 'start', regular: true })
  const cell = at(
    x + 6,
    y + 6,
    at(
      0,
      0,
      `<svg width="${width}" height="${height}">${body}</svg>${rect(0, 0, width, height, 0, 'none', 'stroke="#FFFFFF" stroke-width="1" stroke-opacity=".25"')}${grid ? line(margins, '#FF4D4D', 1) : ''}`,
      scale,
    ) +
      label(folder, 0) +
      label(name, 1) +
      label(`${width} x ${height}${grid ? ` [${grid}]` : ''}`, 2),
  )
  x += cellWidth
  // Three rows of labels end about 44 below the picture, offset included; the rest is the gap to
  // the next shelf.
  shelf = Math.max(shelf, height * scale + 56)
  return cell
})
const height = Math.max(60, Math.ceil(y + shelf))
const sheet = await draw(page(WIDTH, height, rect(0, 0, WIDTH, height, 0, C.panel, '') + cells.join('')))
const out = join(import.meta.dirname, '../../build')
mkdirSync(out, { recursive: true })
writeFileSync(join(out, 'sheet.png'), sheet)
console.log(`${entries.length} pictures in build/sheet.png`)
