import { Data } from '../data/Data'
import type { Id } from '../data/ids'
import { ItemType } from '../data/itemTypes'
import { getPropSkin } from '../data/proxy/currencyFaces'
import { setRes } from '../data/utils/pictures'
import { Component, type Picture } from '../engine'
import { type FaceDragon, FaceFactory } from './FaceFactory'

/** Of the place that the picture fills, and the size of an emote in a place of 176. */
const SHARE = 0.75
const EMOTE_SCALE = 0.3 / 176

/** Shows any goods in a place for items: the painting of a skin, an emote that a tap plays, or an icon. */
export class GoodsPicture extends Component {
  #face: FaceDragon | null = null

  show(id: Id, inShop = false) {
    const { owner } = this
    const item = Data.prop[id]
    const isFace = item?.type === ItemType.FACE
    const painting = item?.type === ItemType.HERO_SKIN && `role/${String(item.useResult).replace('|', '_')}.png`
    const picture = owner.child('prop') as Picture
    setRes(picture, isFace ? '' : painting || getPropSkin(id, inShop).skin)
    this.#fit(picture)

    FaceFactory.recover(this.#face)
    this.#face = isFace ? FaceFactory.getDragon(id, EMOTE_SCALE * owner.width) : null
    if (!this.#face) return
    this.#face.ue()
    Object.assign(owner.add(this.#face), { x: owner.width / 2, y: owner.height / 2 })
  }

  override onDestroy() {
    FaceFactory.recover(this.#face)
  }

  /** Paintings of skins are higher than wide. */
  #fit(picture: Picture) {
    const { owner } = this
    const { width, height } = picture.texture ?? { width: 1, height: 1 }
    const scale = (Math.min(owner.width, owner.height) * SHARE) / Math.max(width, height)
    picture.width = width * scale
    picture.height = height * scale
    picture.x = (owner.width - picture.width) / 2
    picture.y = (owner.height - picture.height) / 2
  }
}
