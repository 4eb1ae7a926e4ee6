/*
 * Lists heroes gained together in rows of up to four, and sizes the panel to fit them. `owned`
 * runs parallel to `heroes`: a truthy entry makes `change` run on that cell, any other `hideRes`.
 */
import type { Id } from '../../data/ids'
import { Words } from '../../data/LanguageUtils'
import type { ItemGuideResultHero } from '../../fight/results/FightGuideResult'
import { scene } from '../../framework/BaseScene'
import { sound } from '../../framework/sound'
import { CloseScript } from '../../script/popups/CloseScript'

const COLUMNS = 4
/** Space below the heroes, and between panel and button. */
const GAP = 40

/** Several heroes join the player at once. Those that he had already turn into dust. */
export class NewHerosPanel extends scene('heroes/NewHerosPanel', { layer: 'panel_dark', ani: 2, readAgain: 'stays' }) {
  override onAwake() {
    this.btn_back.attach(CloseScript).initClose(this)
  }

  override addParam(heroes: Id[], owned: number[]) {
    const { bg, btn_back, list } = this
    sound.playSound('getnewhero')
    btn_back.label = Words.TIPUTILS_BTN_QD
    // Five heroes give 4 columns and 2 rows; two give 2 columns and 1 row.
    list.repeatX = Math.min(heroes.length, COLUMNS)
    list.repeatY = Math.ceil(heroes.length / COLUMNS)
    list.onRender = (cell: ItemGuideResultHero, i) => (owned[i] ? cell.change() : cell.hideRes())
    list.array = heroes
    list.x = (this.width - list.width) / 2
    // Each measure builds on the one before: list, background, button, panel height. `relocation`
    // comes last, when the height is final.
    bg.height = list.y + list.height + GAP - bg.y
    btn_back.y = bg.y + bg.height + GAP + btn_back.height / 2
    this.height = btn_back.y + btn_back.height / 2
    this.relocation()
  }
}
