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

/** A dragged copy is over a hero when their middles are at most this far apart. */
const REACH = 70

/** Lets equipment and supplies be dropped on the player's heroes on the board. */
export class TestHitScript extends Component {
  declare owner: FightMap
  /** The hero under the item dragged from the bag, and the one under the dragged supply; 0 for none. */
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
      [EventName.START_FIGHT_ANIMATION]: () => this.#endDrag(),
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

  /** Finds the hero under the thing that is being dragged. */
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

  /** Shows on each hero what the dragged thing would change there. */
  #preview() {
    const { id: item, type } = Data.temporary.dragged
    if (!Data.excal_equip[item] && type !== SupplyTypes.PROP) return
    for (const unit of this.#units) unit.marks.supplyOverHero(item)
  }

  /** Also clears heroes who have fallen meanwhile. */
  #clearPreview() {
    for (const unit of valuesOf(this.owner.selfHeroArr)) {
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

  /** The hero under the copy; among several, the first of the lineup. */
  #unitUnder(copy: DisplayNode): DragonHero | undefined {
    const isNear = ({ parent, x, y, heroSize }: DragonHero) => {
      const corner = parent?.toLocal({ x: copy.x, y: copy.y }) ?? copy
      const middle = { x: corner.x + copy.width / 2, y: corner.y + copy.height / 2 }
      return pointDistance(middle, { x, y: y - heroSize / 2 }) <= REACH
    }
    return this.#units.filter(isNear).sort((a, b) => a.position - b.position)[0]
  }

  /** The fight begins: whatever is being dragged goes back. */
  #endDrag() {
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
