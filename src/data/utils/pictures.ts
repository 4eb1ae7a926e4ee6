import { type DisplayNode, loader, Picture, Sprite, type Texture } from '../../engine'
import { LanguageUtils } from '../LanguageUtils'

const AVATAR = 'main_scene/avatar.png'

/** Pictures lie in the common folder, or in that of the language when they carry text. */
function resolve(path: string): string {
  const { commonDir, separator } = LanguageUtils
  if (!path || path.includes(separator)) return path
  return (loader.knows(commonDir + path) ? commonDir : separator) + path
}

/** Shows a picture by its path inside those folders; "unuse" takes the path as it is. */
export function setRes(node: DisplayNode, path?: string, mode?: 'unuse') {
  if (!node) throw new Error('setRes target is null')
  const resolved = mode === 'unuse' ? path : resolve(path ?? '')
  if (node instanceof Picture) node.skin = resolved
  else if (node instanceof Sprite) node.texture = resolved
}

/** Whether the path, which other players can choose, leads to one of the game's own pictures. */
const isPicture = (path: string) => !/^\/|\.\.|[:\\%]/.test(path) && loader.knows(resolve(path))

/** Shows a player's head: a hero's by its id, or a picture by its path; web pictures and nothing give the default. */
export function setHeadRes(sprite: Sprite, head?: number | string) {
  if (!sprite) throw new Error('setRes target is null')
  if (!(sprite instanceof Sprite)) throw new Error('please use sprite targert')
  const value = String(head || 0)
  const id = Number.parseInt(value, 10)
  if (id > 0) sprite.texture = clipHead(id)
  else if (Number.isNaN(id) && isPicture(value)) setRes(sprite, value)
  else setRes(sprite, AVATAR)
}

/** Heads that have already been cut, by hero id. */
const clipHeadList = new Map<number, Texture>()

/** Heads are small pictures. The tile, which the lobby brings along, shows the same face at twice the size. */
function cutHead(heroId: number) {
  const tile = loader.get<Texture>(resolve(`role/${heroId}.png`))
  if (tile) return tile.cut(52, 58, 216, 216)
  return loader.picture(resolve(`hero_head/img_${heroId}.png`), () => {})?.cut(20, 20, 100, 100)
}

/** The square around the face of a hero, or the path of the default avatar while there is no picture of the hero. */
export function clipHead(heroId: number): Texture | string {
  const known = clipHeadList.get(heroId)
  if (known) return known
  const head = heroId > 0 && cutHead(heroId)
  if (!head) return resolve(AVATAR)
  clipHeadList.set(heroId, head)
  return head
}
