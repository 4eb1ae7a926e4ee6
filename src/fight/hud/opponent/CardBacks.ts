import { setRes } from '../../../data/utils/pictures'
import { type DisplayNode, Picture, pool, tweens } from '../../../engine'

const SIGN = 'enemy_hand_item'
const MOST = 3
const SPACE_ANGLE = 20
const RADIUS = 100
const CENTRE_Y = 20
const SCALE = 0.2
const MOVE_MS = 300

/** Card backs stand for the opponent's hand. */
export class CardBacks {
  #backs: Picture[] = []
  readonly #container: DisplayNode
  readonly #shadow: DisplayNode

  /** They hang as a fan in `container`, over the `shadow`. */
  constructor(container: DisplayNode, shadow: DisplayNode) {
    this.#container = container
    this.#shadow = shadow
  }

  /** Adds cards that the opponent has got. */
  deal(count: number) {
    const shown = Math.min(this.#backs.length + count, MOST)
    this.clear()
    this.#backs = Array.from({ length: shown }, () => {
      const back = pool.take(SIGN, () =>
        Object.assign(new Picture(), { anchorX: 0.5, anchorY: 0.5, scaleX: SCALE, scaleY: SCALE }),
      )
      setRes(back, 'fight_card/img_card3.png')
      return this.#container.addAt(back, 0)
    })
    this.spread()
  }

  /** Removes a random back, since the player does not know which card has left. */
  removeAny() {
    const [back] = this.#backs.splice(Math.floor(Math.random() * this.#backs.length), 1)
    if (back) this.#drop(back)
    this.spread()
  }

  clear() {
    for (const back of this.#backs) this.#drop(back)
    this.#backs = []
  }

  spread() {
    const { x } = this.#shadow
    for (const [i, back] of this.#backs.entries()) {
      const angle = 90 + (i - (this.#backs.length - 1) / 2) * SPACE_ANGLE
      const turn = (angle * Math.PI) / 180
      Object.assign(back, { x, y: CENTRE_Y + RADIUS, rotation: angle + 90 })
      tweens.clear(back)
      const place = { x: x + Math.cos(turn) * RADIUS, y: CENTRE_Y + Math.sin(turn) * RADIUS }
      tweens.to(back, place, MOVE_MS, { ease: 'cubicOut' })
    }
  }

  #drop(back: Picture) {
    tweens.clear(back)
    back.detach()
    pool.give(SIGN, back)
  }
}
