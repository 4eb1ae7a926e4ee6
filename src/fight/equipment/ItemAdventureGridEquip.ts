import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { type Id, sameId } from '../../data/ids'
import { bagList, lineupEquipList } from '../../data/proxy/equipment'
import { localToLayer } from '../../data/proxy/rects'
import type { EquipmentRow } from '../../data/rows'
import { setRes } from '../../data/utils/pictures'
import type { DisplayNode, Picture } from '../../engine'
import { BaseScene, ROW } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { sound } from '../../framework/sound'
import { clearScript } from '../../framework/utils/nodes'
import { BtnCrossScript } from '../../script/buttons/BtnScript'
import { Hearing } from '../../script/Hearing'
import { CustomUnlock } from '../../script/locks/CustomUnlock'
import { ComposeHint } from '../ComposeHint'
import { EquipDrag } from './EquipDrag'
import { EquipMouseOverScript } from './EquipMouseOverScript'

const LIGHT_SIZE = 55 / 50
const BAG_LIGHT_SIZE = 1.5

/** A cell with an item in the bag or on a hero. The owner of the list sets which one it is, and `use` last. */
export class ItemAdventureGridEquip extends BaseScene {
  static readonly layout: string = 'fight/item/ItemAdventureGridEquip'

  declare readonly bg: Picture
  declare readonly icon: Picture
  declare readonly tips: DisplayNode

  data?: EquipmentRow
  /** The layer in which its tooltips appear. */
  layer = ''
  /** The item's place in the bag, or else the hero that wears it. */
  index?: number
  slotHid?: Id
  wear = false
  /** Drops on the cell are handled by the screen that shows it. */
  isPassive = false
  /** The room mode whose bag and lineup the item belongs to. */
  model = 0
  #isDraggable = false
  #isDragged = false
  readonly #hint: ComposeHint
  readonly #burst: CustomUnlock

  constructor(lightSize = LIGHT_SIZE) {
    super({ url: new.target.layout, ...ROW })
    this.attach(BtnCrossScript).do(() => this.#tap())
    this.attach(EquipMouseOverScript)
    this.#burst = this.icon.attach(CustomUnlock)
    this.#hint = this.attach(ComposeHint).scaleSize(lightSize)
    this.attach(Hearing).to({
      [EventName.SHOW_COMPOSE_TIPS]: (item?: Id) => this.#isDragged || this.#hint.show(this.equipId, item),
      [EventName.REMOVE_COMPOSE_TIPS]: () => this.#hint.clear(this.equipId),
      [EventName.USE_HERO_EQUIP_SUCCESS]: (hid: Id, item: Id) => this.#greet(hid, item),
      [EventName.BAG_COMPOSE_EQUIP_SUCCESS]: (place: number) => {
        if (place === this.index) this.#burst.unlock()
      },
      [EventName.EQUIP_DRAG_WEAR]: () => {
        this.tips.visible = this.index !== undefined && !this.equipId
      },
      [EventName.EQUIP_DRAG_END]: () => {
        this.tips.visible = false
      },
    })
  }

  override set dataSource(item: Id) {
    this.data = Data.excal_equip[item]
    this.tips.visible = false
    this.updateUI()
  }

  /** The item that can be composed of this one and the dragged one. */
  get composeId(): Id {
    return this.#hint.composeId
  }

  get equipId(): Id {
    return this.data?.equipID ?? 0
  }

  set bgSkin(path: string) {
    this.#hint.frame = path
    setRes(this.bg, path)
  }

  /** Whether the item can be dragged from here. One that the finger holds stays there, if it is still the same. */
  set use(value: boolean) {
    this.#isDraggable = value
    if (value && this.component(EquipDrag)?.holds(this.equipId, this.index)) {
      this.operation = true
      return
    }
    clearScript(this, EquipDrag)
    if (value && this.equipId) this.attach(EquipDrag).init(this.equipId, this.index)
  }

  /** Whether the item is on its way to another place. */
  set operation(value: boolean) {
    this.#isDragged = value
    if (value) setRes(this.icon, '')
  }

  updateUI() {
    this.#hint.showItem(this.equipId)
  }

  /** A second cell of the same look, for dragging. */
  copy(): ItemAdventureGridEquip {
    return new (this.constructor as new () => ItemAdventureGridEquip)()
  }

  showInfoUI() {
    if (!this.equipId) {
      Control.clearEt()
      return
    }
    sound.button()
    const { icon, index, layer, model, wear } = this
    const { room } = Data
    const tip = {
      id: this.equipId,
      btn: room.isFight,
      wear,
      bagIndex: index,
      bag: bagList(model),
      useList: lineupEquipList(model),
    }
    const edge = (side: 1 | -1) => localToLayer(icon, layer, { x: 0, y: (side * icon.height) / 2 })
    Control.showEquipTips(tip, edge(-1), layer, edge(1).y)
    if (Control.etd) Control.etd.e.info = { position: index, model }
  }

  /** Taps on an item that can be dragged are handled by the drag. */
  #tap() {
    if (!this.#isDraggable) this.showInfoUI()
    if (!this.equipId) Control.clearEt()
  }

  #greet(hid: Id, item: Id) {
    if (this.slotHid && sameId(hid, this.slotHid) && sameId(item, this.equipId)) this.#burst.unlock()
  }
}

/** A cell in the bag of a fight. */
export class ItemFightBag extends ItemAdventureGridEquip {
  static override readonly layout = 'fight/item/ItemFightBag'

  constructor() {
    super(BAG_LIGHT_SIZE)
  }
}
