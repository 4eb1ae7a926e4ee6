import { Control } from '../../../control/Control'
import { Data } from '../../../data/Data'
import { setRune } from '../../../data/faces/heroes'
import type { Id } from '../../../data/ids'
import { Words } from '../../../data/LanguageUtils'
import { row, scene } from '../../../framework/BaseScene'
import { EventName } from '../../../framework/EventName'
import { eventUtils } from '../../../framework/events'
import { BtnCrossScript } from '../../../script/buttons/BtnScript'
import { Hearing } from '../../../script/Hearing'
import { ClickStageRemove } from '../../../script/popups/ClickStageRemove'
import { emptyLine } from '../emptyLine'

/** The runes in effect, of all heroes of the run or of one. */
export class AdventureRunePanel extends scene('run/AdventureRunePanel', { layer: 'panel_dark' }) {
  /** The hero whose runes are shown; 0 for all. */
  #hero = 0

  override onAwake() {
    this.frame.title.label = Words.TIPUTILS_TITLE_FW
    this.attach(ClickStageRemove).pauseEvent()
    this.list.onRender = (cell: ItemAdventureRune) => {
      cell.response = rune => {
        // the panel stays open beneath the information
        eventUtils.event(EventName.STAGE_CLICK_PAUSE)
        Control.showRuneInfo(rune)
      }
    }
    this.attach(Hearing).to({
      [EventName.ADVENTURE_LOOK_HERO_RUNE]: (hero: number) => this.#draw(hero),
      // a rune that was just taken may become known only now
      [EventName.UPDATE_HERO_TAKE_RUNES]: () => this.#draw(),
    })
  }

  override onEnable() {
    this.#draw(0)
  }

  #draw(hero = this.#hero) {
    this.#hero = hero
    this.heroList.array = Data.adventureUtils.heroRuneInfo()
    const runes = Data.adventureUtils.heroUsedRuneList(undefined, hero)
    this.list.array = runes
    this.txt_none.text = emptyLine(runes, Words.TIPUTILS_TITLE_FW)
  }
}

export class ItemAdventureRune extends row('run/ItemAdventureRune') {
  /** Runs when the rune is tapped. */
  response?: (rune: Id) => void
  #rune: Id = ''

  override onAwake() {
    this.attach(BtnCrossScript).do(() => this.response?.(this.#rune))
  }

  override set dataSource(rune: Id | undefined) {
    const row = Data.runeData.excal_data[rune ?? 0]
    if (!row) return
    this.#rune = row.id
    setRune(this.rune, row)
  }
}
