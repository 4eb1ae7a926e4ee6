/*
 * Fills the pool of the hero pick according to the chosen tab and keeps that tab for the next
 * time. Tab changes, the sort button and the scene's events all end in `draw`, which reads the
 * heroes and suggestions afresh from the shared data. It fills one of two lists and empties the
 * other. It also finds the hero to whom a beginner is pointed, which the cells compare with their
 * own id as they are rendered.
 */
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { int } from '../../data/ids'
import { Words } from '../../data/LanguageUtils'
import { setRes } from '../../data/utils/pictures'
import type { DisplayNode, Label, List, Picture, TabBar } from '../../engine'
import { BtnScript } from '../../script/buttons/BtnScript'
import { markChosenTab } from '../../script/buttons/chosenTab'
import { BanPickData } from './BanPickData'
import type { ItemFightPickHero } from './ItemFightPickHero'
import { orderPool, poolSort, switchSort } from './poolOrder'
import { isRookie, isTurnOf, self } from './sides'
import type { ItemBanPickUsedSuggestLineup } from './suggest/ItemBanPickUsedSuggestLineup'

/** Tabs: all heroes, those that the player fields often, and suggested lineups. */
const ALL = 0
const COMMON = 1
export const SUGGESTED = 2

/**
 * Compared with the stored `suggestUseIndex` after its conversion to a number.
 */
const NO_SUGGESTION = -1

/**
 * The nodes of the scene that the pool works on; `FightPickScene` hands itself over.
 */
interface PoolNodes {
  btn_tab: TabBar
  btn_sort: Picture
  btn_suggest: Picture
  list_pool: List
  list_suggest: List
  /** Text for an empty tab. */
  txt_none: Label
}

/** The heroes to pick from. */
export class HeroPool {
  /** The hero to whom a beginner is pointed. */
  #pointed?: number
  readonly #nodes: PoolNodes

  constructor(nodes: PoolNodes) {
    this.#nodes = nodes
    const { btn_sort, btn_suggest, btn_tab, list_pool, list_suggest } = nodes
    btn_tab.labels = [Words.TIPUTILS_TEXT_BP_ALL, Words.TIPUTILS_TEXT_BP_COMMON, Words.TIPUTILS_TEXT_BP_SUGGEST].join()
    btn_tab.on('change', () => {
      this.#toTop()
      this.draw()
    })
    btn_sort.attach(BtnScript).do(() => {
      switchSort()
      this.draw()
    })
    btn_suggest.attach(BtnScript).do(() => Control.showBanPickSuggestLineup())
    // Runs for a cell when the list renders it, so a cell that is reused for another hero gets its
    // hand shown or hidden anew.
    list_pool.onRender = (cell: DisplayNode) => (cell as ItemFightPickHero).showSgh(this.#pointed)
    list_suggest.onRender = (row, index) => {
      ;(row as ItemBanPickUsedSuggestLineup).row = index
    }
  }

  /** Opens the tab that was shown last time. */
  open() {
    const last = int(BanPickData.selectedIndex ?? ALL)
    // Nothing stored, or a number that is no tab, opens the tab with all heroes.
    this.#nodes.btn_tab.selectedIndex = [COMMON, SUGGESTED].includes(last) ? last : ALL
    this.#toTop()
  }

  /** Draws the pool after a change; with `tab`, it also opens that tab. */
  update(tab?: number) {
    const { btn_tab } = this.#nodes
    // A tab that is already open would bring no change to react to, so it is drawn directly.
    // Otherwise the `change` handler scrolls to the top and draws.
    if (tab === undefined || tab === btn_tab.selectedIndex) this.draw()
    else btn_tab.selectedIndex = tab
  }

  draw() {
    const { btn_sort, btn_suggest, btn_tab, list_pool, list_suggest, txt_none } = this.#nodes
    const tab = btn_tab.selectedIndex
    markChosenTab(btn_tab)
    const isSuggested = tab === SUGGESTED
    BanPickData.selectedIndex = tab
    // The stored index is '1' until another is saved, so a player without a saved one counts as
    // using a suggestion.
    const hasSuggestion = int(BanPickData.suggestUseIndex) !== NO_SUGGESTION
    setRes(btn_suggest, `banpick/bt_tjzr${hasSuggestion ? 2 : ''}.png`)
    setRes(btn_sort, poolSort().skin)
    btn_sort.visible = list_pool.visible = !isSuggested
    list_suggest.visible = isSuggested

    const heroes = isSuggested ? [] : orderPool(tab === COMMON ? BanPickData.commonList : Data.heroUtils.heroActual)
    // Has to be set before the list gets its heroes, because rendering a cell reads it. The first
    // suitable hero in the sorted order is taken, or none.
    this.#pointed = heroes.find(canPoint)
    list_pool.array = heroes
    // The list that is not shown is emptied, so that the sum of both lengths below tells whether
    // the open tab has anything to show.
    list_suggest.array = isSuggested ? BanPickData.suggestUsedList : []
    const nothing = isSuggested
      ? Words.TIPUTILS_TEXT_ZW + Words.TIPUTILS_TITLE_TJZR
      : Words.TIPUTILS_TEXT_BP_COMMON_NOTHING
    txt_none.text = list_pool.array.length + list_suggest.array.length ? '' : nothing
  }

  #toTop() {
    const { list_pool, list_suggest } = this.#nodes
    list_pool.scroll.value = list_suggest.scroll.value = 0
  }
}

/** Whether to point a beginner to the hero, since it can still be picked in this turn. */
function canPoint(id: number): boolean {
  // The server's echo counts here, not the local choice: with 2 heroes to pick and 2 echoed, no
  // hero is pointed to any more.
  const { choiceNumber, selfLineup, tempChoiceList } = BanPickData
  if (!isRookie() || !isTurnOf(self) || tempChoiceList.length >= choiceNumber) return false
  // The hero must be owned, and neither picked in an earlier turn nor already chosen in this one.
  return Boolean(Data.heroUtils.heroAll[id]?.have) && ![...selfLineup, ...tempChoiceList].includes(id)
}
