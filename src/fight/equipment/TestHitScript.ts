import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import type { Id } from '../../data/ids'
import { valuesOf } from '../../data/keyed'
import { Component, type DisplayNode, stage } from '../../engine'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { sound } from '../../framework/sound'
import { Hearing } from '../../script/Hearing'
import { followFinger } from '../followFinger'
import { pointDistance } from '../geometry'
import type { FightMap } from '../replay/FightMap'
import { isOnSidePanel } from '../SideFold'
import { CommonDrag } from '../supplies/CommonDrag'
import { SupplyTypes } from '../supplies/SupplyTypes'
import type { DragonHero } from '../units/DragonHero'
import { endEquipDrag } from './endEquipDrag'
import { dropItem, dropSupply } from './heroDrops'

/** How near to the middle of a hero the middle of a copy has to be. */
const REACH = 70

/** Lets equipment and supplies be dropped on the own heroes on the board. */
export class TestHitScript extends Component {
  declare owner: FightMap
  /** Over which hero the item out of the bag is, or the supply; 0 for none. */
  usedEquipHid: Id = 0
  usedSupplyHid: Id = 0
  #lit?: DragonHero

  override onAwake() {
    this.owner.attach(Hearing).to({
      [CommonDrag.COMMONDRAGDOWN]: () => this.#preview(),
      [CommonDrag.COMMONDRAGUP]: () => this.#clearPreview(),
      [EventName.ADVENTURE_DRAG_FWYJ]: (item?: Id) => {
        if (item && Data.eu.isFWYJ(item)) this.#preview()
        else this.#clearPreview()
      },
    })
  }

  override onUpdate() {
    // a copy that has been dropped stays on display until the end of the frame, or until the server has answered
    if (stage.pressed) this.look()
  }

  override onStageMouseUp() {
    // the finger may have moved on since the last frame
    this.look()
    const { usedEquipHid, usedSupplyHid } = this
    const unit = this.#lit
    this.#reset()
    if (unit && usedEquipHid) dropItem(unit)
    else if (unit && usedSupplyHid && !CommonDrag.isTap) dropSupply(unit)
  }

  /** Which hero is under what is being dragged. */
  look() {
    const { equipDragView, isWearEquipWaiting, supplyDragView } = Data.temporary
    if (equipDragView && !isWearEquipWaiting) {
      this.usedSupplyHid = 0
      this.usedEquipHid = this.#hover(equipDragView)
    } else if (supplyDragView) {
      this.usedEquipHid = 0
      this.usedSupplyHid = this.#hover(supplyDragView)
    }
  }

  get #units() {
    return valuesOf(this.owner.selfHeroArr).filter(unit => unit.parent) as DragonHero[]
  }

  /** The dragged thing may mean something to each hero. */
  #preview() {
    const { id: item, type } = Data.temporary.dragged
    if (!Data.excal_equip[item] && type !== SupplyTypes.PROP) return
    for (const unit of this.#units) unit.marks.supplyOverHero(item)
  }

  #clearPreview() {
    for (const unit of this.#units) {
      unit.marks.supplyOutHero()
      unit.marks.unlight()
    }
  }

  #hover(copy: DisplayNode): Id {
    followFinger(copy)
    if (!Data.temporary.dragged.wear) Data.temporary.fightScene?.removeHeroInfoPanel()
    const unit = isOnSidePanel() ? undefined : this.#unitUnder(copy)
    if (unit !== this.#lit) {
      this.#lit?.marks.unlight()
      unit?.marks.light()
    }
    if (unit && !this.#lit) {
      sound.button()
      eventUtils.event(EventName.EQUIP_MOUSE_OVER_MYSELF_HERO, [unit.heroID])
    } else if (!unit && this.#lit) Control.clearEt()
    this.#lit = unit
    return unit?.heroID ?? 0
  }

  /** Of several heroes the first of the lineup. */
  #unitUnder(copy: DisplayNode): DragonHero | undefined {
    const isNear = ({ parent, x, y, heroSize }: DragonHero) => {
      const corner = parent?.toLocal({ x: copy.x, y: copy.y }) ?? copy
      const middle = { x: corner.x + copy.width / 2, y: corner.y + copy.height / 2 }
      return pointDistance(middle, { x, y: y - heroSize / 2 }) <= REACH
    }
    return this.#units.filter(isNear).sort((a, b) => a.position - b.position)[0]
  }

  /** The fight begins: whatever is being dragged goes back. */
  endDrag() {
    endEquipDrag()
    Data.temporary.dragged.position = undefined
    this.#reset()
  }

  #reset() {
    if (this.#lit) Control.clearEt()
    this.#lit?.marks.unlight()
    this.#lit = undefined
    this.usedEquipHid = this.usedSupplyHid = 0
  }
}
