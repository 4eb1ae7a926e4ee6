import { Component, type DisplayNode, Picture, type Point, pool, stage, tweens } from '../engine'
import { coreUtils } from '../framework/coreUtils'

const MOST = 20
/** Side of the square into which the icons pop. */
const SCATTER = 100
const INTERVAL_MS = 20
const POP_MS = 500
const PAUSE_MS = 200
const MOVE_MS = 200
const SIGN = 'star_light_image_sign'

/** The middle of a node on the stage. */
export const centreOf = (node: DisplayNode) => node.toStage({ x: node.width / 2, y: node.height / 2 })

/** A burst of small pictures that pop up around a point and fly to a target. */
export class FlyLight extends Component {
  private skin = 'main_scene/ic_star1.png'
  private scale = 1
  private start?: Point

  starSkin(skin: string, scale = 1): this {
    this.skin = skin
    this.scale = scale
    return this
  }

  /** Where they come from, as a point of the stage. */
  initPosition(point: Point): this {
    this.start = point
    return this
  }

  /** `done` is called when the last one has landed; with none to fly, never. */
  play(
    done: (() => void) | undefined,
    count: number,
    container: DisplayNode,
    target = this.owner,
    startView?: DisplayNode,
  ) {
    const start = this.start ?? origin(container, startView)
    const flying = Math.min(count, MOST)
    for (let i = 0; i < flying; i++) this.fly(start, target, i * INTERVAL_MS, i === flying - 1 ? done : undefined)
  }

  private fly(start: Point, target: DisplayNode, delay: number, landed?: () => void) {
    const icon = pool.take(SIGN, () =>
      Object.assign(new Picture(), { mouseEnabled: false, anchorX: 0.5, anchorY: 0.5 }),
    )
    coreUtils.setRes(icon, this.skin)
    Object.assign(stage.add(icon), { x: start.x, y: start.y, scaleX: 0, scaleY: 0 })
    const near = (place: number) => place + (Math.random() - 0.5) * SCATTER
    const land = () => {
      icon.detach()
      pool.give(SIGN, icon)
      landed?.()
    }
    const move = () => tweens.to(icon, centreOf(target), MOVE_MS, { delay: PAUSE_MS, ease: 'expoInOut', done: land })
    const popped = { x: near(start.x), y: near(start.y), scaleX: this.scale, scaleY: this.scale }
    tweens.to(icon, popped, POP_MS, { delay, ease: 'expoInOut', done: move })
  }
}

function origin({ width, height }: DisplayNode, startView?: DisplayNode): Point {
  if (startView) return { x: stage.width / 2, y: stage.height * 0.4 }
  return width || height ? { x: width / 2, y: height / 2 } : { x: stage.width / 2, y: stage.height / 2 }
}
