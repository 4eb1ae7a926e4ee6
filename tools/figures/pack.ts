/*
 * Turns a model into a skeleton file and one sheet that holds its pictures. Drawings are collected
 * from the skins, measured, arranged on the sheet and then referred to by their index. That index
 * links the drawings, sizes and frames, so the three lists have to keep the same order.
 */
import { Resvg } from '@resvg/resvg-js'
import type { SkeletonData } from '../../src/engine'
import { pack as arrange } from '../art/atlas'
import { at, page } from '../art/svg'
import type { Model } from './model'

/** The rectangle of pixels that a drawing covers, with a spare one on each side. */
function measure(drawing: string) {
  const box = new Resvg(page(1, 1, drawing), { font: { loadSystemFonts: false } }).getBBox()
  if (!box) throw new Error(`Nothing can be seen of ${drawing}`)
  // A box from 3.4 to 13.6 gives left 2 and width 13: both edges are rounded outwards, then moved
  // one pixel further.
  const left = Math.floor(box.x) - 1
  const top = Math.floor(box.y) - 1
  return {
    left,
    top,
    width: Math.ceil(box.x + box.width) + 1 - left,
    height: Math.ceil(box.y + box.height) + 1 - top,
  }
}

const rounded = (_: string, value: unknown) => (typeof value === 'number' ? Math.round(value * 1000) / 1000 : value)

/** Puts all pictures of a model into one. Gives the skeleton file and the picture that belongs to it. */
export async function pack({ bones, slots, skins = [], motions }: Model, draw: (svg: string) => Promise<Buffer>) {
  const everySkin = [{ name: 'default', pictures: Object.fromEntries(slots.map(s => [s.name, s.pictures])) }, ...skins]
  // Drawings with equal markup become one entry, so slots and skins that use the same picture
  // share its region.
  const drawings = [...new Set(everySkin.flatMap(skin => Object.values(skin.pictures).flat()))]
  const sizes = drawings.map(measure)
  const { width, height, frames } = arrange(sizes)
  const display = (drawing: string) => {
    const i = drawings.indexOf(drawing)
    const { left, top, width, height } = sizes[i]
    // The middle of the picture in the drawing's own coordinates: left -20 and width 40 give x 0.
    return { region: `${i}`, x: left + width / 2, y: top + height / 2 }
  }
  const file: SkeletonData = {
    regions: Object.fromEntries(frames.map((frame, i) => [`${i}`, frame])),
    bones,
    slots: slots.map(({ name, bone, show }) => ({ name, bone, show })),
    skins: everySkin.map(({ name, pictures }) => ({
      name,
      slots: Object.fromEntries(Object.entries(pictures).map(([slot, list]) => [slot, list.map(display)])),
    })),
    animations: motions.map(({ name, ms, bones, slots = {} }) => ({ name, ms, bones, slots })),
  }
  // Subtracting the measured corner puts it exactly on the frame: with a frame at 100 and left
  // -20, the drawing moves by 120.
  const sheet = drawings.map((drawing, i) => at(frames[i][0] - sizes[i].left, frames[i][1] - sizes[i].top, drawing))
  return { sk: JSON.stringify(file, rounded), png: await draw(page(width, height, sheet.join(''))) }
}
