import type { ImageSource, TextureSource, WebGLRenderer } from 'pixi.js'

/** Pixels copied into the graphics memory in one go, which takes a good phone about a millisecond. */
const STRIP = 250_000
/** How the library fills the room for a picture: not at all, or from the picture itself. */
const EMPTY = 'none'
const FILLED = 'image'

interface Arrival {
  source: ImageSource
  /** Set once the picture is decoded. */
  pixels?: ImageBitmap
  /** Rows copied so far. */
  rows: number
}

const list = new Set<Arrival>()

/** Whether a part of a picture can be copied: WebGL 1 cannot do that, and WebKit is not relied on to do it right. */
const copiesParts = ({ context }: WebGLRenderer) => context.webGLVersion > 1 && !navigator.vendor.startsWith('Apple')

function end(arrival: Arrival) {
  arrival.pixels?.close()
  list.delete(arrival)
  // if the graphics memory is ever emptied, the library fills it again from the picture itself
  arrival.source.uploadMethodId = FILLED
}

function complete(arrival: Arrival) {
  end(arrival)
  arrival.source.update()
}

/** Copies the next rows of a decoded picture. */
function copyStrip(renderer: WebGLRenderer, arrival: Arrival, pixels: ImageBitmap) {
  const { gl, texture } = renderer
  const { width, height } = pixels
  const most = copiesParts(renderer) ? Math.max(Math.floor(STRIP / width), 1) : height
  const rows = Math.min(most, height - arrival.rows)
  // a texture that is bound already is not made the active one, so the pixels would reach another
  texture.unbind(arrival.source)
  texture.bind(arrival.source)
  if (most < height) gl.pixelStorei(gl.UNPACK_SKIP_ROWS, arrival.rows)
  gl.texSubImage2D(gl.TEXTURE_2D, 0, 0, arrival.rows, width, rows, gl.RGBA, gl.UNSIGNED_BYTE, pixels)
  if (most < height) gl.pixelStorei(gl.UNPACK_SKIP_ROWS, 0)
  arrival.rows += rows
}

/**
 * Large pictures on their way into the graphics memory. Decoding one there and then would block a weak phone for up to
 * seconds, so the browser decodes them on the side, and they are copied in strips.
 */
export const arrivals = {
  /** Whether a picture that is already shown is still on its way. */
  get waiting() {
    return list.size > 0
  },

  add(source: ImageSource, file: Blob) {
    if (!('createImageBitmap' in globalThis)) return
    const arrival: Arrival = { source, rows: 0 }
    list.add(arrival)
    source.uploadMethodId = EMPTY
    createImageBitmap(file).then(
      pixels => {
        if (list.has(arrival)) arrival.pixels = pixels
        else pixels.close()
      },
      () => complete(arrival),
    )
  },

  /** Leaves all that is still on its way to the library, which decodes it when it draws the next time. */
  complete() {
    for (const arrival of list) complete(arrival)
  },

  /** The picture is not wanted any more. */
  drop(source: TextureSource) {
    for (const arrival of list) if (arrival.source === source) end(arrival)
  },

  /** Copies pictures while there is time, at least one strip; true if a picture has become complete. */
  take(renderer: WebGLRenderer, hasTime: () => boolean): boolean {
    let isNew = false
    for (const arrival of list) {
      const { pixels } = arrival
      while (pixels && list.has(arrival)) {
        copyStrip(renderer, arrival, pixels)
        if (arrival.rows >= pixels.height) {
          end(arrival)
          isNew = true
        }
        if (!hasTime()) return isNew
      }
    }
    return isNew
  },

  /** To be called when the graphics memory has come back empty. */
  restart() {
    for (const arrival of list) arrival.rows = 0
  },
}
