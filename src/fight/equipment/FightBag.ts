import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { bagList } from '../../data/proxy/equipment'
import { isFirstTime } from '../../data/records/EquipGuideExplainOpenNumber'
import { ADVENTURE_MODEL } from '../../data/roomModes'
import { DisplayNode } from '../../engine'
import { scene } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { sceneLayer } from '../../framework/sceneLayer'
import { BtnScript } from '../../script/buttons/BtnScript'
import { Hearing } from '../../script/Hearing'
import { SideFold } from '../SideFold'
import type { ItemFightBag } from './ItemAdventureGridEquip'

const FRAME = 'adventure_scene/img_zbbox6.png'

/** Rows that even an empty bag shows; space above and below the rows, and the part of it that is above. */
const LEAST_ROWS = 2
const SPACE = 120
const TOP = 50

/** The equipment that the player carries in a fight. */
export class FightBag extends scene('fight/FightBag', { layer: 'free', bottom: true }) {
  readonly #fold = this.attach(SideFold)
  readonly #mask = this.#makeMask()
  readonly takesWorn = true
  /** Whether the bag holds anything. */
  have = false

  constructor() {
    super()
    this.btn_hide.attach(BtnScript).do(() => this.hide())
    this.list.onRender = (cell: ItemFightBag, index: number) => this.updateItem(cell, index)
    this.attach(Hearing).to({
      [EventName.FIGHT_SHOW_BAG]: () => this.show(),
      [EventName.FIGHT_HIDE_BAG]: () => this.hide(),
      [EventName.UPDATE_BAG_EQUIP]: () => this.initBag(),
    })
  }

  get state() {
    return this.#fold.state
  }

  override onEnable() {
    eventUtils.event(EventName.DO_GUIDE)
  }

  override onDisable() {
    eventUtils.event(EventName.DO_GUIDE)
    Control.clearEt()
  }

  show() {
    Control.hideGuidePanel()
    if (this.state) return
    this.#fold.unfold(() => this.initBag())
    if (this.have && Data.room.model === ADVENTURE_MODEL && isFirstTime('PVE')) Control.showEquipExplainPanel('pve')
  }

  hide() {
    if (!this.#fold.fold()) return
    Control.clearEt()
    eventUtils.event(EventName.DO_GUIDE)
  }

  initBag() {
    const { list } = this
    const bag = bagList(Data.room.model)
    list.array = bag
    this.have = bag.some(Boolean)
    if (!this.state) this.#fit(bag.findLastIndex(Boolean) + 1)
  }

  updateItem(cell: ItemFightBag, index: number) {
    cell.bgSkin = FRAME
    cell.layer = this.params.layer
    cell.index = index
    cell.model = Data.room.model
    cell.use = true
  }

  /** Covers the bag, so that nothing else can be dragged until the server has answered. */
  showGrayMark() {
    const mask = this.add(this.#mask)
    mask.x = (this.width - mask.width) / 2
    mask.y = this.height - mask.height
  }

  clearGrayMark() {
    this.#mask.detach()
  }

  /** Makes the bag as high as its items need, and at least as high as the statistics, which open at the same place. */
  #fit(places: number) {
    const { list, c, btn_hide } = this
    list.repeatY = Math.max(Math.ceil(places / (list.repeatX ?? 1)), LEAST_ROWS)
    const height = list.height * list.scaleY
    c.height = Math.max(sceneLayer.registe('FightStatisticalPanel').height, height + SPACE)
    btn_hide.height = c.height
    this.height = c.height
    list.y = (c.height - TOP - height) / 2 + TOP
    this.relocation()
    if (!this.state) c.y = this.height
  }

  /** A cover far larger than the screen. */
  #makeMask() {
    const mask = Object.assign(new DisplayNode(), { width: this.width * 5, height: this.height * 10 })
    mask.mouseThrough = false
    mask.attach(BtnScript)
    return mask
  }
}
