import { Control } from '../../control/Control'
import type { EquipmentTip } from '../../control/tooltips'
import { Data } from '../../data/Data'
import type { Id } from '../../data/ids'
import { Words } from '../../data/LanguageUtils'
import type { LineupHero } from '../../data/player'
import type { EquipmentRow } from '../../data/rows'
import { setRes } from '../../data/utils/pictures'
import { type DisplayNode, doubleTap, pointer, timers } from '../../engine'
import { scene } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { game } from '../../framework/game'
import { BtnScript } from '../../script/buttons/BtnScript'
import { Hearing } from '../../script/Hearing'
import { tellToWait } from '../playTime'
import { gainDes, getFuse } from './describe'
import type { ItemEquipGroup } from './tipRows'

const GAP = 5
const SPACE = 10
const BOTTOM = 20

const bottomOf = ({ y, height }: DisplayNode) => y + height

/** Tells what an item does, what it is composed of, and what it can be composed into. */
export class EquipTips extends scene('fight/EquipTips', { rp: false }) {
  declare readonly group: ItemEquipGroup
  /** Where the item lies; needed for using it, and set by the caller. */
  info?: { position?: number; model: number }
  /** Inner margin of the description. */
  readonly #margin: number = this.list_gain.y

  constructor() {
    super()
    // a press on the tooltip does not close it
    this.attach(BtnScript)
    this.btn_use.attach(BtnScript).do(() => this.useHandler())
    // not before all popups have seen that the press is only meant for the tooltip
    this.attach(Hearing).to({
      [EventName.STAGE_MOUSE_DOWN]: () => isOnTooltip() || timers.atFrameEnd(this, this.#close),
    })
  }

  override onEnable() {
    Control.hideGuidePanel()
    // it covers an item that lies high on the screen, while one in the bag may be dragged at once
    const { x, y } = this.pointer()
    if (x > 0 && x < this.width && y > 0 && y < this.height) doubleTap.changed()
  }

  override onDisable() {
    timers.clear(this, this.#close)
    Data.guide.next('closeEquipTips')
    eventUtils.event(EventName.DO_GUIDE)
  }

  init(tip: EquipmentTip) {
    this.info = undefined
    this.clear()
    const row = Data.excal_equip[tip.id]
    if (!row) return
    const { eu } = Data
    if (eu.isWear(tip.id)) this.#showWearable(row, tip)
    else if (eu.isBlessProp(tip.id)) this.#showUsable(row, tip.btn)
    else if (eu.isEquipProp(tip.id)) this.#showUsable(row)
  }

  clear() {
    this.forge.visible = this.c_plan.visible = this.btn_use.visible = false
    this.list_gain.array = this.list_fuse.array = []
    this.txt_des.text = ''
    this.group.detach()
    this.btn_use.x = this.width / 2
    this.btn_use.label = Words.TIPUTILS_BTN_SY
    this.txt_plan.text = Words.TIPUTILS_EQUIP_COMPOSE_WORDS
    this.txt_forge.text = Words.TIPUTILS_TEXT_SJGF
  }

  /** Uses the item; the server's answer closes the tooltip. */
  useHandler() {
    if (this.info?.position === undefined) return
    if (!Data.room.isFight) Control.sTips(Words.TIPUTILS_TEXT_CANNOTUSEWITHOUTFIGHT)
    else if (!Data.temporary.canUseBag) tellToWait()
    else game.server.send(7306, this.info.model, this.info.position)
  }

  #showName({ equipIcon, equipName }: EquipmentRow) {
    setRes(this.icon, `equipIcon/${equipIcon}.png`)
    this.txt_name.text = equipName
  }

  #showWearable(row: EquipmentRow, tip: EquipmentTip) {
    const { list_gain, txt_des, c_des, c_plan, list_fuse } = this
    this.#showName(row)
    const { gains, skill } = gainDes(row.equipReq)
    list_gain.array = gains
    txt_des.text = skill
    txt_des.y = this.#margin * (skill ? 2 : 1) + (gains.length ? list_gain.height : 0)
    c_des.height = skill ? bottomOf(txt_des) + SPACE : txt_des.y + this.#margin
    if (row.equipBelong) this.#showRecipe(row)
    else if (Data.eu.isAdventureEquip(row.equipID)) c_des.height = this.#showForge(txt_des) + SPACE

    const plans = row.equipBelong ? [] : getFuse(row.equipID, owned(tip))
    c_plan.visible = plans.length > 0
    if (c_plan.visible) {
      list_fuse.array = plans
      c_plan.y = bottomOf(c_des) + GAP
      c_plan.height = bottomOf(list_fuse) + SPACE
    }
    this.#setHeight(bottomOf(c_plan.visible ? c_plan : c_des) + BOTTOM)
  }

  #showRecipe({ equipID, equipBelong }: EquipmentRow) {
    const { c_des, group, list_gain, txt_des } = this
    c_des.add(group)
    group.x = list_gain.x
    group.y = bottomOf(txt_des) + GAP
    group.dataSource = equipBelong
    const isForged = Data.eu.isAdventureEquip(equipID)
    c_des.height = isForged ? this.#showForge(group) + this.#margin : bottomOf(group) + this.#margin * 2
  }

  /** Marks an item that only the adventure has. Returns the lower edge of the mark. */
  #showForge(above: DisplayNode): number {
    const { forge } = this
    forge.visible = true
    forge.x = above.x
    forge.y = bottomOf(above) + SPACE
    return bottomOf(forge)
  }

  #showUsable(row: EquipmentRow, offersUse = false) {
    const { btn_use, c_des, txt_des } = this
    this.#showName(row)
    txt_des.text = row.equipReq
    txt_des.y = this.#margin
    c_des.height = txt_des.y * 2 + txt_des.height
    btn_use.visible = offersUse
    btn_use.y = bottomOf(c_des) + btn_use.height / 2
    this.#setHeight(offersUse ? btn_use.y + btn_use.height / 2 + SPACE : bottomOf(c_des) + BOTTOM)
  }

  #setHeight(height: number) {
    this.height = this.bg.height = height
  }

  #close() {
    if (Control.etd?.e === this) Control.clearEquipTips()
    else Control.clearFuseEquipTips()
  }
}

const isOnTooltip = () => [Control.etd, Control.eftd].some(shown => shown && pointer.isKeptIn(shown.e))

/** An item that a hero wears can only be composed with items in the bag. */
const owned = ({ bagIndex, bag, useList, wear }: EquipmentTip) => ({
  bagIndex,
  bag: bag as Id[],
  heroes: wear ? [] : (useList as LineupHero[]),
})
