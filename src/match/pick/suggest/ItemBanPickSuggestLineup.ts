import { Control } from '../../../control/Control'
import { Data } from '../../../data/Data'
import { Words } from '../../../data/LanguageUtils'
import { row } from '../../../framework/BaseScene'
import { game } from '../../../framework/game'
import { BtnScript } from '../../../script/buttons/BtnScript'
import { offerHeads } from '../../../script/ItemAdventureChoiceHeroHead'
import { Confirm } from '../../../script/popups/Confirm'
import { showBonds } from '../../bonds'
import { BanPickData, type SuggestedLineup } from '../BanPickData'

/** A suggested lineup with its bonds. */
export class ItemBanPickSuggestLineup extends row('pick/ItemBanPickSuggestLineup') {
  /** Place of the lineup in use that this one would replace. */
  row?: number
  #lineup?: SuggestedLineup

  override onAwake() {
    this.btn_use.label = Words.TIPUTILS_BTN_SY
    this.btn_use.attach(BtnScript).do(() => this.#ask())
    offerHeads(this.list)
  }

  override set dataSource(lineup: SuggestedLineup | undefined) {
    if (!lineup) return
    this.#lineup = lineup
    const heroes = lineup.originlist.map(id => ({ id, position: 0 }))
    this.txt_title.text = BanPickData.selectName(lineup)
    this.list.array = heroes
    showBonds(this.bonds, heroes)
  }

  /** Warns first when the lineup holds heroes that the player lacks. */
  #ask() {
    const isComplete = this.#lineup?.originlist.every(id => Data.heroUtils.heroAll[id]?.have)
    if (isComplete) this.#use()
    else Confirm.warn(Words.TIPUTILS_HERO_NOT_IN_YOUR_REPOSITORY_WARNING, () => this.#use())
  }

  /** If no lineup is to be replaced, this one comes first. */
  #use() {
    if (!this.#lineup) return
    const { name } = this.#lineup
    const names = BanPickData.suggestUsedList.map(used => used.name)
    Control.wait()
    game.server.send(2850, this.row === undefined ? raise(names, name) : replace(names, this.row, name))
  }
}

/** Unless the lineup is in use already, the last one makes room. */
const raise = (names: string[], name: string) =>
  [name, ...names.filter(other => other !== name)].slice(0, names.length || 1)

/** If the lineup is in use already, the two change places, so that none is there twice. */
const replace = (names: string[], row: number, name: string) =>
  names.map(used => (used === name ? names[row] : used)).with(row, name)
