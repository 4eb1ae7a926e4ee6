import { Control } from '../../../control/Control'
import { Data } from '../../../data/Data'
import { type Id, sameId } from '../../../data/ids'
import { isPlayer } from '../../../data/proxy/decks'
import { bagList, lineupEquipList } from '../../../data/proxy/equipment'
import { localToLayer } from '../../../data/proxy/rects'
import type { EquipmentRow } from '../../../data/rows'
import { timers } from '../../../engine'
import { row } from '../../../framework/BaseScene'
import { EventName } from '../../../framework/EventName'
import { clearScript } from '../../../framework/utils/nodes'
import { Enlarge } from '../../../script/Enlarge'
import { Hearing } from '../../../script/Hearing'
import { CustomUnlock } from '../../../script/locks/CustomUnlock'
import type { StacksAction } from '../../actions'
import { ComposeHint } from '../../ComposeHint'

const LIGHT_SIZE = 0.5
const POP_SIZE = 1.1

/** The layer in which tips appear during a fight. */
const TIPS_LAYER = 'bottom'

/** An item that a hero wears in the fight, with the stacks of its effect. */
export class ItemFightHeroEquip extends row('fight/item/ItemFightHeroEquip') {
  /** The player and the hero who wear it; the bar sets them. */
  uid: Id = 0
  hid: Id = 0
  readonly #hint = this.attach(ComposeHint).scaleSize(LIGHT_SIZE)
  readonly #burst = this.icon.attach(CustomUnlock)
  #row?: EquipmentRow

  constructor() {
    super()
    this.attach(Hearing).to({
      [EventName.FIGHT_START_ROUND]: () => this.#clearStacks(),
      [EventName.SHOW_COMPOSE_TIPS]: (item?: Id) => isPlayer(this.uid) && this.#hint.show(this.#row?.equipID, item),
      [EventName.REMOVE_COMPOSE_TIPS]: () => this.#hint.clear(this.#row?.equipID),
      [EventName.EQUIP_MOUSE_OVER_MYSELF_HERO]: (hid: Id) => this.#showTips(hid),
      // waits for the end of the frame, since the cells may be about to be drawn anew
      [EventName.USE_HERO_EQUIP_SUCCESS]: (hid: Id, item: Id) => timers.atFrameEnd(this, this.#flashIfUsed, hid, item),
    })
  }

  override onEnable() {
    this.#clearStacks()
  }

  override set dataSource(item: Id) {
    this.#row = Data.excal_equip[item]
    this.#hint.showItem(item)
  }

  /** Draws attention to an item that was just bought or made. */
  flash() {
    this.#burst.unlock()
  }

  /** Shows the stacks of an effect if it is one of this item's. */
  overlying({ buffid, overlying }: StacksAction) {
    if (!this.#stackingBuffs().some(id => sameId(id, buffid))) return
    const { txt_overlying } = this
    const text = overlying > 0 ? String(overlying) : ''
    if (text && text !== txt_overlying.text) {
      clearScript(txt_overlying, Enlarge)
      txt_overlying.attach(Enlarge).singleEnlargeTween(POP_SIZE)
    }
    txt_overlying.text = text
  }

  #stackingBuffs(): string[] {
    const { heroSkill, heroSkillBuff } = Data.heroUtils
    return String(this.#row?.equipBuff ?? '')
      .split('|')
      .flatMap(skill => String(heroSkill[skill]?.skillBuff ?? '').split('|'))
      .filter(buff => Number.parseInt(String(heroSkillBuff[buff]?.skillEffect), 10))
  }

  #clearStacks() {
    this.txt_overlying.text = ''
  }

  /** Shows what the dragged item would make together with this one, while it is held over the hero. */
  #showTips(hid: Id) {
    const { composeId } = this.#hint
    if (!composeId || !sameId(hid, this.hid)) return
    const { room } = Data
    const tip = {
      id: composeId,
      wear: true,
      bag: bagList(room.model),
      useList: lineupEquipList(room.model),
    }
    const point = localToLayer(this.icon, TIPS_LAYER, { x: 0, y: -this.icon.height })
    Control.showEquipTips(tip, point, TIPS_LAYER)
  }

  #flashIfUsed(hid: Id, item: Id) {
    if (this.onDisplay && sameId(hid, this.hid) && sameId(item, this.#row?.equipID ?? 0)) this.flash()
  }
}
