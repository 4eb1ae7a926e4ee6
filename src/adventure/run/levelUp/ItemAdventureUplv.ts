/*
 * Draws one cell of the level-up list and keeps the option it stands for: a card number, or an
 * object with an id. Setting the data shows the picture that fits. A tap marks the cell if the
 * panel has set doSelect, and the visible mark is itself the record of the choice, which getSelect
 * reads back when the player confirms.
 */
import { Control } from '../../../control/Control'
import { Data } from '../../../data/Data'
import { setNewCardDes, setNewCardRes } from '../../../data/faces/cards'
import { Words } from '../../../data/LanguageUtils'
import { row } from '../../../framework/BaseScene'
import { BtnScript } from '../../../script/buttons/BtnScript'
import type { LevelOption } from './AdventureResultType'

/** Something that a new level brings. On special levels, a tap chooses it. */
export class ItemAdventureUplv extends row('run/ItemAdventureUplv') {
  /** It can be chosen. */
  doSelect = false
  #option?: LevelOption

  override onAwake() {
    this.attach(BtnScript).do(() => this.#select())
    // The cast holds because the card is visible only while the option is a number.
    this.card.attach(BtnScript).do(() => Control.showTalentInfoPanel(Data.cardDataArr[this.#option as number], false))
  }

  override set dataSource(option: LevelOption | undefined) {
    if (!option) return
    this.#option = option
    const card = typeof option === 'number' ? Data.cardDataArr[option] : undefined
    const kind = typeof option === 'object' ? option.id : undefined
    // A cell that gets another option starts unmarked, or getSelect would report a choice nobody
    // made.
    this.choose.visible = false
    this.card.visible = !!card
    this.yb.visible = kind === 'YB'
    this.bpCard.visible = kind === 'ADDCARD'
    this.deleteCard.visible = kind === 'DELETE'
    if (card) {
      setNewCardRes(this.card, card)
      setNewCardDes(this.card, card.baseDes)
    }
    if (typeof option === 'object') this.txt_yb.text = `${Words.TIPUTILS_RESOURCE_YB}×${option.number ?? 0}`
  }

  /** The option, if it is the chosen one. */
  get getSelect(): LevelOption | undefined {
    return this.choose.visible ? this.#option : undefined
  }

  #select() {
    if (!this.doSelect) return
    // Unmarks the other cells of the same parent, so that one choice replaces another.
    for (const cell of this.parent?.children ?? []) {
      if (cell instanceof ItemAdventureUplv) cell.choose.visible = cell === this
    }
  }
}
