import type { Id } from '../../data/ids'
import { setRes } from '../../data/utils/pictures'
import { timers } from '../../engine'
import { row } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { BtnScript } from '../../script/buttons/BtnScript'
import { blessingOf } from '../run/blessingOf'

/** A blessing or pact that has helped to win a run. A tap lets the screen around it explain it. */
export class ItemAdventureCrossRecordBless extends row('records/ItemAdventureCrossRecordBless') {
  #id: Id = 0

  override onAwake() {
    // the press of this tap closes the last explanation, so the new one has to wait for it
    this.attach(BtnScript).do(() => timers.atFrameEnd(this, this.#explain))
  }

  override set dataSource(id: Id | undefined) {
    if (!id) return
    this.#id = id
    setRes(this.icon, blessingOf(id).icon)
  }

  #explain() {
    const point = this.toStage({ x: this.width / 2, y: this.height })
    eventUtils.event(EventName.BLESS_OR_DEMON_SHOW_EXPLAIN, [point, blessingOf(this.#id).row])
  }
}
