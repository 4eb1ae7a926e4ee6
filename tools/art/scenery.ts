/*
 * Composes SVG strings for whole backgrounds: a night sea, halls, the board's meadow and a bank of
 * clouds. Each scene stacks its pieces from back to front, so the order of the summands decides
 * what covers what. Scattered pieces get their places from a `roll` that the scene makes with
 * `dice` and may pass on to `stars`, `glints` or `motes`. Each call takes the next number, so an
 * added or dropped roll shifts what is rolled after it.
 */
import { beam, fadingRays } from './lights'
import {
  at,
  C,
  circle,
  diamond,
  dice,
  each,
  ellipse,
  fade,
  glow,
  grad,
  hex,
  line,
  path,
  rect,
  sink,
  stroke,
  turn,
} from './svg'

/** Backgrounds of whole screens, 1080 x 1920 unless something else is said. */

export const stars = (roll: () => number, count: number, w: number, h: number, brightest: number) =>
  each(count, () =>
    circle(
      Math.round(roll() * w),
      Math.round(roll() * h),
      +(1.5 + roll() * 3).toFixed(1),
      '#DDE4FF',
      `fill-opacity="${(0.25 + roll() * brightest).toFixed(2)}"`,
    ),
  )
const cloud = (x: number, y: number, scale: number, opacity: number, colour = '#5557B8') =>
  at(
    x,
    y,
    path(
      'M-150 30 C-176 30 -176 -6 -142 -6 C-136 -40 -84 -44 -70 -18 C-52 -56 16 -52 22 -14 C44 -34 92 -24 90 4 C124 -4 140 30 108 30 Z',
      colour,
      `fill-opacity="${opacity}"`,
    ),
    scale,
  )
/**
 * `side` is 1 or -1 and turns the beam one way or the other. The beam is drawn first and starts at
 * -116, within the lamp room from -128 to -102, so that the room hides its origin.
 */
const farLight = (x: number, y: number, scale: number, side: number) =>
  at(
    x,
    y,
    at(0, -116, turn(side * 91, beam(520, 66, 0.42))) +
      path('M-20 20 L-13 -100 L13 -100 L20 20 Z', '#171B54', '') +
      rect(-14, -128, 28, 26, 4, '#FFE9A0', '') +
      path('M-20 -126 L0 -154 L20 -126 Z', '#171B54', ''),
    scale,
  )
export const moonDisc = (x: number, y: number, r: number) => {
  // Places and sizes are shares of the radius: at r = 216 the first crater lies 97 to the left and
  // 76 up, with a radius of 35. None reaches beyond 0.8 r, so they stay on the disc.
  const craters = [
    [-0.45, -0.35, 0.16],
    [0.5, -0.1, 0.2],
    [0.1, 0.62, 0.14],
    [-0.62, 0.3, 0.1],
  ]
  return (
    glow(x, y, r * 2.2, r * 2.2, '#C9B8FF', 0.5) +
    circle(x, y, r, grad('#FFF4CF', '#F3C98F'), '') +
    craters.map(([cx, cy, size]) => circle(x + cx * r, y + cy * r, size * r, '#E9B97C', 'fill-opacity=".45"')).join('')
  )
}
export const glints = (roll: () => number, x: number, y: number, count: number) =>
  each(count, i => {
    // The sum of two rolls favours the middle, and the spread grows by 9 a row, from 170 to either
    // side in row 0 to 701 in row 59. The result is the middle of the ellipse, despite the name.
    const left = x + (roll() + roll() - 1) * (170 + i * 9)
    return ellipse(
      Math.round(left),
      Math.round(y + 10 + i * 11 + roll() * 8),
      Math.round(14 + roll() * (20 + i)),
      +(2 + i * 0.05).toFixed(1),
      i % 3 ? '#FFE3A8' : '#A9B8FF',
      `fill-opacity="${(0.5 - i * 0.006).toFixed(2)}"`,
    )
  })

/** The archipelago at night: lobby, loading, waiting. */
export function nightSea(moon: [x: number, y: number, r: number] = [540, 676, 216], horizon = 1012): string {
  const roll = dice(7)
  const [x, y, r] = moon
  // The sky goes 4 below the horizon and the hills 20, and the sea painted later covers both, so
  // no gap shows. The lower clouds, hills and lights move with `horizon`; the clouds at 500 and
  // 430 do not.
  return (
    rect(0, 0, 1080, horizon + 4, 0, grad('#0D1238', '#5A52BE'), '') +
    stars(roll, 70, 1080, horizon * 0.95, 0.55) +
    moonDisc(x, y, r) +
    cloud(190, 500, 1, 0.55) +
    cloud(930, 430, 0.8, 0.45) +
    cloud(860, horizon - 130, 1.25, 0.7) +
    cloud(200, horizon - 90, 1.1, 0.7) +
    at(
      0,
      horizon,
      path('M-20 20 C60 -60 150 -90 260 -30 C330 -10 380 4 420 20 Z', '#20256C', '') +
        path('M640 20 C720 -30 800 -100 900 -74 C1000 -50 1050 -20 1100 20 Z', '#20256C', ''),
    ) +
    farLight(222, horizon - 56, 0.8, 1) +
    farLight(862, horizon - 78, 0.95, -1) +
    rect(0, horizon, 1080, 1920 - horizon, 0, grad('#3F56B8', '#121A4E'), '') +
    glow(x, horizon + 10, 420, 190, '#FFE3A8', 0.35) +
    glints(roll, x, horizon, 60)
  )
}

/** Plain night behind lists: a few large pale hexagons. */
export function quietNight(): string {
  const roll = dice(21)
  const hexagons = [
    [120, 420, 210],
    [960, 700, 260],
    [240, 1180, 280],
    [900, 1500, 220],
  ]
  return (
    rect(0, 0, 1080, 1920, 0, grad('#171F57', '#0D1238'), '') +
    glow(540, 0, 900, 700, '#5A52BE', 0.55) +
    hexagons.map(([x, y, r]) => at(x, y, path(hex(r), '#8FA2E8', 'fill-opacity=".05"'))).join('') +
    stars(roll, 60, 1080, 1900, 0.4)
  )
}

const motes = (roll: () => number, count: number, colour: string) =>
  each(count, () => {
    const size = 2 + roll() * 4
    const place = [Math.round(roll() * 1080), Math.round(roll() * 1900)]
    const mote = diamond(size, size * 1.8, ...(place as [number, number]))
    return path(mote, colour, `fill-opacity="${(0.15 + roll() * 0.4).toFixed(2)}"`)
  })

/** The hall where heroes and their things are kept: light falls from the lantern above, windows of hexagons behind. */
export function lanternHall(): string {
  const windows = [
    [540, 120, 520],
    [60, 900, 330],
    [1040, 1180, 360],
    [380, 1720, 380],
  ]
  const ray = (d: string) => path(d, sink('#FFE9A0'), 'fill-opacity=".16"')
  // The motes come before the two dark waves at the bottom, which hide those that land behind
  // them.
  return (
    rect(0, 0, 1080, 1920, 0, grad('#2B2F86', '#0D1238'), '') +
    windows
      .map(([x, y, r]) =>
        at(
          x,
          y,
          path(hex(r), '#9FB0FF', 'fill-opacity=".06"') +
            path(hex(r * 0.8), 'none', `${stroke('#9FB0FF', 4)} stroke-opacity=".1"`),
        ),
      )
      .join('') +
    ray('M540 -120 L-260 1500 L200 1500 Z') +
    ray('M540 -120 L420 1700 L720 1700 Z') +
    ray('M540 -120 L900 1500 L1340 1500 Z') +
    glow(540, -40, 760, 560, '#FFE3A8', 0.5) +
    motes(dice(5), 46, '#FFEFC0') +
    path('M-20 1640 C160 1590 300 1680 540 1640 C780 1600 900 1690 1100 1640 L1100 1930 L-20 1930 Z', '#1A2468', '') +
    path('M-20 1720 C200 1680 380 1770 600 1720 C820 1680 960 1760 1100 1720 L1100 1930 L-20 1930 Z', '#141B54', '')
  )
}

/** The crazy mode has a violet night, like its button in the lobby. */
export function wildNight(): string {
  const roll = dice(7)
  return (
    rect(0, 0, 1080, 1920, 0, grad('#3A2378', '#100C38'), '') +
    glow(540, 120, 760, 520, '#B678F0', 0.55) +
    glow(540, 700, 700, 700, '#6A3BB4', 0.5) +
    at(540, 250, fade(0.16, path(hex(300), C.gold, ''))) +
    motes(roll, 60, '#FFD9A0')
  )
}

/** Arches of stone in the light of the runes. */
export function runeHall(): string {
  // An arch is 240 wide and `runeHall` sets them 300 apart, which leaves gaps of 60. It ends at
  // 1930, so its lower outline stays off the screen.
  const arch = (x: number) =>
    path(
      `M${x} 1930 L${x} 640 C${x} 330 ${x + 240} 330 ${x + 240} 640 L${x + 240} 1930 Z`,
      '#0F1A50',
      `fill-opacity=".55" ${stroke('#3D6FA8', 5)} stroke-opacity=".35"`,
    )
  return (
    rect(0, 0, 1080, 1920, 0, grad('#1C4A78', '#0D1238'), '') +
    glow(540, 200, 700, 560, '#39D0D8', 0.45) +
    each(5, i => arch(i * 300 - 60)) +
    at(540, 330, fadingRays(620, '#A8F3EE', 18, 0.3, 7)) +
    motes(dice(9), 40, '#A8F3EE')
  )
}

// ---- the fight's meadow

const WIDTH = (1080 * 2) / 13
const HEIGHT = (WIDTH * 2) / 3
/** Outline of one cell of the board around its centre, standing on a corner. */
export const cellPath = (scale: number, w = WIDTH, h = HEIGHT) => {
  // Half the width and height: at scale 0.94 they are 78.1 and 52.1, so the path begins M0 -52.1
  // L78.1 -26.
  const [x, y] = [(w / 2) * scale, (h / 2) * scale]
  const corners = [
    [0, -y],
    [x, -y / 2],
    [x, y / 2],
    [0, y],
    [-x, y / 2],
    [-x, -y / 2],
  ]
  return `M${corners.map(corner => corner.map(n => +n.toFixed(1)).join(' ')).join(' L')} Z`
}
const tuft = line('M-14 0 C-12 -10 -16 -14 -18 -18 M0 0 C0 -12 0 -18 2 -24 M14 0 C12 -10 16 -12 20 -16', '#6FC3A8', 5)
const pebble = ellipse(0, 0, 22, 11, '#8FB3C6', 'fill-opacity=".9"') + ellipse(-3, -4, 14, 6, '#C4DCE6')

/** Night meadow with the 14 rows of cells, the opponent's half tinted like its towers. */
export function meadow(): string {
  const roll = dice(11)
  // Left open because it serves twice: closed along the bottom it bounds the ground, and by itself
  // it is the bright line at the edge.
  const shore = 'M-20 300 C120 210 420 300 620 250 C800 205 980 250 1100 220'
  const plants = each(46, i => {
    const [x, y, scale] = [roll() * 1080, 330 + roll() * 1480, 0.7 + roll() * 0.6]
    return at(Math.round(x), Math.round(y), fade(0.4, i % 4 ? tuft : pebble), +scale.toFixed(2))
  })
  const cells = each(14, i =>
    each(i % 2 ? 7 : 6, j => {
      // Even rows hold 6 cells and start a whole WIDTH in, at 166.2; odd ones hold 7 and start at
      // 83.1, so cells sit in the gaps of the row above.
      const x = WIDTH - ((i % 2) * WIDTH) / 2 + j * (WIDTH + 1)
      // Cells that stand on a corner interlock, so rows are only three quarters of a cell apart:
      // 83.1 for a HEIGHT of 110.8.
      const y = 1920 / 5.5 + i * 0.75 * HEIGHT
      return at(
        +x.toFixed(1),
        +y.toFixed(1),
        path(
          cellPath(0.94),
          i < 7 ? '#FFB09C' : '#A9E4FF',
          `fill-opacity=".07" stroke="#DDF6FF" stroke-opacity=".22" stroke-width="3"`,
        ),
      )
    }),
  )
  return (
    rect(0, 0, 1080, 1920, 0, grad('#1B2C66', '#173E5C'), '') +
    path(`${shore} L1100 1930 L-20 1930 Z`, grad('#2E6F86', '#235A6E'), '') +
    fade(0.45, line(shore, '#7FD0CF', 8)) +
    glow(540, 880, 760, 620, '#58B7A6', 0.5) +
    glow(860, 270, 440, 200, '#C8F09A', 0.5) +
    glow(250, 1640, 540, 270, '#C8F09A', 0.5) +
    plants +
    cells
  )
}

// ---- the adventure's sea

/** Heaped clouds that hide what lies below them. */
export function cloudBank(w: number, h: number): string {
  const roll = dice(5)
  // 1000 x 600 gives 4 rows. `h` must be at least a tenth of `w`, since a single row would make
  // the divisions by `rows - 1` yield NaN.
  const rows = Math.round((h / w) * 5) + 1
  return each(rows * 6, i => {
    const row = Math.floor(i / 6)
    const r = (h / rows) * (0.75 + roll() * 0.35)
    // Half the width of the row less the radius, so that no circle crosses the sides. The bank is
    // widest at 0.55 of its height and loses 0.165 w on either side at the top.
    const reach = (0.5 - Math.abs(row / (rows - 1) - 0.55) * 0.3) * w - r
    const x = w / 2 + reach * (((i % 6) - 2.5) / 2.5)
    const y = r + ((h - 2 * r) * row) / (rows - 1)
    return circle(Math.round(x), Math.round(y), Math.round(r), grad('#C9CEFF', '#7E86DC'), '')
  })
}
