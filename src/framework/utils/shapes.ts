import { DisplayNode, Label, type PathStep, pool, Sprite, tweens } from '../../engine'
import { game } from '../game'
import { sceneLayer } from '../sceneLayer'

const DEFAULT_COLOR = '#00ffff'

type Side = 'up' | 'down' | 'left' | 'right'

/** The pointer of a bubble on one side; its steps run clockwise, like the outline. */
function pointer(side: Side, w: number, h: number): PathStep[] {
  const length = Math.min(Math.max(h / 10, 15), 40)
  const [x1, y1, x2, y2, x3, y3] = {
    up: [(3 * w) / 7, 0, w / 2, -length, (4 * w) / 7, 0],
    down: [(4 * w) / 7, h, w / 2, h + length, (3 * w) / 7, h],
    left: [0, (3 * h) / 5, -length, h / 2, 0, (2 * h) / 5],
    right: [w, (2 * h) / 5, w + length, h / 2, w, (3 * h) / 5],
  }[side]
  return [{ line: [x1, y1] }, { line: [x2, y2] }, { line: [x3, y3] }]
}

/** The outline of a rounded rectangle, clockwise from the top, with a pointer let into one side. */
function outline(w: number, h: number, r: number, side?: Side): PathStep[] {
  const point = (where: Side) => (where === side ? pointer(where, w, h) : [])
  return [
    { move: [r, 0] },
    ...point('up'),
    { line: [w - r, 0] },
    { arc: [w, 0, w, r, r] },
    ...point('right'),
    { line: [w, h - r] },
    { arc: [w, h, w - r, h, r] },
    ...point('down'),
    { line: [r, h] },
    { arc: [0, h, 0, h - r, r] },
    ...point('left'),
    { line: [0, r] },
    { arc: [0, 0, r, 0, r] },
  ]
}

interface BubbleShape {
  width: number
  height: number
  radius?: number
  color?: string
  alpha?: number
  /** Colour of a line around a bubble. */
  edge?: string
}

const EDGE = 4

function plate({ width, height, radius, color, alpha }: BubbleShape, side?: Side): Sprite {
  const sprite = new Sprite()
  const corner = radius || (width + height) / 30
  sprite.draw.path(outline(width, height, corner, side), { color: color || DEFAULT_COLOR })
  sprite.alpha = alpha || 1
  return sprite
}

/** A filled rounded rectangle. Its size is left to the caller. */
export const RoundRect = (width: number, height: number, radius?: number, color?: string, alpha?: number): Sprite =>
  plate({ width, height, radius, color, alpha })

/** A bubble that points at what it explains; its label is the child "txt". */
export function explainRoundRect(shape: BubbleShape, side: Side | '', text: Partial<Label>): DisplayNode {
  const { width, height } = shape
  const bubble = Object.assign(new DisplayNode(), { width, height })
  if (shape.edge) {
    const [w, h] = [width + 2 * EDGE, height + 2 * EDGE]
    const larger = { width: w, height: h, radius: (shape.radius ?? 0) + EDGE, color: shape.edge }
    Object.assign(bubble.add(plate(larger, side || undefined)), { x: -EDGE, y: -EDGE })
  }
  bubble.add(plate(shape, side || undefined))
  const label = Object.assign(new Label(), { name: 'txt', width: width * 0.95, height: height * 0.95 }, text)
  label.x = Math.floor((width - label.width) / 2)
  label.y = Math.floor((height - label.height) / 2)
  bubble.add(label)
  return bubble
}

const TOAST = { width: 580, height: 100 }

function createToast(): Sprite {
  const toast = Object.assign(new Sprite(), TOAST)
  toast.draw.roundRect(0, 0, TOAST.width, TOAST.height, 25, { color: '#000000', alpha: 0.8 })
  const look = { fontSize: 40, color: '#ffffff', align: 'center', valign: 'middle' } as const
  toast.add(Object.assign(new Label(), { name: 'tips_txt', ...TOAST, ...look }))
  return toast
}

/** The framework's own toast: stands in the middle for a moment, then rises and fades. */
export function tips(text: string) {
  const toast = pool.take('tips', createToast)
  toast.x = (game.width - TOAST.width) / 2
  toast.y = (game.height - TOAST.height) / 2
  toast.alpha = 1
  const label = toast.child<Label>('tips_txt')
  if (label) label.text = text
  sceneLayer.layerOf('tips').c.add(toast)
  const done = () => {
    toast.detach()
    pool.give('tips', toast)
  }
  tweens.to(toast, { y: toast.y - 100, alpha: 0 }, 300, { delay: 1500, done })
}

/** Sets a text in the largest font size, from the given one down, in which it fits the label. */
export function autoFontSize(label: Label, text: string | number, fontSize = 24) {
  if (!(label instanceof Label)) throw new Error('text 类型错误.')
  label.fontSize = fontSize
  label.text = text
  while (label.fontSize > 1 && (label.textWidth > label.width || label.textHeight > label.height)) label.fontSize--
}

/**
 * Lays a label out up to four times as large and shows it scaled down, which keeps small letters sharp. Call it once.
 */
export function labelClear(label: Label) {
  const factor = Math.max(Math.min(Math.floor(2000 / Math.max(label.width, label.height)), 4), 1)
  const { stroke, fontSize, width, height, leading } = label
  for (const [name, value] of Object.entries({ stroke, fontSize, width, height, leading })) {
    Object.assign(label, { [name]: value * factor })
  }
  label.scaleX = label.scaleY = 1 / factor
}
