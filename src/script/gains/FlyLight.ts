import { Component, type DisplayNode, type Point, stage } from '../../engine'
import { flyIcon } from './flight'

const MOST = 20
const SCATTER = 100
const INTERVAL_MS = 20

/** A burst of small pictures that pop up around a point and fly to a target. */
export class FlyLight extends Component {
  #skin = 'main_scene/ic_star1.png'
  #scale = 1
  #start?: Point

  starSkin(skin: string, scale = 1): this {
    this.#skin = skin
    this.#scale = scale
    return this
  }

  /** Point of the stage from which the pictures come. */
  initPosition(point: Point): this {
    this.#start = point
    return this
  }

  /** `done` is called when the last picture has landed, and never for a `count` of 0. */
  play(
    done: (() => void) | undefined,
    count: number,
    container: DisplayNode,
    target = this.owner,
    startView?: DisplayNode,
  ) {
    const skin = this.#skin
    const scale = this.#scale
    const from = this.#start ?? origin(container, startView)
    const flying = Math.min(count, MOST)
    for (let i = 0; i < flying; i++) {
      const landed = i === flying - 1 ? done : undefined
      flyIcon({ skin, scale, from, to: target, scatter: SCATTER, delay: i * INTERVAL_MS, landed })
    }
  }
}

function origin({ width, height }: DisplayNode, startView?: DisplayNode): Point {
  if (startView) return { x: stage.width / 2, y: stage.height * 0.4 }
  return width || height ? { x: width / 2, y: height / 2 } : { x: stage.width / 2, y: stage.height / 2 }
}
