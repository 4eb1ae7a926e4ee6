/*
 * Shows one book of the rules, whose title picks both the pages in a JSON file and the way they
 * are drawn. Opening takes two stages: `addParam` sets the title and leaves `#open` to the end of
 * the frame, which fills the bookmarks and the page list and then selects the first bookmark; that
 * change makes `#draw` show the page. Rules become pooled rows in the scrolling panel, while
 * equipment and blessings share one list that is set up anew for each kind. Both containers are
 * emptied before a page is drawn and when the panel closes.
 */
import { ItemAdventureBless } from '../../adventure/blessings/AdventureBlessPanel'
import { Control } from '../../control/Control'
import { dataFile } from '../../data/configFile'
import { Data } from '../../data/Data'
import type { Id } from '../../data/ids'
import { LanguageUtils, Words } from '../../data/LanguageUtils'
import { type CheckBox, type DisplayNode, loader, pool, timers } from '../../engine'
import { scene } from '../../framework/BaseScene'
import { CloseScript } from '../../script/popups/CloseScript'
import { ItemGameGuide, type Rule } from './ItemGameGuide'
import { ItemGameGuideEquip } from './ItemGameGuideEquip'

const ROWS = 'item_game_guide'
const ROW_GAP = 10
const EQUIP_LIST_CONFIG = { cellClass: ItemGameGuideEquip, repeatX: 7, spaceX: 14, spaceY: 20 }
const BLESS_LIST_CONFIG = { cellClass: ItemAdventureBless, repeatX: 1, spaceX: 0, spaceY: 10 }

/** Styles of the captions: that of the open bookmark, and that of the others. */
const OPEN = { color: '#4A2406', stroke: 0 }
const CLOSED = { color: '#FFF3D8', stroke: 5 }

/** Captions of more characters are smaller. */
const SHORT = 3
/**
 * A caption of 3 characters gets 46, one of 4 gets 36.
 */
const captionSize = (caption: string) => (caption.length > SHORT ? 36 : 46)

const BLESSINGS = 1
const PACTS = 2

const PAGE_WIDTH = 952

/** Content of a tab: rules, ids of equipment, or the number of a table of the adventure. */
type Page = Rule[] | Id[] | number
type RulesFile = Record<string, Record<string, Page>>

/**
 * Ids are compared as numbers: '9' comes before '10', which a plain string sort would reverse.
 */
const ascending = (table: object) => Object.keys(table).sort((a, b) => Number(a) - Number(b))

/** A book of the rules, page by page. */
export class GameGuidePanel extends scene('guide/GameGuidePanel', { layer: 'panel_dark', ani: 2, readAgain: 'stays' }) {
  readonly json = loader.get<RulesFile>(dataFile(`json/${LanguageUtils.separator}guide.json`)) ?? {}
  type: 'TEXT' | 'EQUIP' | 'BLESS' = 'TEXT'
  list: Page[] = []
  itemArr: ItemGameGuide[] = []

  override onAwake() {
    this.btn_close.attach(CloseScript).initClose(this)
    this.list_view.onRender = (cell: DisplayNode) => {
      if (cell instanceof ItemGameGuideEquip) cell.layer = this.params.layer
    }
  }

  override onEnable() {
    // Without a bookmark selected, choosing index 0 in `#open` counts as a change, even if that
    // page was open last time. The reset comes before the listener, so it draws nothing itself.
    this.btn_label.selectedIndex = -1
    this.btn_label.on('change', this.#draw)
  }

  override onDisable() {
    this.btn_label.off('change', this.#draw)
    // Cancels an `#open` still waiting for the end of the frame.
    timers.clearAll(this)
    this.#clear()
    Control.clearEt()
  }

  override addParam(title: string) {
    this.txt.text = title
    timers.atFrameEnd(this, this.#open, title)
  }

  #open(title: string) {
    const { btn_label } = this
    // An unknown title gives a book without pages, and `#draw` then stops after clearing.
    const pages = this.json[title] ?? {}
    const { TIPUTILS_TITLE_GAMEGUIDE_EQUIP, TIPUTILS_TITLE_GAMEGUIDE_BLESS } = Words
    this.type =
      title === TIPUTILS_TITLE_GAMEGUIDE_EQUIP ? 'EQUIP' : title === TIPUTILS_TITLE_GAMEGUIDE_BLESS ? 'BLESS' : 'TEXT'
    // The captions are joined by commas, so none may contain one. Keys and values come in the same
    // order, which makes a bookmark's index the index of its page in `list`.
    btn_label.labels = Object.keys(pages).join()
    btn_label.x = this.panel.x + (PAGE_WIDTH - btn_label.width) / 2
    // Must be set before the selection below, which draws from it.
    this.list = Object.values(pages)
    btn_label.selectedIndex = 0
  }

  /**
   * An arrow function in a field keeps `this` and is the same object for `on` and `off`.
   */
  readonly #draw = () => {
    const { btn_label, list_view, panel, type } = this
    const page = this.list[btn_label.selectedIndex]
    btn_label.children.forEach((mark, index) => {
      const { label } = mark as CheckBox
      const look = index === btn_label.selectedIndex ? OPEN : CLOSED
      ;(mark as CheckBox).labelStyle = { ...look, fontSize: captionSize(label) }
    })
    panel.scroll.value = list_view.scroll.value = 0
    this.#clear()
    if (page === undefined) return
    this.setChildIndex(type === 'TEXT' ? panel : list_view, this.childIndex(this.btn_close) - 1)
    if (type === 'TEXT') this.#write(page as Rule[])
    else {
      Object.assign(list_view, type === 'EQUIP' ? EQUIP_LIST_CONFIG : BLESS_LIST_CONFIG)
      list_view.array = type === 'EQUIP' ? (page as Id[]) : blessings(page as number)
    }
  }

  #write(rules: Rule[]) {
    let y = 0
    rules.forEach((rule, index) => {
      const item = this.panel.add(pool.take(ROWS, () => new ItemGameGuide()))
      item.dataSource = rule
      item.tint.visible = index % 2 === 0
      Object.assign(item, { x: 0, y })
      // The height is known only once the row has its text. Rows 50 and 80 high put the next ones
      // at 60 and 150.
      y += item.height + ROW_GAP
      this.itemArr.push(item)
    })
  }

  #clear() {
    // `splice(0)` empties the array as it hands out the rows, so a second call cannot give a row
    // to the pool twice.
    for (const item of this.itemArr.splice(0)) {
      item.detach()
      pool.give(ROWS, item)
    }
    this.list_view.array = []
  }
}

/** All blessings, or all pacts. */
function blessings(table: number): Id[] {
  const { excal_bless, excal_demon } = Data.adventureUtils
  if (table === BLESSINGS) return ascending(excal_bless)
  return table === PACTS ? ascending(excal_demon) : []
}
