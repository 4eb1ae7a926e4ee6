import { gem, panel, row, well } from '../blocks'
import { ICON, type IconName, icon } from '../icons'
import { picture } from '../picture'
import { at, C, circle, glow, grad, INK, rect, stroke } from '../svg'

/** Icon on a soft light. Like all pictures below, it has another name on each screen that shows it. */
export const emblem = (name: IconName) =>
  picture(160, 160, glow(80, 80, 80, 80, '#8FB4FF', 0.5) + icon(name, 80, 80, 128))
export const sheet = picture(160, 160, panel(160, 160), 44)
export const dialog = picture(200, 200, panel(200, 200, 40), 56)
export const plate = picture(120, 120, row(120, 120), 34)
export const hollow = picture(120, 120, well(120, 120, 24), 34)
/** Row of a list, 984 wide: plain, or rimmed in gold for what can be taken. */
export const listRow = (height: number, ready = false) =>
  picture(984, height, ready ? row(984, height, 28, '#4E63CC', '#2F3F9C', C.gold) : row(984, height, 28), 40)
/** Marks what is done, chosen or in use. */
export const tick = (size: number) =>
  picture(
    size,
    size,
    at(
      size / 2,
      size / 2,
      circle(0, 0, 46, '#3FB069', stroke(INK, 12)) +
        circle(0, 0, 44, 'none', stroke('#FFFFFF', 5)) +
        at(0, 1, ICON.check, 1.05, -10),
      size / 108,
    ),
  )
/** Plate of a title, in the colours of its screen. */
export const ribbon = (from: string, to: string) =>
  picture(
    420,
    88,
    rect(3, 3, 414, 78, 20, grad(from, to), stroke(INK, 5)) +
      rect(10, 10, 400, 64, 14, 'none', stroke(C.goldLight, 3)) +
      gem(34, 42) +
      gem(386, 42),
    '30,64,30,64',
  )
