import { setRes } from '../../data/utils/pictures'
import { Picture, pool, Sprite } from '../../engine'

const SIGN = 'ImageFont_Image'
/** Share of the spare height above a smaller picture, so that its letter stands on the base line of the others. */
const ABOVE = 0.75
const SHARE = { left: 0, top: 0, center: 0.5, right: 1, bottom: 1 }

/** Pictures of the ten digits: "#" stands for the digit in their path. */
export const digitPictures = (path: string): Record<string, string> =>
  Object.fromEntries([...'0123456789'].map(digit => [digit, path.replace('#', digit)]))

/**
 * A number written with a picture for each character. `align` and `valign` choose the point of the number that lies at
 * the node's x and y.
 */
export class ImageFont extends Sprite {
  readonly #glyphs = this.add(new Sprite())
  #written = ''
  /** Path of the picture of each character. */
  readonly #pictures: Readonly<Record<string, string>>
  readonly #align: 'left' | 'center' | 'right'
  readonly #valign: 'top' | 'center' | 'bottom'
  /** Gap between two pictures; they overlap if it is negative. */
  readonly #gap: number

  constructor(
    pictures: Readonly<Record<string, string>>,
    align: 'left' | 'center' | 'right' = 'left',
    valign: 'top' | 'center' | 'bottom' = 'top',
    gap = 0,
  ) {
    super()
    this.#pictures = pictures
    this.#align = align
    this.#valign = valign
    this.#gap = gap
  }

  get text(): string {
    return this.#written
  }
  set text(value: string | number) {
    this.#written = String(value)
    this.#clear()
    let right = 0
    let height = 0
    for (const character of this.#written) {
      const path = this.#pictures[character]
      if (!path) throw new Error(`NumText 字符 ${character} 没有对应URL`)
      const picture = this.#glyphs.add(pool.take(SIGN, () => new Picture()))
      setRes(picture, path)
      picture.x = right && right + this.#gap
      right = picture.x + picture.width
      height = Math.max(height, picture.height)
    }
    for (const picture of this.#glyphs.children) picture.y = (height - picture.height) * ABOVE
    this.width = right
    this.height = height
    this.#glyphs.x = -right * SHARE[this.#align]
    this.#glyphs.y = -height * SHARE[this.#valign]
  }

  #clear() {
    for (const picture of [...this.#glyphs.children] as Picture[]) {
      picture.detach()
      picture.skin = ''
      pool.give(SIGN, picture)
    }
  }
}
