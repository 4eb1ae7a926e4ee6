/*
 * Loads headlines page by page from the server and stacks them as pooled rows in a scrolling
 * panel. Enabling starts again at page 1, `#append` handles each answer, and `onUpdate` asks for
 * more at the end of the panel. `#isReading` holds back a scroll request while an answer is due,
 * and `#isAllRead` stops them after an empty page.
 */
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import type { NewsEntry } from '../../data/records/News'
import { pool } from '../../engine'
import { scene } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { game } from '../../framework/game'
import { clearContainer, clearScript } from '../../framework/utils/nodes'
import { Img_Origin } from '../../script/badges/Img_Origin'
import { BtnScript } from '../../script/buttons/BtnScript'
import { Hearing } from '../../script/Hearing'
import { CloseScript } from '../../script/popups/CloseScript'
import { ItemNews } from './ItemNews'

const SIGN = 'item_news'
const GAP = 3

/** The headlines of the world. A player who scrolls to the end gets the next page. */
export class NewsScene extends scene('news/NewsScene', { layer: 'panel_dark' }) {
  #page = 1
  /** Where the next row is added. */
  #end = 0
  #isReading = false
  #isAllRead = false

  override onAwake() {
    this.btn_close.attach(CloseScript).initClose(this)
    this.btn_explain.attach(BtnScript).do(() => Control.showNewsExplainPanel())
    this.attach(Hearing).to({
      [EventName.UPDATE_NEWS_LIST]: page => this.#append(page),
      [EventName.UPDATE_ORIGIN]: () => this.#markTabs(),
    })
  }

  override onEnable() {
    this.#end = 0
    this.#isAllRead = false
    this.txt_none.text = ''
    this.panel.scroll.value = 0
    game.server.send(5004)
    this.#ask(1)
    Data.news.newWorldNews = false
    eventUtils.event(EventName.UPDATE_ORIGIN)
    this.#markTabs()
  }

  override onDisable() {
    // Without this, old rows would still lie in the panel when `onEnable` starts again at offset
    // 0.
    clearContainer(this.panel, SIGN)
  }

  override onUpdate() {
    const { max, value } = this.panel.scroll
    // With nothing to scroll, 0 >= 0 would count as the end, hence the test of `max`.
    if (max > 0 && value >= max && !this.#isReading && !this.#isAllRead) this.#ask(this.#page + 1)
  }

  #ask(page: number) {
    this.#page = page
    this.#isReading = true
    Control.wait()
    game.server.send(5005, page)
  }

  #append(page: readonly NewsEntry[]) {
    // the text of some may come with a later release
    for (const entry of Data.news.getList(false, [...page]).filter(({ title }) => title)) {
      const row = pool.take(SIGN, () => new ItemNews())
      row.dataSource = entry
      row.y = this.#end
      this.panel.add(row)
      // Rows 100 high are placed at 0, 103, 206.
      this.#end += row.height + GAP
    }
    this.#isReading = false
    // A page whose entries all lack a title leaves `#end` at 0 and nothing to scroll, so the next
    // page is asked for at once.
    if (!page.length) this.#isAllRead = true
    else if (!this.#end) return this.#ask(this.#page + 1)
    this.txt_none.text = this.#end ? '' : Words.TIPUTILS_TEXT_ZWTT
  }

  #markTabs() {
    const { newOwnNews, newWorldNews } = Data.news
    // Both badges go first, so a flag that has turned false leaves none behind.
    clearScript([this.world_rep, this.own_rep], Img_Origin)
    if (newWorldNews) this.world_rep.attach(Img_Origin).position(-30)
    if (newOwnNews) this.own_rep.attach(Img_Origin).position(-30)
  }
}
