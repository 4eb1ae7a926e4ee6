import { type IconName, icon } from './icons'
import { at, C, circle, diamond, grad, hex, INK, line, path, rect, shade, stroke, text, textWidth } from './svg'

/**
 * The building blocks of every screen, drawn from 0, 0 in the size asked for. Each keeps its outline within that
 * size. Gradients lie between the nine-slice margins, so that a stretched picture shows no bands.
 */

/** Kinds of button: face from top to bottom, lip below it, caption. */
export const BUTTON = {
  gold: [C.goldLight, C.goldDeep, C.goldEdge, C.goldInk],
  blue: ['#7C93F2', '#4658C4', '#26307C', '#FFFFFF'],
  green: ['#9BE88F', '#3FB069', '#1D6A48', '#0E3B28'],
  red: ['#FF9C88', '#E2504E', '#8C2238', '#FFFFFF'],
  off: ['#B9BFD6', '#828BAE', '#4B5378', '#2A3056'],
  purple: ['#B678F0', '#6A3BB4', '#3F2080', '#FFFFFF'],
  teal: ['#4FC6C0', '#1F7F94', '#12506A', '#FFFFFF'],
} as const
export type ButtonKind = keyof typeof BUTTON

/** Start and end of a gradient between two margins, in percent of the length. */
const share = (size: number, margin: number): [number, number] => {
  const p = Math.min(30, Math.round((margin / size) * 100))
  return [p, 100 - p]
}
const inset = 3

export function buttonFace(w: number, h: number, kind: ButtonKind, radius = 28) {
  const [top, low, lip] = BUTTON[kind]
  const r = Math.min(radius, h / 2 - inset)
  const width = w - inset * 2
  const height = h - inset * 2
  return (
    rect(inset, inset, width, height, r, lip, stroke(INK, 4)) +
    rect(inset + 4, inset + 4, width - 8, height - 14, r - 4, grad(top, low, 'v', share(height, 24)), '') +
    rect(inset + 16, inset + 9, width - 32, Math.min(10, h / 9), 5, '#FFFFFF', 'fill-opacity=".45"')
  )
}
/** Caption of a button, with an icon before it. */
export function caption(w: number, h: number, kind: ButtonKind, words: string, size: number, sign?: IconName) {
  const [, , lip, ink] = BUTTON[kind]
  const y = (h - 8) / 2
  const fitted = Math.min(size, size * ((w - 36 - (sign ? size * 1.5 : 0)) / textWidth(words, size)))
  const wide = textWidth(words, fitted)
  const space = sign ? fitted * 1.45 : 0
  const edge = ink === '#FFFFFF' ? { edge: lip, edgeWidth: Math.max(5, fitted * 0.16) } : {}
  return (
    (sign ? icon(sign, (w - wide - space) / 2 + fitted * 0.6, y, fitted * 1.3) : '') +
    text(w / 2 + space / 2, y, words, +fitted.toFixed(1), ink, edge)
  )
}
export function roundFace(d: number, kind: ButtonKind = 'blue') {
  const [top, low, lip] = BUTTON[kind]
  const r = d / 2 - inset
  return at(d / 2, d / 2, circle(0, 0, r, lip) + circle(0, -3, r - 6, grad(top, low), ''))
}
export const roundButton = (d: number, sign: IconName, kind?: ButtonKind) =>
  roundFace(d, kind) + icon(sign, d / 2, d / 2 - 3, d * 0.58)

// ---- surfaces

export const panel = (w: number, h: number, r = 32, from = C.panel, to = C.ground) =>
  rect(4, 4, w - 8, h - 8, r, grad(from, to, 'v', share(h, 40)), stroke(INK, 6)) +
  rect(13, 13, w - 26, h - 26, r - 8, 'none', `${stroke(C.line, 3)} stroke-opacity=".75"`)
export const paper = (w: number, h: number, r = 20) =>
  rect(2, 2, w - 4, h - 4, r, C.paperEdge, stroke(INK, 4)) +
  rect(5, 5, w - 10, h - 16, r - 3, grad(C.paper, C.paperLow, 'v', share(h, 28)), '')
export const well = (w: number, h: number, r = 16) =>
  rect(2, 2, w - 4, h - 4, r, C.well, `fill-opacity=".55" ${stroke(C.line, 3)} stroke-opacity=".6"`)
/** A row of a list, or the plate of a group. */
export const row = (w: number, h: number, r = 24, from = '#3A4AA0', to = '#29377F', edge = INK) =>
  rect(2, 2, w - 4, h - 4, r, INK, '') +
  rect(6, 6, w - 12, h - 12, r - 4, grad(from, to, 'v', share(h, 28)), edge === INK ? '' : stroke(edge, 4))
export const gem = (x: number, y: number, scale = 1, fill = C.gold) =>
  path(diamond(9 * scale, 12 * scale, x, y), fill, stroke(INK, 3 * scale))
/** Plate of a title: half of it stands above the panel. */
export const titlePlate = (w: number, h = 80) =>
  rect(3, 3, w - 6, h - 6, 24, C.goldEdge, stroke(INK, 5)) +
  rect(8, 8, w - 16, h - 22, 19, grad('#3D4EA8', '#27347C'), stroke(C.gold, 4)) +
  gem(38, h / 2 - 3) +
  gem(w - 38, h / 2 - 3)
export const tab = (w: number, h: number, chosen: boolean) =>
  chosen
    ? rect(2, 2, w - 4, h - 4, 22, C.goldEdge) +
      rect(6, 6, w - 12, h - 16, 18, grad(C.goldLight, C.goldDeep, 'v', share(h, 28)), '')
    : rect(2, 10, w - 4, h - 12, 22, C.well) +
      rect(6, 14, w - 12, h - 24, 18, grad('#3D4EA8', '#27347C', 'v', share(h, 28)), '')

// ---- bars

const BAR = {
  gold: [C.goldLight, C.goldDeep],
  energy: ['#A9E8FF', '#2E8FE0'],
  grey: ['#E4E9F8', '#98A3C8'],
} as const
export type BarKind = keyof typeof BAR
export const track = (w: number, h: number) => rect(2, 2, w - 4, h - 4, h / 2 - 2, C.well)
export const fill = (w: number, h: number, kind: BarKind) =>
  rect(0, 0, w, h, h / 2, grad(BAR[kind][0], BAR[kind][1]), '') +
  rect(h / 2, h * 0.14, Math.max(0, w - h), Math.max(2, h * 0.18), h * 0.09, '#FFFFFF', 'fill-opacity=".5"')

// ---- places for things

/** Square place for a thing, in the colour of its quality. */
export const slot = (d: number, colour: string = C.line) =>
  rect(0, 0, d, d, d * 0.18, INK, '') +
  rect(4, 4, d - 8, d - 8, d * 0.15, grad(shade(colour, -0.25), shade(colour, -0.62)), stroke(colour, 5))
/** Round medal: icon on a disc with a gold ring. */
export const medal = (d: number, sign?: IconName, from = '#7C93F2', to = '#3A4AA0', ring: string = C.gold) =>
  at(
    d / 2,
    d / 2,
    circle(0, 0, d * 0.49, INK, '') +
      circle(0, 0, d * 0.45, grad(from, to), '') +
      circle(0, 0, d * 0.42, 'none', stroke(ring, d * 0.043)) +
      (sign ? icon(sign, 0, 0, d * 0.62) : ''),
  )
/** Dark disc, usually with a small sign, as on the tiles of heroes. */
export const badge = (d: number, sign?: IconName) =>
  at(
    d / 2,
    d / 2,
    circle(0, 0, d / 2 - 2, C.well) +
      circle(0, 0, d / 2 - 4, 'none', `${stroke(C.mist, 3)} stroke-opacity=".7"`) +
      (sign ? icon(sign, 0, 0, d * 0.68) : ''),
  )
export const hexPlate = (r: number, from: string, to: string, edge: string) =>
  path(hex(r), grad(from, to), stroke(INK, r * 0.13)) + path(hex(r * 0.82), 'none', stroke(edge, r * 0.1))
export const redDot = (r = 18) => circle(0, 0, r, C.dot, stroke('#FFFFFF', 4))
/** Red tag with a word, which marks something new. */
export const flag = (w: number, h: number, words: string) =>
  rect(2, 2, w - 4, h - 4, h / 2 - 2, C.dot, stroke('#FFFFFF', 4)) + text(w / 2, h / 2, words, h * 0.56)
export const ribbon = (w: number, h: number, from: string, to: string, edge: string) => {
  const tail = `M2 ${h * 0.3} L${h} ${h * 0.3} L${h} ${h - 3} L2 ${h - 3} L${h * 0.4} ${h * 0.64} Z`
  const end = path(tail, shade(to, -0.3))
  return (
    end +
    at(w, 0, end, [-1, 1]) +
    rect(h * 0.5, 3, w - h, h * 0.74, 8, grad(from, to)) +
    line(`M${h * 0.5 + 10} ${h * 0.12 + 3} L${w - h * 0.5 - 10} ${h * 0.12 + 3}`, edge, 3)
  )
}
