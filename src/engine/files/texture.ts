/** A decoded file: the pixels that textures are cut from. */
export interface Bitmap {
  readonly width: number
  readonly height: number
  /** What the browser draws; unset in tests, which draw nothing. */
  readonly image?: TexImageSource
  /** The file of a large picture, so that the browser can decode it without holding up the frames. */
  readonly file?: Blob
}

/** A picture, or a cut of a larger one. */
export class Texture {
  #gone = false
  readonly #farewells: (() => void)[] = []

  constructor(
    readonly bitmap: Bitmap,
    readonly x = 0,
    readonly y = 0,
    readonly width = bitmap.width,
    readonly height = bitmap.height,
  ) {}

  /** A part of this texture, which stays when this texture is destroyed. */
  cut(x: number, y: number, width: number, height: number) {
    return new Texture(this.bitmap, this.x + x, this.y + y, width, height)
  }

  get destroyed() {
    return this.#gone
  }

  /** Nodes that still show it draw nothing. */
  destroy() {
    this.#gone = true
    for (const farewell of this.#farewells.splice(0)) farewell()
  }

  /** For the drawing side, which keeps memory of its own for a texture. */
  onDestroy(farewell: () => void) {
    this.#farewells.push(farewell)
  }
}
