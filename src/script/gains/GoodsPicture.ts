import { Data } from '../../data/Data'
import type { Id } from '../../data/ids'
import { ItemType } from '../../data/itemTypes'
import { LanguageUtils } from '../../data/LanguageUtils'
import { goodsSkin } from '../../data/proxy/currencyFaces'
import { setRes } from '../../data/utils/pictures'
import { Component, loader, type Picture } from '../../engine'
import { type FaceDragon, FaceFactory } from '../FaceFactory'

/** Scale of an emote for each unit of its size, and the largest scale that still looks well. */
const EMOTE_SCALE = 0.3 / 132
const MOST_EMOTE_SCALE = 0.7

/** Share of a painting above the band for the hero's name. */
const PAINTED = 348 / 440

/** Wider than this, icons are shown by the larger drawings that the shop brings along. */
const LARGE = 150

function iconFor(path: string, size: number) {
  const large = path.replace('prop_icon/', 'mall/')
  return size > LARGE && loader.knows(LanguageUtils.commonDir + large) ? large : path
}

/** Shows any goods in a place for items: the painting of a skin, an emote, or an icon. */
export class GoodsPicture extends Component {
  /** Share of the place that the picture fills. */
  share = 0.75
  /** Whether the picture stands on the lower edge of the place, not in its middle. */
  stands = false
  /** Whether a tap plays an emote. */
  plays = true
  /** The emote on show. */
  face: FaceDragon | null = null

  show(id: Id, inShop = false) {
    const { owner } = this
    const item = Data.prop[id]
    const isFace = item?.type === ItemType.FACE
    const painting = item?.type === ItemType.HERO_SKIN && `role/${String(item.useResult).replace('|', '_')}.png`
    const picture = owner.child('prop') as Picture
    const size = Math.min(owner.width, owner.height) * this.share
    setRes(picture, isFace ? '' : painting || iconFor(goodsSkin(id, inShop), size))
    this.#fit(picture, size, painting ? PAINTED : 1)

    this.clear()
    this.face = isFace ? FaceFactory.getDragon(id, Math.min(EMOTE_SCALE * size, MOST_EMOTE_SCALE)) : null
    if (!this.face) return
    if (this.plays) this.face.ue()
    Object.assign(owner.add(this.face), { x: owner.width / 2, y: owner.height / 2 })
  }

  /** Gives the emote back to its pool. */
  clear() {
    FaceFactory.recover(this.face)
    this.face = null
  }

  override onDestroy() {
    this.clear()
  }

  /** Paintings are higher than wide, and only their upper part is shown. */
  #fit(picture: Picture, size: number, shown: number) {
    const { owner } = this
    const { width, height } = picture.texture ?? { width: 1, height: 1 }
    const scale = size / Math.max(width, height * shown)
    picture.width = width * scale
    picture.height = height * scale
    const seen = picture.height * shown
    picture.clip = shown < 1 ? { x: 0, y: 0, width: picture.width, height: seen } : undefined
    picture.x = (owner.width - picture.width) / 2
    picture.y = (owner.height - seen) / (this.stands ? 1 : 2)
  }
}
