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

/** A place of the bag, or something that a hero wears. The owner of the list tells it which; `use` comes last. */
export class ItemAdventureGridEquip extends BaseScene {
  static readonly layout: string = 'fight/item/ItemAdventureGridEquip'

  declare readonly bg: Picture
  declare readonly icon: Picture
  declare readonly tips: DisplayNode

  data?: EquipmentRow
  /** Where its tooltips appear. */
  layer = ''
  /** Place in the bag, or whose item it is. */
  index?: number
  slotHid?: Id
  wear = false
  /** Whoever shows it decides what a drop on it means. */
  isPassive = false
  /** Whose bag and lineup: a room mode. */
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

  /** What would come of it together with the item that is dragged. */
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

  /** The item can be dragged from here. */
  set use(value: boolean) {
    this.#isDraggable = value
    clearScript(this, EquipDrag)
    if (value && this.equipId) this.attach(EquipDrag).init(this.equipId, this.index)
  }

  /** The item is on its way somewhere else. */
  set operation(value: boolean) {
    this.#isDragged = value
    if (value) setRes(this.icon, '')
  }

  updateUI() {
    this.#hint.showItem(this.equipId)
  }

  /** Another cell that looks alike, to be dragged. */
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
    Control.showEquipTips(tip, localToLayer(icon, layer, { x: 0, y: -icon.height / 2 }), layer)
    if (Control.etd) Control.etd.e.info = { position: index, model }
  }

  /** Cells whose item can be dragged get their tap from the drag. */
  #tap() {
    if (!this.#isDraggable) this.showInfoUI()
    if (!this.equipId) Control.clearEt()
  }

  #greet(hid: Id, item: Id) {
    if (this.slotHid && sameId(hid, this.slotHid) && sameId(item, this.equipId)) this.#burst.unlock()
  }
}

/** The same in the bag of a fight. */
export class ItemFightBag extends ItemAdventureGridEquip {
  static override readonly layout = 'fight/item/ItemFightBag'

  constructor() {
    super(BAG_LIGHT_SIZE)
  }
}
