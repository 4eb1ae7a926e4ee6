/*
 * Offers up to four runes, counts the ticked ones in the title and sends the choice to the server.
 * The cells write their ticks into the shared AdventureSelectData.selectlist and then call back,
 * so the panel only reads that list. Both opening and a refreshed offer start the choice anew, and
 * the panel goes when the server's success is heard.
 */
import { Control } from '../../../control/Control'
import { Data } from '../../../data/Data'
import { Words } from '../../../data/LanguageUtils'
import { scene } from '../../../framework/BaseScene'
import { EventName } from '../../../framework/EventName'
import { game } from '../../../framework/game'
import { askUntilAnswered } from '../../../net'
import { BtnScript } from '../../../script/buttons/BtnScript'
import { Hearing } from '../../../script/Hearing'
import { popUp } from '../../../script/popups/popUp'
import { AdventureSelectData } from '../AdventureSelectData'
import type { NightSea } from '../NightSea'
import { TicketRefresh } from '../TicketRefresh'
import type { ItemAdventureRuneSelect } from './ItemAdventureRuneSelect'

/** Index of the help that gives runes for the start. */
const RUNES = 5

/** The player chooses runes for the start of a run. The panel can't be closed without a choice. */
export class AdventureSelectRunePanel extends scene('run/AdventureSelectRunePanel', {
  layer: 'panel_dark',
}) {
  declare readonly night: NightSea
  declare readonly r1: ItemAdventureRuneSelect
  declare readonly r2: ItemAdventureRuneSelect
  declare readonly r3: ItemAdventureRuneSelect
  declare readonly r4: ItemAdventureRuneSelect

  override onAwake() {
    this.night.show('beach')
    this.attach(TicketRefresh)
    this.btn_select.label = Words.TIPUTILS_BTN_QR
    this.btn_select.attach(BtnScript).do(() => this.#confirm())
    this.btn_refresh.attach(BtnScript).do(() => {
      Control.wait()
      game.server.send(20043)
    })
    // A cell changes the shared list before it calls back, so the count is up to date here.
    for (const cell of this.#cells) cell.choiceBack = () => this.#count()
    this.attach(Hearing).to({
      [EventName.REFRESH_ADVENTURE_PROP_TO_SELECT_RUNE]: () => this.#begin(),
      [EventName.ADVENTURE_SELECT_RUNE_SUCCESS]: (runes: string[]) => {
        // The flight starts from the cell, so it has to begin before the panel is removed.
        for (const cell of this.#cells) if (runes.includes(cell.value)) cell.getRune()
        Control.removeAdventureSelectRunePanel()
      },
    })
  }

  override onEnable() {
    this.#begin()
  }

  /**
   * The order must match that of AdventureSelectData.list, since runes are dealt out by index.
   */
  get #cells() {
    return [this.r1, this.r2, this.r3, this.r4]
  }

  #begin() {
    const prop = Data.adventureMapPointTempData.props.find(({ index }) => Number(index) === RUNES)
    // Without the help, or with a value of 0, one rune is chosen.
    AdventureSelectData.selectNumber = Number(prop?.value) || 1
    // Setting a cell's dataSource below clears its tick, so list and ticks both start empty.
    AdventureSelectData.selectlist = []
    // With three runes on offer the fourth cell gets undefined and hides itself.
    for (const [place, cell] of this.#cells.entries()) cell.dataSource = AdventureSelectData.list[place]
    this.#count()
    popUp(this.#cells)
  }

  #count() {
    const { selectlist, selectNumber } = AdventureSelectData
    this.title.label = `${Words.TIPUTILS_TEXT_SELECTRUNE}(${selectlist.length}/${selectNumber})`
  }

  #confirm() {
    const { selectlist, selectNumber } = AdventureSelectData
    if (selectlist.length !== selectNumber) {
      Control.sTips(Words.TIPUTILS_TEXT_SELECTRUNE_UNDONE)
      return
    }
    // The request counts as open while needSelectRune is above 0.
    askUntilAnswered([20042, selectlist], { isOwed: () => Data.adventureUtils.needSelectRune > 0 })
  }
}
