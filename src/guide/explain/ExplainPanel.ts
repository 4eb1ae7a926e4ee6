import { Data } from '../../data/Data'
import { LanguageUtils, Words } from '../../data/LanguageUtils'
import { scene } from '../../framework/BaseScene'
import { viewGray } from '../../framework/utils/nodes'
import { CloseScript } from '../../script/popups/CloseScript'

/** Seconds until the player can close the page. */
const LOOK = 3
const TICK = 'model_count_down'

/** A page that explains something to a player who meets it for the first time. */
export abstract class ExplainPanel extends scene('guide/ExplainPanel', {
  layer: 'panel_dark',
  ani: 2,
  readAgain: 'stays',
}) {
  #time = 0

  override onAwake() {
    this.panel.scroll.elastic = true
    this.btn_know.attach(CloseScript).initClose(this)
  }

  override onDisable() {
    this.#unlock()
  }

  /** Shows a page, or none, and locks the button for a moment. */
  protected show(page = '') {
    const { timerUtils } = Data
    this.page.skin = page && `${LanguageUtils.separator}modelExplain/${page}.png`
    this.#fit()
    this.#time = LOOK
    viewGray(this.btn_know, true)
    this.#label()
    timerUtils.addFunc(TICK, seconds => this.#tick(seconds))
  }

  #tick(seconds: number) {
    this.#time -= seconds
    if (this.#time <= 0) this.#unlock()
    this.#label()
  }

  #unlock() {
    this.#time = 0
    Data.timerUtils.removeFunc(TICK)
    viewGray(this.btn_know, false)
  }

  #label() {
    this.btn_know.label = Words.TIPUTILS_BTN_IKNOW + (this.#time ? `（${this.#time}）` : '')
  }

  /** The panel is as high as its page. */
  #fit() {
    const { panel, page, btn_know, bg } = this
    const growth = page.height - panel.height
    panel.height += growth
    btn_know.y += growth
    bg.height += growth
    this.height += growth
    this.relocation()
  }
}
