import { type FileEntry, loader, type Picture, Sprite, Texture } from '../../engine'
import { config, version } from '../config'
import { miniGame } from '../miniGame'

/** Data files and sounds have no pictures to name. */
const isData = (url: string) => /json|\.mp3|\.wav/.test(url)

/** Parts of addresses, the texts that replace them, and whether they are replaced at all. */
type Replacement = [parts?: readonly string[], others?: readonly string[], isOn?: boolean]

const replaced = (url: string, parts: readonly string[] = [], others: readonly string[] = [], isOn = false) =>
  isOn ? parts.reduce((address, part, i) => address.replace(part, () => others[i] ?? part), url) : url

/** Descriptions of the atlases that were checked in this run. */
const confirmed = new Set<string>()

/**
 * Makes the pictures of a loaded list known by their short paths ("common/main_scene/avatar.png"). Those of an atlas
 * are known already, so only the presence of its files is checked.
 */
export function cacheAtlasAndImage(list: readonly FileEntry[], ...replacement: Replacement) {
  for (const { url: address, jsonUrl } of list) {
    const url = replaced(address, ...replacement)
    if (isData(url)) continue
    const path = url.replace(config.headUrl, '')
    if (path.includes('atlas')) cacheAtlas(url, jsonUrl)
    else cacheImage(path.replace('res/', '').replace(version.cacheRes, ''), url)
  }
}

export const cacheImage = (path: string, url: string) => loader.alias(path, url)

/** Reports an atlas that has not arrived whole, once in a run. */
export function cacheAtlas(url: string, jsonUrl = url.replace('.png', '.atlas')) {
  if (confirmed.has(jsonUrl)) return
  confirmed.add(jsonUrl)
  for (const file of [jsonUrl, url]) if (!loader.has(file)) miniGame.host?.loadResError()
}

/** Frees the pictures of a list, which are then unknown until they are loaded again. */
export function clearCache(list: readonly FileEntry[], ...replacement: Replacement) {
  for (const { url } of list) if (!isData(url)) loader.drop(replaced(url, ...replacement))
}

export function updateImage(image: Picture, path: string) {
  image.skin = path
}

/** Shows another picture until the wanted one has been loaded. */
export function loadImage(image: Picture, path: string, fallback: string) {
  if (loader.has(path)) return updateImage(image, path)
  updateImage(image, fallback)
  loader.load([{ url: path, type: 'image' }], { done: () => updateImage(image, path) })
}

/** A sprite that draws a loaded picture and is as large. */
export function getSprite(sprite: Sprite | undefined, url: string): Sprite {
  const texture = loader.get(url)
  if (!(texture instanceof Texture)) throw new Error(`资源不存在 ${url}`)
  const shown = sprite ?? new Sprite()
  shown.draw.clear().picture(texture, 0, 0)
  shown.width = texture.width
  shown.height = texture.height
  return shown
}
