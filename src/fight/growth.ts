import { setRes } from '../data/utils/pictures'
import { type DisplayNode, Label, Picture, type Point, pool, stage, tweens } from '../engine'

/** Pools of the nodes that show a gain: balls of light that fly to its receiver, and labels that rise there. */

const BALL = 'grow_light_image'
const LABEL = 'grow_label'

/** How long a played card shrinks into a light, from which its gains then fly. */
export const MELT_MS = 250

const FLIGHT_MS = 350
const RISE_MS = 500
const FADE_MS = 200

interface Flight {
  from: Point
  to: Point
  skin: string
  delay: number
  landed: () => void
}

/** `from` and `to` are coordinates of the layer. */
export function flyBall(layer: DisplayNode, { from, to, skin, delay, landed }: Flight) {
  const ball = pool.take(BALL, () => Object.assign(new Picture(), { anchorX: 0.5, anchorY: 0.5, mouseEnabled: false }))
  setRes(ball, skin)
  Object.assign(layer.add(ball), { x: from.x, y: from.y })
  const arrive = () => {
    ball.detach()
    pool.give(BALL, ball)
    landed()
  }
  tweens.to(ball, to, FLIGHT_MS, { delay, done: arrive })
}

interface Rise extends Point {
  text: string
  color: string
  /** How far the label goes on rising while it fades, as a multiple of its height. */
  drift?: number
  done?: () => void
}

/** The middle of the label's upper edge starts at `x` and `y`, or beside them at the edge of the screen. */
export function raiseLabel(layer: DisplayNode, { x, y, text, color, drift = 0, done }: Rise) {
  const label = pool.take(LABEL, () => Object.assign(new Label(), { fontSize: 50, bold: true, stroke: 3 }))
  Object.assign(layer.add(label), { text, color, strokeColor: '#000000', mouseEnabled: false, y })
  const left = layer.toLocal({ x: 0, y: 0 }).x
  const right = layer.toLocal({ x: stage.width, y: 0 }).x
  label.x = Math.min(Math.max(x - label.width / 2, left), right - label.width)
  const over = () => {
    label.detach()
    label.alpha = 1
    pool.give(LABEL, label)
    done?.()
  }
  const fade = () => tweens.to(label, { y: label.y - drift * label.height, alpha: 0 }, FADE_MS, { done: over })
  tweens.to(label, { y: y - 2 * label.height }, RISE_MS, { done: fade })
}
