import { at, C, circle, ellipse, grad, INK, line, path, rect, star, stroke } from './svg'

/** The figures that offer blessings and pacts, some 500 wide around 0, 0. */

const edge = stroke(INK, 9)

const feather = (length: number) => {
  const [near, far] = [length * 0.3, length * 0.81]
  return (
    path(
      `M0 8 C${length * 0.1} ${-near} ${length * 0.12} ${-far} 0 ${-length} C${-length * 0.16} ${-far} ${-length * 0.16} ${-near} 0 8 Z`,
      grad('#FFFFFF', '#C9D3FA'),
      edge,
    ) + line(`M0 -10 L0 ${-length * 0.7}`, '#A9B8F0', 5)
  )
}
/** Angle and length of each feather. */
const FEATHERS = [
  [118, 200],
  [106, 250],
  [94, 300],
  [82, 350],
  [70, 390],
  [58, 420],
  [45, 400],
]
const wing = FEATHERS.map(([angle, length]) => at(30, 30, feather(length), 1, angle)).join('')

/** The winged white statue. Its halo is a drawing of its own, so that it can float. */
export const halo =
  ellipse(0, -132, 70, 18, 'none', stroke(C.goldEdge, 18)) + ellipse(0, -132, 70, 18, 'none', stroke(C.goldLight, 9))
export const statue =
  wing +
  at(0, 0, wing, [-1, 1]) +
  path('M-76 250 C-100 90 -64 16 0 6 C64 16 100 90 76 250 Z', grad('#FFFFFF', '#A9B4E8'), edge) +
  line('M-26 60 C-36 120 -36 190 -40 240 M26 60 C36 120 36 190 40 240', '#8FA2E8', 6) +
  circle(0, -44, 62, grad('#FFFFFF', '#C5CBEA'), edge) +
  line('M-30 -40 C-24 -30 -14 -30 -8 -40 M8 -40 C14 -30 24 -30 30 -40', '#5466BE', 7) +
  path(star(44, 0.45, 5, 0, 120), C.gold, stroke(INK, 6)) +
  rect(-130, 244, 260, 60, 12, grad('#8FA2E8', '#4658A8'), stroke(INK, 8))

const horn = path('M60 -60 C150 -80 190 -170 150 -260 C240 -190 240 -40 100 10 Z', grad('#FFE0B0', '#A85A50'), edge)
const eye = path('M-110 -20 L-30 20 L-40 50 C-80 50 -104 20 -110 -20 Z', C.goldLight, stroke(INK, 7))
const brow = (colour: string, width: number) => line('M-126 -56 L-24 -4 M126 -56 L24 -4', colour, width)

/** The demon: a red head with horns. Its pupils are a drawing of their own, so that they can follow something. */
export const pupils = circle(-72, 14, 11, INK, '') + circle(72, 14, 11, INK, '')
export const demon =
  horn +
  at(0, 0, horn, [-1, 1]) +
  path(
    'M-150 -40 C-160 -150 160 -150 150 -40 C170 80 80 190 0 210 C-80 190 -170 80 -150 -40 Z',
    grad('#E2504E', '#6E1838'),
    stroke(INK, 10),
  ) +
  eye +
  at(0, 0, eye, [-1, 1]) +
  path(
    'M-70 100 C-30 130 30 130 70 100 L50 140 L34 118 L14 150 L0 124 L-14 150 L-34 118 L-50 140 Z',
    '#FFF8E6',
    stroke(INK, 7),
  ) +
  brow(INK, 22) +
  brow('#8C2238', 9) +
  line('M-12 66 L-4 74 M12 66 L4 74', INK, 8) +
  line('M-60 -96 C-20 -116 20 -116 60 -96', '#FF9C88', 9)
