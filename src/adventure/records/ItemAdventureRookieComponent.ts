import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { type Id, ints } from '../../data/ids'
import { setRes } from '../../data/utils/pictures'
import { row } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { BtnScript } from '../../script/buttons/BtnScript'
import { blessingOf } from '../run/blessingOf'
import { explainEquipment } from '../run/explainEquipment'
import type { Pick } from './picks'

/** Type of the cards that cost energy, which belong to a hero. */
const COSTS_ENERGY = 2
/** The number that stands for no keyword. */
const PLAIN = 2
/** Keywords that have a frame. */
const FRAMED = [1, 2, 4]

/** How a recommendation looks, and what a tap on it does. */
interface Face {
  frame: string
  icon: string
  /** Id of the hero to whom the card or rune belongs. */
  hero?: Id
  look: () => void
}

/** A recommendation of the followed strategy, and whether the player has it. */
export class ItemAdventureRookieComponent extends row('records/ItemAdventureRookieComponent') {
  #face?: Face

  override onAwake() {
    this.attach(BtnScript).do(() => this.#face?.look())
  }

  override set dataSource(pick: Pick | undefined) {
    if (!pick) return
    const face =
      this.#cardOf(pick.id) ?? this.#equipmentOf(pick.id) ?? this.#runeOf(pick.id) ?? this.#blessingOf(pick.id)
    this.#face = face
    setRes(this.frame, face?.frame && `adventure_rookie_helper/${face.frame}.png`)
    setRes(this.icon, face?.icon)
    setRes(this.head, face?.hero ? `hero_head/img_${face.hero}.png` : '')
    this.owned.visible = pick.status === 1
    this.wanted.visible = pick.status !== 1
  }

  #cardOf(id: Id): Face | undefined {
    const row = Data.cardBaseData[id]
    if (!row) return
    const card = Data.cardDataArr[id]
    const keyword = ints(row.cardKeyWord)[0] || PLAIN
    return {
      frame: FRAMED.includes(keyword) ? `img_glzs_kpbox${keyword}` : '',
      icon: `fight_equip/${row.cardIcon}.png`,
      hero: card?.newType === COSTS_ENERGY ? card.target[0] : undefined,
      look: () => Control.showTalentInfoPanel(card),
    }
  }

  #equipmentOf(id: Id): Face | undefined {
    const row = Data.excal_equip[id]
    const look = () => explainEquipment(id, this.icon, 'icon', this.height)
    return row && { frame: 'img_box', icon: `equipIcon/${row.equipIcon}.png`, look }
  }

  #runeOf(id: Id): Face | undefined {
    const row = Data.runeData.excal_data[id]
    const look = () => Control.showRuneInfo(id)
    return row && { frame: 'img_glzs_fwbox', icon: `runeIcon/${row.runeIcon}.png`, hero: row.runeBelong, look }
  }

  #blessingOf(id: Id): Face | undefined {
    const { icon, row } = blessingOf(id)
    const look = () => {
      const point = this.toStage({ x: this.width / 2, y: 0 })
      eventUtils.event(EventName.BLESS_OR_DEMON_SHOW_EXPLAIN, [point, row])
    }
    return row && { frame: 'img_glzs_zfbox', icon, look }
  }
}
