import { Data } from '../data/Data'
import type { Id } from '../data/ids'
import { scene } from '../framework/BaseScene'
import { coreUtils } from '../framework/coreUtils'
import { type FaceDragon, FaceFactory } from './FaceFactory'
import { ToResChange } from './ToResChange'

/** Something that the player was given. */
export interface Obtained {
  /** Item or currency. */
  id: Id
  number: number
  /** What it was converted into because the player has it already; 0: it was not. */
  toId: Id
  toNumber: number
}

const SKIN = 5
const EMOTE = 8

/** Picture and count of something obtained. */
export class ItemGetProp extends scene('item/ItemGetProp', { rp: false, scaleX: 1, scaleY: 1 }) {
  private value?: Obtained
  private face?: FaceDragon | null

  override set dataSource(value: Obtained | undefined) {
    if (!value) return
    this.value = value
    FaceFactory.recover(this.face)
    this.face = null
    this.initProp(value.id)
    this.txt_num.text = value.number > 0 ? `×${value.number}` : ''
  }

  initProp(propId: Id) {
    const row = Data.prop[propId]
    if (row?.type === EMOTE) this.showFace(propId)
    const skin =
      row?.type === SKIN
        ? `role/${String(row.useResult).replace('|', '_')}.png`
        : this.face
          ? ''
          : Data.proxy.getPropSkin(propId).skin
    coreUtils.setPropRes(this.p, { skin })
  }

  /** Shows what the item was converted into, if it was. */
  toChange() {
    const { toId = 0, toNumber = 0 } = this.value ?? {}
    if (!Number(toId) || !toNumber) return
    this.txt_num
      .attach(ToResChange)
      .space(5)
      .images({ width: 35, height: 35 })
      .labels({ fontSize: 34 }, true)
      .init(toId, toNumber)
  }

  private showFace(id: Id) {
    const { container } = this
    this.face = FaceFactory.getDragon(id, 0.3)
    if (!this.face) return
    this.face.ue()
    this.face.x = container.x + container.width / 2
    this.face.y = container.y + container.height / 2
    this.add(this.face)
  }
}
