import type { TextureSource, WebGLRenderer } from 'pixi.js'

/**
 * How the library fills the room for a picture: not at all, by a name that it doesn't know, or from the picture itself.
 * It promises neither; `e2e/screen.test.ts` guards both.
 */
const EMPTY = 'none'
const FILLED = 'image'

/** The pixels of each picture, as soon as it is decoded. */
const list = new Map<TextureSource, ImageBitmap | undefined>()

function end(source: TextureSource) {
  list.get(source)?.close()
  list.delete(source)
  source.uploadMethodId = FILLED
}

function complete(source: TextureSource) {
  end(source)
  source.update()
}

/**
 * Large pictures on their way into the graphics memory. Decoding one there and then would block a weak phone, so the
 * browser decodes them on the side.
 */
export const arrivals = {
  /** Whether a picture that is already shown is still on its way. */
  get waiting() {
    return list.size > 0
  },

  add(source: TextureSource, file: Blob) {
    if (!('createImageBitmap' in globalThis)) return
    list.set(source, undefined)
    source.uploadMethodId = EMPTY
    createImageBitmap(file).then(
      pixels => {
        if (list.has(source)) list.set(source, pixels)
        else pixels.close()
      },
      () => complete(source),
    )
  },

  /** Leaves all that is still on its way to the library, which decodes it when it draws the next time. */
  complete() {
    for (const source of list.keys()) complete(source)
  },

  /** The picture is not wanted any more. */
  drop(source: TextureSource) {
    if (list.has(source)) end(source)
  },

  /** Copies decoded pictures while there is time, but at least one; true if there was one. */
  take(renderer: WebGLRenderer, hasTime: () => boolean): boolean {
    let isNew = false
    for (const [source, pixels] of list) {
      if (!pixels) continue
      if (isNew && !hasTime()) break
      const { resource } = source
      source.uploadMethodId = FILLED
      source.resource = pixels
      source.update()
      renderer.texture.initSource(source)
      // if the graphics memory is ever emptied, the library fills it again from the picture itself
      source.resource = resource
      end(source)
      isNew = true
    }
    return isNew
  },
}
