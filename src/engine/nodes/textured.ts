import { loader } from '../files/loader'
import type { Texture } from '../files/texture'
import { FORM, LOOK } from '../look'
import { DisplayNode } from '../node'

/** A node that is as large as its texture, unless it has a size of its own. Event `arrived` when a late texture shows. */
export abstract class Textured extends DisplayNode {
  #texture: Texture | undefined
  #path = ''

  get texture(): Texture | undefined {
    return this.#texture
  }

  /** Path of the texture; empty if a texture itself was set. */
  protected get path() {
    return this.#path
  }

  /**
   * Shows a texture, or what lies under a path: at once if the loader holds it, else as soon as it has been loaded on
   * its own. Every call looks the path up anew, since the file may have been dropped and loaded again. @internal
   */
  _show(what: Texture | string | undefined) {
    if (typeof what === 'string') {
      this.#path = what
      this.#texture = what ? loader.picture(what, () => this.#arrive(what)) : undefined
    } else {
      this.#path = ''
      this.#texture = what
    }
    this._touch(FORM | LOOK)
  }

  #arrive(path: string) {
    if (this.#path !== path) return
    this._show(path)
    this.emit('arrived')
  }

  override get _solid() {
    return true
  }
  protected override get naturalWidth() {
    return this.#texture?.width ?? 0
  }
  protected override get naturalHeight() {
    return this.#texture?.height ?? 0
  }
}
