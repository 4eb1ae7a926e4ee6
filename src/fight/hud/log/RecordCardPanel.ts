import { Control } from '../../../control/Control'
import { Data } from '../../../data/Data'
import { Words } from '../../../data/LanguageUtils'
import { row } from '../../../framework/BaseScene'
import { EventName } from '../../../framework/EventName'
import { eventUtils } from '../../../framework/events'
import { BtnScript } from '../../../script/buttons/BtnScript'
import { Hearing } from '../../../script/Hearing'
import type { ItemRecordCard, PlayRecord } from './ItemRecordCard'

const IN_VIEW = 5

/** The last cards that both players have used. A tap shows all of them. */
export class RecordCardPanel extends row('fight/playCard/RecordCardPanel') {
  /** All cards used in the match. */
  #plays: PlayRecord[] = []

  override onAwake() {
    this.bg.attach(BtnScript).do(() => Control.showOutCardHeapPanel(this.#plays))
    this.attach(Hearing).to({
      [EventName.RECORD_OUT_CARD]: (play?: PlayRecord) => this.addRecord(play),
      [EventName.FIGHT_START_ROUND]: () => this.updateRoundText(),
      // whoever comes back into the match learns late whether the opponent's cards may be seen
      [EventName.UPDATE_USER_DATA]: () => this.#draw(),
    })
  }

  override onEnable() {
    this.txt_explain.text = Words.TIPUTILS_TEXT_HH
    this.#draw()
  }

  addRecord(play?: PlayRecord) {
    if (!play) return
    this.#plays.push(play)
    this.#draw()
    const newest = this.list.cells.at(-1) as ItemRecordCard | undefined
    newest?.play()
    eventUtils.event('OUT_CARD_ADD_HANDLER', [this.#plays])
  }

  /** Shows the number of the round, which is 1 even before the first round has begun. */
  updateRoundText() {
    this.txt_round.text = Math.max(Data.room.round, 1)
  }

  clearAll() {
    this.#plays = []
    this.#draw()
  }

  #draw() {
    this.list.array = this.#plays.slice(-IN_VIEW)
  }
}
