import { setRes } from '../../data/utils/pictures'
import { Component, clock, Label, Picture } from '../../engine'

const NEWS = {
  hero: 'main_scene/ic_new_hero.png',
  rune: 'main_scene/ic_new_xfw.png',
  talent: 'main_scene/ic_new_talent.png',
}

/** All dots beat together: they swell by SWELL in the first half of BEAT_MS, and rest in the second half. */
const BEAT_MS = 1400
const SWELL = 0.22

/** The red dot on a button or row where something waits for the player. It disappears with the component. */
export class Img_Origin extends Component {
  readonly #dot = Object.assign(new Picture(), { mouseEnabled: false })
  #count?: Label

  override onAwake() {
    setRes(this.#dot, 'main_scene/reddot.png')
  }

  override onDestroy() {
    this.#dot.destroy()
  }

  override onUpdate() {
    const dot = this.#dot
    const size = 1 + SWELL * Math.max(Math.sin((clock.now / BEAT_MS) * 2 * Math.PI), 0)
    dot.scaleX = dot.scaleY = size
    // it swells around its middle, wherever it stands
    dot.pivotX = (dot.width * (1 - 1 / size)) / 2
    dot.pivotY = (dot.height * (1 - 1 / size)) / 2
  }

  /** Places the dot, measured from the upper right corner of the owner, or of its first child. */
  position(offx = -50, offy = -10): this {
    const { owner } = this
    this.#dot.x = (owner.width || (owner.children[0]?.width ?? 0)) + offx
    this.#dot.y = offy
    owner.add(this.#dot)
    return this
  }

  number(value: number | string): this {
    const { width, height } = this.#dot
    const look = { color: '#ffffff', bold: true, align: 'center', valign: 'middle' } as const
    this.#count ??= this.#dot.add(Object.assign(new Label(), look))
    Object.assign(this.#count, { width, height, text: value, fontSize: String(value).length > 1 ? 24 : 30 })
    return this
  }

  /** Shows the special mark for a new hero, rune or card instead of the dot. */
  new(type: keyof typeof NEWS): this {
    setRes(this.#dot, NEWS[type])
    return this
  }
}
