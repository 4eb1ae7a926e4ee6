/**
 * Pictures are plain SVG text, put together by pure functions. Gradients and clips carry their description in
 * their id, so a piece of drawing can be used anywhere: `page` writes the definitions that its text refers to.
 */

/** Colour of all outlines. */
export const INK = '#1A1440'

export const C = {
  well: '#0B1030',
  ground: '#141B48',
  panel: '#2A367C',
  raised: '#3D4EA8',
  line: '#5466BE',
  light: '#F7F5FF',
  mist: '#B4C0F0',
  paper: '#FBF3DF',
  paperLow: '#EBDAB6',
  paperEdge: '#B4925C',
  paperInk: '#321E17',
  paperInk2: '#7A5F48',
  goldLight: '#FFE28A',
  gold: '#FFC23D',
  goldDeep: '#F09A22',
  goldEdge: '#A85A10',
  goldInk: '#4A2406',
  good: '#74D67F',
  bad: '#FF6A5E',
  energy: '#55C8FF',
  level: '#FFEA55',
  dot: '#FF4D4D',
  own: '#4FA8FF',
  foe: '#FF6F61',
  steel: '#DCE6F7',
  steelLow: '#9FB0CE',
  coin: '#FFC94A',
  coinLow: '#E0912A',
  wood: '#B0713F',
  violet: '#B794FF',
  leaf: '#3FA866',
}

/** Colours of quality 1 to 6. */
export const QUALITY = ['#8FA2E8', '#74D67F', '#55C8FF', '#B794FF', '#FFC23D', '#FF8A7A']

export const RACE: Record<number, { accent: string; ground: string; disc: string }> = {
  51: { accent: '#39D0D8', ground: '#0F4A66', disc: '#1C7C93' },
  52: { accent: '#F4768F', ground: '#5E2347', disc: '#9A3C62' },
  53: { accent: '#F59A46', ground: '#66321D', disc: '#A4562A' },
  54: { accent: '#9FD05F', ground: '#2C4C34', disc: '#4D7C47' },
  55: { accent: '#B794FF', ground: '#3A2B7C', disc: '#6149B8' },
}

/** Makes a colour darker (`by` below 0) or lighter (above 0). */
export function shade(hex: string, by: number): string {
  const target = by < 0 ? 0 : 255
  const share = Math.abs(by)
  const channel = (i: number) => Math.round(Number.parseInt(hex.slice(i, i + 2), 16) * (1 - share) + target * share)
  return `#${[1, 3, 5].map(i => channel(i).toString(16).padStart(2, '0')).join('')}`
}

/** Entry `n` of a list that repeats without end in both directions. */
export const pick = <T>(list: readonly T[], n: number): T => list[((n % list.length) + list.length) % list.length]

// ---- shapes: a fill, and attributes that draw the outline unless something else is given

export const stroke = (colour: string, width: number) =>
  `stroke="${colour}" stroke-width="${width}" stroke-linejoin="round" stroke-linecap="round"`
const OUTLINE = stroke(INK, 4)

export const path = (d: string, fill: string, attributes = OUTLINE) => `<path d="${d}" fill="${fill}" ${attributes}/>`
export const circle = (x: number, y: number, r: number, fill: string, attributes = OUTLINE) =>
  `<circle cx="${x}" cy="${y}" r="${r}" fill="${fill}" ${attributes}/>`
export const ellipse = (x: number, y: number, rx: number, ry: number, fill: string, attributes = '') =>
  `<ellipse cx="${x}" cy="${y}" rx="${rx}" ry="${ry}" fill="${fill}" ${attributes}/>`
export const rect = (x: number, y: number, w: number, h: number, r: number, fill: string, attributes = OUTLINE) =>
  `<rect x="${x}" y="${y}" width="${w}" height="${h}" rx="${r}" fill="${fill}" ${attributes}/>`
export const line = (d: string, colour: string, width: number) => path(d, 'none', stroke(colour, width))
/** Shadows and lights painted inside a shape, its outline drawn over them. */
export const shaped = (d: string, fill: string, inner: string) => path(d, fill, '') + inner + path(d, 'none')
/** A line with an outline of its own. */
export const tube = (d: string, colour: string, width: number, edge = 7) =>
  line(d, INK, width + edge) + line(d, colour, width)

export const star = (radius: number, inner = 0.45, points = 5, x = 0, y = 0) => {
  const corners = Array.from({ length: points * 2 }, (_, i) => {
    const angle = (Math.PI * i) / points - Math.PI / 2
    const r = i % 2 ? radius * inner : radius
    return `${(x + Math.cos(angle) * r).toFixed(1)} ${(y + Math.sin(angle) * r).toFixed(1)}`
  })
  return `M${corners.join(' L')} Z`
}
/** Hexagon standing on a corner. */
export const hex = (radius: number) => star(radius, 1, 3)
export const diamond = (w: number, h: number, x = 0, y = 0) =>
  `M${x} ${y - h} L${x + w} ${y} L${x} ${y + h} L${x - w} ${y} Z`

// ---- arranging

export const at = (x: number, y: number, inner: string, scale: number | [number, number] = 1, turn = 0) => {
  const size = Array.isArray(scale) ? scale.join(' ') : scale
  return `<g transform="translate(${x} ${y})${turn ? ` rotate(${turn})` : ''}${size === 1 ? '' : ` scale(${size})`}">${inner}</g>`
}
export const turn = (angle: number, inner: string) => `<g transform="rotate(${angle})">${inner}</g>`
export const mirror = (inner: string) => `<g transform="scale(-1 1)">${inner}</g>`
export const both = (inner: string) => inner + mirror(inner)
export const fade = (opacity: number, inner: string) => `<g opacity="${opacity}">${inner}</g>`
export const each = (count: number, draw: (i: number) => string) =>
  Array.from({ length: count }, (_, i) => draw(i)).join('')
/** Even pseudo-random numbers from 0 to 1, the same for the same seed. */
export function dice(seed: number) {
  let state = seed
  return () => {
    state = (state * 16807) % 2147483647
    return state / 2147483647
  }
}

// ---- paints and clips, described by their id

const bare = (hex: string) => hex.slice(1)
/** Gradient from top to bottom or from left to right, between two margins in percent (those of a nine-slice). */
export const grad = (from: string, to: string, direction: 'v' | 'h' = 'v', margins: [number, number] = [0, 100]) =>
  `url(#${[direction, bare(from), bare(to), ...margins].join('_')})`
/** Gradient from transparent at the top to full at the bottom. */
export const rise = (colour: string) => `url(#u_${bare(colour)})`
/** Gradient from full at the top to transparent at the bottom. */
export const sink = (colour: string) => `url(#d_${bare(colour)})`
/** Gradient from full in the middle to transparent at the edge. */
export const halo = (colour: string) => `url(#r_${bare(colour)})`
/** Soft round light, fading towards its edge. */
export const glow = (x: number, y: number, rx: number, ry: number, colour: string, opacity: number) =>
  ellipse(x, y, rx, ry, halo(colour), `fill-opacity="${opacity}"`)
/** Shows only the part of `inner` within the rounded rectangle. */
export const clip = (x: number, y: number, w: number, h: number, r: number, inner: string) =>
  `<g clip-path="url(#c_${[x, y, w, h, r].join('_')})">${inner}</g>`
/** Takes nearly all colour out of something that isn't owned or can't be pressed, and makes it a little darker. */
export const grey = (inner: string) => `<g filter="url(#grey)">${inner}</g>`
/** Paints everything in shades of gold, as light or dark as before. */
export const gilded = (inner: string) => `<g filter="url(#gold)">${inner}</g>`

function definition(id: string): string {
  const [kind, ...rest] = id.split('_')
  switch (kind) {
    case 'v':
    case 'h': {
      const end = kind === 'v' ? 'x2="0" y2="1"' : 'x2="1" y2="0"'
      return `<linearGradient id="${id}" ${end}><stop offset="${rest[2]}%" stop-color="#${rest[0]}"/><stop offset="${rest[3]}%" stop-color="#${rest[1]}"/></linearGradient>`
    }
    case 'u':
      return `<linearGradient id="${id}" x2="0" y2="1"><stop stop-color="#${rest[0]}" stop-opacity="0"/><stop offset="1" stop-color="#${rest[0]}"/></linearGradient>`
    case 'd':
      return `<linearGradient id="${id}" x2="0" y2="1"><stop stop-color="#${rest[0]}"/><stop offset="1" stop-color="#${rest[0]}" stop-opacity="0"/></linearGradient>`
    case 'r':
      return `<radialGradient id="${id}"><stop stop-color="#${rest[0]}"/><stop offset="1" stop-color="#${rest[0]}" stop-opacity="0"/></radialGradient>`
    case 'c': {
      const [x, y, w, h, r] = rest
      return `<clipPath id="${id}"><rect x="${x}" y="${y}" width="${w}" height="${h}" rx="${r}"/></clipPath>`
    }
    case 'grey':
      return `<filter id="grey" color-interpolation-filters="sRGB"><feColorMatrix type="saturate" values="0.08"/><feComponentTransfer><feFuncR type="linear" slope=".72"/><feFuncG type="linear" slope=".72"/><feFuncB type="linear" slope=".8"/></feComponentTransfer></filter>`
    case 'gold':
      return `<filter id="gold" color-interpolation-filters="sRGB"><feColorMatrix type="matrix" values=".3 .5 .2 0 0 .3 .5 .2 0 0 .3 .5 .2 0 0 0 0 0 1 0"/><feComponentTransfer><feFuncR type="table" tableValues=".1 .66 1 1 1"/><feFuncG type="table" tableValues=".06 .35 .66 .82 .97"/><feFuncB type="table" tableValues=".2 .1 .16 .35 .8"/></feComponentTransfer></filter>`
    default:
      throw new Error(`Nothing describes the paint ${id}`)
  }
}

// ---- text

/** Script of the Chinese words in a picture: simplified or traditional. */
export type Script = 'cn' | 'tw'
export const FONT = { cn: 'Noto Sans S Chinese', tw: 'Noto Sans T Chinese' }

interface TextStyle {
  anchor?: 'start' | 'middle' | 'end'
  regular?: boolean
  /** Colour of the outline. Without it there is none. */
  edge?: string
  edgeWidth?: number
}
const escaped = (s: string) => s.replace(/&/g, '&amp;').replace(/</g, '&lt;')
/** `y` is the middle of the line. */
export const text = (
  x: number,
  y: number,
  words: string | number,
  size: number,
  fill = C.light,
  style: TextStyle = {},
) => {
  const { anchor = 'middle', regular, edge, edgeWidth = 6 } = style
  const outline = edge ? ` ${stroke(edge, edgeWidth)} paint-order="stroke"` : ''
  return `<text x="${x}" y="${+(y + size * 0.36).toFixed(2)}" font-size="${size}" fill="${fill}" text-anchor="${anchor}"${regular ? '' : ' font-weight="700"'}${outline}>${escaped(String(words))}</text>`
}
/** Approximate width of words, good enough to fit them into a place. */
export const textWidth = (words: string, size: number) =>
  [...words].reduce(
    (sum, c) => sum + (c.charCodeAt(0) > 0x2e80 ? 1 : c === '%' ? 0.8 : /[il.,:!' ]/.test(c) ? 0.32 : 0.62),
    0,
  ) * size

export function page(w: number, h: number, body: string, script: Script = 'cn'): string {
  const ids = new Set(Array.from(body.matchAll(/url\(#([^)]+)\)/g), m => m[1]))
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${w}" height="${h}" viewBox="0 0 ${w} ${h}" font-family="${FONT[script]}"><defs>${[...ids].map(definition).join('')}</defs>${body}</svg>`
}
