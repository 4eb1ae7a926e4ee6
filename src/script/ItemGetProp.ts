import { Data } from '../data/Data'
import { setPropRes } from '../data/faces/items'
import type { Id } from '../data/ids'
import { getPropSkin } from '../data/proxy/currencyFaces'
import type { Picture } from '../engine'
import { row } from '../framework/BaseScene'
import { type FaceDragon, FaceFactory } from './FaceFactory'
import { ToResChange } from './ToResChange'

/** Something that the player was given. */
export interface Obtained {
  /** Item or currency. */
  id: Id
  number: number
  /** What it was converted into because the player has it already; 0: it was not. */
  toId?: Id
  toNumber?: number
}

const SKIN = 5
const EMOTE = 8

const EMOTE_SCALE = 0.3
/** Side of the square that the picture fits into. */
const PICTURE = 132

/** Picture and count of something obtained. */
export class ItemGetProp extends row('item/ItemGetProp') {
  #value?: Obtained
  #face: FaceDragon | null = null

  override set dataSource(value: Obtained | undefined) {
    if (!value) return
    this.#value = value
    this.initProp(value.id)
    this.txt_num.text = value.number > 0 ? `×${value.number}` : ''
  }

  initProp(propId: Id) {
    FaceFactory.recover(this.#face)
    this.#face = null
    const row = Data.prop[propId]
    let { skin } = getPropSkin(propId)
    if (row?.type === SKIN) skin = `role/${String(row.useResult).replace('|', '_')}.png`
    if (row?.type === EMOTE) {
      skin = ''
      this.#showFace(propId)
    }
    setPropRes(this.p, { skin })
    this.#fit(this.p.child('prop') as Picture)
  }

  /** Shows what the item was converted into, if it was. */
  toChange() {
    const { toId, toNumber } = this.#value ?? {}
    if (!Number(toId) || !toNumber) return
    this.txt_num
      .attach(ToResChange)
      .space(5)
      .images({ width: 35, height: 35 })
      .labels({ fontSize: 34 }, true)
      .init(toId as Id, toNumber)
  }

  /** Paintings of skins are higher than wide. */
  #fit(picture: Picture) {
    const { width, height } = picture.texture ?? { width: 1, height: 1 }
    const scale = PICTURE / Math.max(width, height)
    picture.width = width * scale
    picture.height = height * scale
    picture.x = (this.p.width - picture.width) / 2
    picture.y = (this.p.height - picture.height) / 2
  }

  #showFace(id: Id) {
    const { container } = this
    const face = FaceFactory.getDragon(id, EMOTE_SCALE)
    if (!face) return
    face.ue()
    face.x = container.x + container.width / 2
    face.y = container.y + container.height / 2
    this.#face = this.add(face)
  }
}
