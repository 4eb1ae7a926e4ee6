import { setRes } from '../data/utils/pictures'
import { type DisplayNode, Picture, type Point, pool, stage, tweens } from '../engine'

const SIGN = 'flying_icon'
const POP_MS = 500
const PAUSE_MS = 200
const MOVE_MS = 200

interface Flight {
  skin: string
  from: Point
  to: DisplayNode
  /** Side of the square around the start into which the icon pops. */
  scatter: number
  delay: number
  scale?: number
  landed?(icon: Picture): void
}

/** Lets a small picture pop up on the stage and fly to the middle of a node, wherever that is by then. */
export function flyIcon({ skin, from, to, scatter, delay, scale = 1, landed }: Flight): Picture {
  const icon = pool.take(SIGN, () => Object.assign(new Picture(), { mouseEnabled: false, anchorX: 0.5, anchorY: 0.5 }))
  setRes(icon, skin)
  Object.assign(stage.add(icon), { ...from, scaleX: 0, scaleY: 0 })
  const near = (place: number) => place + (Math.random() - 0.5) * scatter
  const land = () => {
    dropIcon(icon)
    landed?.(icon)
  }
  const move = () => {
    const target = to.toStage({ x: to.width / 2, y: to.height / 2 })
    tweens.to(icon, target, MOVE_MS, { delay: PAUSE_MS, ease: 'expoInOut', done: land })
  }
  const popped = { x: near(from.x), y: near(from.y), scaleX: scale, scaleY: scale }
  tweens.to(icon, popped, POP_MS, { delay, ease: 'expoInOut', done: move })
  return icon
}

/** Ends a flight early, too. */
export function dropIcon(icon: Picture) {
  tweens.clear(icon)
  icon.detach()
  pool.give(SIGN, icon)
}
