import { Data } from '../../data/Data'
import { liesInBag, putInBag } from '../../data/proxy/bag'
import { calcuCurrency } from '../../data/proxy/currency'
import { isGameRes } from '../../data/proxy/currencyFaces'
import { pool, timers, tweens } from '../../engine'
import { scene } from '../../framework/BaseScene'
import { sound } from '../../framework/sound'
import { clearScript } from '../../framework/utils/nodes'
import { ItemGetProp, type Obtained } from '../gains/ItemGetProp'
import { ClickStageRemove } from './ClickStageRemove'

const SIGN = 'get_prop_list_item'
const MOST_COLUMNS = 4
const GAP = 50
const ROW_GAP = 34
/** Space below things for what some of them were converted into. */
const CONVERSION = 110
/** Space around the things. */
const MARGIN = 36
const MOST_HEIGHT = 700
const BOTTOM = 80
const MOVE_MS = 200
const PAUSE_MS = 100

/** A grid of things that the player is given. They are credited when the panel closes, for whatever reason. */
export class GetPropList extends scene('script/GetPropList', { layer: 'panel_dark', ani: 2, readAgain: 'stays' }) {
  #list: Obtained[] = []
  /** Whether currencies and items are still to be credited: not if the server has told the player's amounts since. */
  #isOwed = { currency: () => true, item: () => true }
  #items: { cell: ItemGetProp; x: number }[] = []
  /** Height of a row without the gap to the next one. */
  #row = 0

  override addParam(list: Obtained[]) {
    const { delayUtils } = Data
    this.#list = list
    this.#isOwed = { currency: delayUtils.owed('CURRENCIES'), item: delayUtils.owed('BAG') }
    this.#createList()
    this.attach(ClickStageRemove).showTips()
    this.relocation()
    this.#slideIn(0)
  }

  override onDisable() {
    clearScript(this, ClickStageRemove)
    timers.clearAll(this)
    for (const { cell } of this.#items) tweens.clear(cell)
    this.#getIt()
  }

  #createList() {
    const { panel } = this
    const list = this.#list
    this.#clearItems()
    panel.height = 0
    panel.scroll.value = 0
    const columns = Math.min(list.length, MOST_COLUMNS)
    const below = list.some(({ toNumber }) => toNumber) ? CONVERSION : 0
    this.#items = list.map((entry, i) => {
      const cell = pool.take(SIGN, () => new ItemGetProp())
      const { width, height } = cell
      cell.dataSource = entry
      cell.x = panel.width
      this.#row = height + below
      cell.y = Math.floor(i / columns) * (this.#row + ROW_GAP)
      panel.add(cell)
      panel.height = Math.min(MOST_HEIGHT, cell.y + this.#row)
      const left = (panel.width - (width * columns + (columns - 1) * GAP)) / 2
      return { cell, x: left + (i % columns) * (width + GAP) }
    })
    this.ground.height = panel.height + 2 * MARGIN
    this.height = panel.y + panel.height + BOTTOM
  }

  #clearItems() {
    for (const { cell } of this.#items) {
      tweens.clear(cell)
      cell.detach()
      pool.give(SIGN, cell)
    }
    this.#items = []
  }

  /** One cell after the other comes from the right, and is scrolled into view. */
  #slideIn(index: number) {
    const item = this.#items[index]
    if (!item) return
    const { cell, x } = item
    const { panel } = this
    const arrive = () => {
      cell.toChange()
      sound.playSound('get')
      timers.once(PAUSE_MS, this, this.#slideIn, { args: [index + 1] })
    }
    panel.scroll.value = Math.max(0, cell.y + this.#row - panel.height)
    tweens.to(cell, { x }, MOVE_MS, { done: arrive })
  }

  #getIt() {
    const { currency, item } = this.#isOwed
    for (const { id, number, isCredited } of this.#list) {
      if (isCredited) continue
      if (isGameRes(id)) {
        if (currency()) calcuCurrency(id, number, true)
      } else if (item() || !liesInBag(id)) putInBag(id, number)
    }
    this.#list = []
  }
}
