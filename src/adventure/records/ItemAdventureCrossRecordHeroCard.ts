/*
 * Lays out a hero of a won run in a row whose height follows from what he carried. The hero card
 * fills two grids, places the cards below the equipment and centres the head. The cells look up
 * their own rows by id and explain them on a tap; equipment cells also need the layer that the
 * hero card passes on.
 */
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import type { Id } from '../../data/ids'
import type { RunHero } from '../../data/player'
import type { CardData, EquipmentRow } from '../../data/rows'
import { setRes } from '../../data/utils/pictures'
import type { List } from '../../engine'
import { row } from '../../framework/BaseScene'
import { BtnScript } from '../../script/buttons/BtnScript'
import { lookAt } from '../../script/ItemAdventureChoiceHeroHead'
import { explainEquipment } from '../run/explainEquipment'

const [TOP, GAP] = [20, 10]

/** Gives a grid as many lines as it needs. */
function fill(list: List, entries: readonly Id[]) {
  // Seven entries in three columns take three lines; none take no line. A list without `repeatX`
  // counts as one column.
  list.repeatY = Math.ceil(entries.length / (list.repeatX ?? 1))
  list.array = entries
}

/** A hero of a run that was won, in little room: his head beside his equipment and cards. */
export class ItemAdventureCrossRecordHeroCard extends row('records/ItemAdventureCrossRecordHeroCard') {
  /** The layer in which his equipment is explained. */
  layer = ''
  #id = 0

  override onAwake() {
    this.head.attach(BtnScript).do(() => {
      const hero = Data.heroUtils.heroByID[this.#id]
      if (hero) lookAt(hero)
    })
    // Passes the layer on at each rendering, as the cells can't know where the card stands.
    this.equipList.onRender = (cell: ItemCrossEquip) => {
      cell.layer = this.layer
    }
  }

  override set dataSource(hero: RunHero | undefined) {
    if (!hero) return
    const { bg, cardList, equipList, head } = this
    const { equipArr = [], talentArr = [] } = hero
    this.#id = hero.id
    setRes(head, `hero_head/img_${hero.id}.png`)
    fill(equipList, equipArr)
    fill(cardList, talentArr)
    // The grids are filled first, because their heights decide the rest. With equipment at 20 and
    // 80 high, the cards start at 110; if they are 60 high, the row is 190, and a head of 90
    // stands at 50. Without equipment the cards move up to `TOP`.
    cardList.y = equipArr.length ? equipList.y + equipList.height + GAP : TOP
    this.height = bg.height = cardList.y + cardList.height + TOP
    head.y = Math.floor((this.height - head.height) / 2)
  }
}

/** A card, shown only by its icon. */
export class ItemCircleCard extends row('records/ItemCircleCard') {
  #card?: CardData

  override onAwake() {
    this.attach(BtnScript).do(() => this.#card && Control.showTalentInfoPanel(this.#card))
  }

  override set dataSource(id: Id | undefined) {
    // An undefined id is looked up as 0 and not skipped, so a reused cell drops its former card.
    // If no card is found, a tap does nothing.
    this.#card = Data.cardDataArr[id ?? 0]
    setRes(this.icon, this.#card && `fight_equip/${this.#card.cardRes}.png`)
    setRes(this.bg, this.#card && Data.cardUtils.bottomSkin(this.#card))
  }
}

/** Equipment, shown only by its picture. */
export class ItemCrossEquip extends row('records/ItemCrossEquip') {
  layer = ''
  #equipment?: EquipmentRow

  override onAwake() {
    this.attach(BtnScript).do(() => {
      if (this.#equipment) explainEquipment(this.#equipment.equipID, this.icon, this.layer)
      else Control.clearEt()
    })
  }

  override set dataSource(id: Id | undefined) {
    this.#equipment = Data.excal_equip[id ?? 0]
    setRes(this.icon, this.#equipment && `equipIcon/${this.#equipment.equipIcon}.png`)
  }
}
