import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { type Id, sameId } from '../../data/ids'
import { Component, type Point, type StageEvent, stage, timers } from '../../engine'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { sound } from '../../framework/sound'
import { UIUtils } from '../../script/UIUtils'
import { followFinger } from '../followFinger'
import { HighDelayTwinkle } from '../HighDelayTwinkle'
import { endEquipDrag } from './endEquipDrag'
import type { ItemAdventureGridEquip } from './ItemAdventureGridEquip'

/** A press shorter than this is a tap. */
const TAP_MS = 200
/** How long an item is held before the player is shown what can be composed with it. */
const HINT_MS = 100
/** How far an item has to be dragged for the sound of picking it up. */
const PICK_UP = 10

interface Press {
  start: Point
  grip: Point
  isMoved: boolean
  /** How long the finger was down, in ms. */
  length?: number
  /** The finger is up, and whatever the item was dropped on has acted. */
  isOver: boolean
}

/**
 * Lets the player drag an item out of its cell. The cell, hero or bag button on which it is dropped asks the server to
 * act; until the answer comes, the copy of the item stays there and blinks.
 */
export class EquipDrag extends Component {
  declare owner: ItemAdventureGridEquip
  #item: Id = 0
  #place?: number
  #press?: Press

  /** `place` is the item's place in the bag; an item that a hero wears has none. */
  init(item: Id, place?: number) {
    this.#item = item
    this.#place = place
  }

  /** Whether the finger holds this item of this place. */
  holds(item: Id, place?: number): boolean {
    return !!this.#press && !this.#press.isOver && sameId(item, this.#item) && place === this.#place
  }

  override onEnable() {
    eventUtils.on(EventName.CLEAR_EQUIP_DRAG_VIEW, this, this.#endDrag)
  }

  /** The cell is drawn anew, perhaps while its item is being dragged. */
  override onDisable() {
    eventUtils.off(EventName.CLEAR_EQUIP_DRAG_VIEW, this, this.#endDrag)
    if (this.#press) {
      this.#press.isOver = true
      eventUtils.event(EventName.ADVENTURE_DRAG_FWYJ)
    }
    this.#endDrag()
  }

  override onMouseDown(event?: StageEvent) {
    Control.clearEt()
    event?.keep()
    const { owner } = this
    const item = this.#item
    const { temporary } = Data
    if (temporary.isWearEquipWaiting) return
    this.#press = { start: stage.pointer(), grip: owner.pointer(), isMoved: false, isOver: false }
    owner.operation = true
    temporary.equipDragView?.destroy()
    temporary.equipDragView = this.#makeCopy()
    const { slotHid, wear } = owner
    Object.assign(temporary.dragged, { id: item, position: this.#place, wear, slotHid })
    this.#follow()
    timers.once(HINT_MS, this, this.#hint)
    eventUtils.event(EventName.ADVENTURE_DRAG_FWYJ, [item])
  }

  override onUpdate() {
    if (!this.#press || this.#press.isOver) return
    this.#follow()
    if (!stage.pressed) this.#release()
  }

  override onMouseUp() {
    this.#release()
  }
  override onStageMouseUp() {
    this.#release()
  }

  #makeCopy() {
    const copy = this.owner.copy()
    copy.operation = true
    copy.dataSource = this.#item
    copy.bgSkin = ''
    copy.mouseEnabled = false
    return copy
  }

  #follow() {
    const press = this.#press
    const { equipDragView } = Data.temporary
    if (!press || !equipDragView) return
    followFinger(equipDragView, press.grip)
    const { x, y } = stage.pointer()
    if (press.isMoved || Math.max(Math.abs(x - press.start.x), Math.abs(y - press.start.y)) <= PICK_UP) return
    press.isMoved = true
    sound.playSound('takecard')
  }

  #hint() {
    eventUtils.event(EventName.SHOW_COMPOSE_TIPS, [this.#item])
    eventUtils.event(EventName.EQUIP_TRASH, [this.#item])
    eventUtils.event(Data.temporary.dragged.wear ? EventName.EQUIP_DRAG_WEAR : EventName.EQUIP_DRAG_BAG)
  }

  /** Waits until the end of the frame, so that whatever the item was dropped on acts first. */
  #release() {
    const press = this.#press
    if (!press || press.isOver) return
    press.length ??= stage.pressMs
    timers.atFrameEnd(this, this.#drop)
  }

  #drop() {
    const press = this.#press
    if (!press || press.isOver) return
    press.isOver = true
    timers.clear(this, this.#hint)
    eventUtils.event(EventName.ADVENTURE_DRAG_FWYJ)
    if ((press.length ?? 0) < TAP_MS) timers.atFrameEnd(this, this.#tap)
    else if (Data.temporary.dragged.hasActed) this.#wait()
    else {
      eventUtils.event(EventName.CLEAR_EQUIP_DRAG_VIEW)
      eventUtils.event(EventName.UPDATE_HERO_EQUIP)
      eventUtils.event(EventName.UPDATE_BAG_EQUIP)
    }
  }

  #tap() {
    this.owner.showInfoUI()
    this.#endDrag()
  }

  #wait() {
    const { temporary } = Data
    if (!temporary.equipDragView) return
    temporary.isWearEquipWaiting = true
    temporary.equipDragView.attach(HighDelayTwinkle)
    UIUtils.showHighDelayMask()
  }

  #endDrag() {
    const { temporary } = Data
    temporary.isWearEquipWaiting = false
    temporary.dragged.hasActed = false
    if (!this.#press?.isOver) return
    this.#press = undefined
    timers.clear(this, this.#hint)
    endEquipDrag()
    this.owner.operation = false
    this.owner.updateUI()
  }
}
