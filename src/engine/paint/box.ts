import { type BoundsData, type Container, Sprite as PixiSprite, Texture as PixiTexture } from 'pixi.js'
import type { Matrix } from '../geometry'

/**
 * A container that may show a texture of any size beneath its children, so that a node needs no second one for its
 * picture. The library's own sprites are sized by scaling, which would scale the children, too.
 */
export class Box extends PixiSprite {
  readonly #area: BoundsData = { minX: 0, minY: 0, maxX: 0, maxY: 0 }

  constructor() {
    super()
    this.allowChildren = true
    this.#shows(false)
  }

  show(texture: PixiTexture, x: number, y: number, width: number, height: number) {
    this.#shows(true)
    Object.assign(this.#area, { minX: x, minY: y, maxX: x + width, maxY: y + height })
    this.texture = texture
    this.onViewUpdate()
  }

  clear() {
    if (!this.renderPipeId) return
    this.#shows(false)
    this.texture = PixiTexture.EMPTY
  }

  override get visualBounds() {
    return this.#area
  }

  protected override updateBounds() {
    Object.assign(this._bounds, this.renderPipeId ? this.#area : { minX: 0, minY: 0, maxX: 0, maxY: 0 })
  }

  /** A box that shows nothing has nothing to bring up to date. */
  protected override onViewUpdate() {
    if (this.renderPipeId) super.onViewUpdate()
  }

  /** Without a pipe of the library that draws it, the box is a plain container. */
  #shows(on: boolean) {
    const pipe = on ? 'sprite' : ''
    if (this.renderPipeId === pipe) return
    ;(this as { renderPipeId: string }).renderPipeId = pipe
    restructure(this)
  }
}

/** A piece of a figure, placed by a matrix of its own instead of by position, angle and scale. */
export class Piece extends Box {
  place({ a, b, c, d, tx, ty }: Readonly<Matrix>) {
    this.localTransform.set(a, b, c, d, tx, ty)
    this._onUpdate()
  }

  override updateLocalTransform() {}
}

/** Lets the library work out anew what is drawn, and in what order. */
function restructure(container: Container) {
  const group = container.renderGroup ?? container.parentRenderGroup
  if (group) group.structureDidChange = true
}
