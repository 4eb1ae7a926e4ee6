import {
  CanvasSource,
  ImageSource,
  Texture as PixiTexture,
  Rectangle,
  RenderTexture,
  type TextureSource,
} from 'pixi.js'
import { type Bitmap, Texture } from '../files/texture'
import { drawing } from '../look'
import { stage } from '../stage'
import { arrivals } from './arrivals'

/** What the graphics memory holds of a file, for as long as one of the textures cut from it lives. */
const uploads = new WeakMap<Bitmap, { source: TextureSource; cuts: number }>()
const textures = new WeakMap<Texture, PixiTexture>()

/** The files of large pictures. */
const files = new WeakMap<TextureSource, Blob>()
/** Large pictures that have left the graphics memory, since they haven't been drawn for a while. */
const asleep = new WeakSet<TextureSource>()

/** Brings a picture back that is needed again. */
export function recall(source: TextureSource) {
  const file = asleep.delete(source) && files.get(source)
  if (file) arrivals.add(source, file)
}

/** Empties a source: it takes no more memory, and shows nothing wherever it is still in use. */
function blank(source: TextureSource) {
  arrivals.drop(source)
  files.delete(source)
  const canvas = document.createElement('canvas')
  canvas.width = canvas.height = 1
  source.resource = canvas
  source.autoGarbageCollect = true
  source.update()
  drawing.painter?.moved(stage)
}

function sourceOf(bitmap: Bitmap) {
  const source = new ImageSource({ resource: bitmap.image as HTMLImageElement, autoGarbageCollect: true })
  const { file } = bitmap
  if (!file) return source
  files.set(source, file)
  arrivals.add(source, file)
  source.on('unload', () => asleep.add(source))
  return source
}

export function pixiTexture(texture: Texture): PixiTexture | undefined {
  if (texture.destroyed) return undefined
  const known = textures.get(texture)
  if (known) {
    recall(known.source)
    return known
  }
  const { bitmap, x, y, width, height } = texture
  if (!bitmap.image) return undefined
  const upload = uploads.get(bitmap) ?? { source: sourceOf(bitmap), cuts: 0 }
  upload.cuts++
  uploads.set(bitmap, upload)
  const made = new PixiTexture({ source: upload.source, frame: new Rectangle(x, y, width, height) })
  textures.set(texture, made)
  texture.onDestroy(() => {
    if (--upload.cuts) return
    uploads.delete(bitmap)
    blank(upload.source)
  })
  return made
}

/** A texture to draw into, which lives until its own `destroy`. */
export function drawnTexture(width: number, height: number, resolution: number) {
  const target = RenderTexture.create({ width, height, resolution })
  const texture = new Texture({ width, height })
  textures.set(texture, target)
  texture.onDestroy(() => {
    target.source.autoGarbageCollect = true
    target.source.resize(1, 1)
    drawing.painter?.moved(stage)
  })
  return { target, texture }
}

export const canvasSource = (canvas: HTMLCanvasElement, resolution: number) =>
  new CanvasSource({ resource: canvas, resolution, autoGarbageCollect: true })
