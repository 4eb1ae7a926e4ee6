import { setRes } from '../../data/utils/pictures'
import { type DisplayNode, Picture, type Point, pool, Sprite, stage, timers, tweens } from '../../engine'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { clearScript } from '../../framework/utils/nodes'
import { Enlarge } from '../Enlarge'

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

/** Removes an icon, even in the middle of its flight. */
export function dropIcon(icon: Picture) {
  tweens.clear(icon)
  icon.detach()
  pool.give(SIGN, icon)
}

const COPY = 'bottom_res'
const COPY_MS = 300
const SWELL = 1.05

/** Sends a copy of a picture into a button, by default to its middle; the button swells when it lands. */
export function flyInto(button: DisplayNode, view: Picture | Sprite, from: Point, aim?: Point, landed?: () => void) {
  const { texture, width, height, scaleX, scaleY } = view
  const copy = pool.take(COPY, () => Object.assign(new Sprite(), { mouseEnabled: false }))
  Object.assign(stage.add(copy), { texture, width, height, scaleX, scaleY, x: from.x, y: from.y })
  const land = () => {
    copy.detach()
    pool.give(COPY, copy)
    clearScript(button, Enlarge)
    button.attach(Enlarge).singleEnlargeTween(SWELL)
    landed?.()
  }
  const { x, y } = aim ?? button.toStage({ x: button.width / 2, y: button.height / 2 })
  tweens.to(copy, { x, y, scaleX: 0.2, scaleY: 0.2 }, COPY_MS, { ease: 'quartIn', done: land })
}

/** Takes a picture of a node and its place, for a flight. The picture is destroyed soon after the flight. */
export function photograph(node: DisplayNode): { view: Sprite; from: Point } {
  const { width, height, scaleX, scaleY } = node
  const texture = node.snapshot(width * scaleX, height * scaleY)
  const from = node.toStage({ x: 0, y: 0 })
  const end = node.toStage({ x: width, y: height })
  timers.once(COPY_MS * 2, texture, () => texture.destroy())
  const size = { width: end.x - from.x, height: end.y - from.y }
  return { view: Object.assign(new Sprite(), { texture, ...size, mouseEnabled: false }), from }
}

/** Lets a picture of a node fly into the bar below. */
export function sendToBar(node: DisplayNode, aim: 'card' | 'rune' | 'bless' | 'hero') {
  const { view, from } = photograph(node)
  eventUtils.event(EventName.GET_PROP_TO_BAG_EFFECT, [view, from, aim])
}
