/*
 * Draws one of the player's won runs and lets him open its details, share it or stop sharing it.
 * The row changes nothing by itself: a tap sends the `rid`, and if the server grants it, the panel
 * asks for the list again and the rows get new records.
 */
import { Control } from '../../control/Control'
import { Words } from '../../data/LanguageUtils'
import { setRes } from '../../data/utils/pictures'
import { row } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { game } from '../../framework/game'
import { BtnScript } from '../../script/buttons/BtnScript'
import { type ItemAdventureChoiceHeroHead, lookAt } from '../../script/ItemAdventureChoiceHeroHead'
import type { ClearRecord } from '../run/ClearRecord'
import { showRun } from './showRun'

/** A run that the player has won. */
export class ItemAdventureCross extends row('records/ItemAdventureCross') {
  /**
   * Set by `dataSource`; the buttons read it when they are tapped, so a row that is reused acts on
   * its latest record.
   */
  #record!: ClearRecord

  override onAwake() {
    setRes(this.line, 'adventure_scene/img_yxzr2b.png')
    this.btn_info.label = Words.TIPUTILS_BTN_XQ
    this.btn_share.label = Words.TIPUTILS_BTN_SHARE
    this.btn_cancel.label = Words.TIPUTILS_BTN_QX
    this.btn_info.attach(BtnScript).do(() => {
      eventUtils.event(EventName.STAGE_CLICK_PAUSE)
      Control.showAdventureCrossRecordInfo(this.#record)
    })
    this.btn_share.attach(BtnScript).do(() => game.server.send(20048, this.#record.rid))
    this.btn_cancel.attach(BtnScript).do(() => game.server.send(20050, this.#record.rid))
    this.list.onRender = (head: ItemAdventureChoiceHeroHead) => {
      head.response = lookAt
    }
  }

  override set dataSource(record: ClearRecord | undefined) {
    if (!record) return
    this.#record = record
    showRun(this, record)
    // Just one of the two buttons shows. Records from `read_20016` have no `isShared` and can be
    // shared; those from `read_20049` have it set and can be cancelled.
    this.btn_share.visible = !record.isShared
    this.btn_cancel.visible = !!record.isShared
    this.txt_hot.text = record.hot ?? ''
    this.txt_time.text = new Date(record.time).toLocaleDateString()
  }
}
