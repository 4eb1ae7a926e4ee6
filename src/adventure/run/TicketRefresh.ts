import { Data } from '../../data/Data'
import { Component, type DisplayNode } from '../../engine'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { ButtonUtils } from '../../script/buttons/ButtonUtils'
import type { TicketLine } from './TicketLine'

/** Heights of the plate behind the button alone, and behind the button and the tickets. */
const [LOW, HIGH] = [140, 200]

/** Shows on a refresh button what it costs, and beside it how many tickets the player has. */
export class TicketRefresh extends Component {
  declare owner: DisplayNode & { btn_refresh: DisplayNode; c_us: TicketLine; plate?: DisplayNode }

  override onEnable() {
    this.#draw()
    eventUtils.on(EventName.SYNC_RES, this, this.#draw)
    eventUtils.on(EventName.UPDATE_US_INFO, this, this.#draw)
  }

  override onDisable() {
    eventUtils.off(EventName.SYNC_RES, this, this.#draw)
    eventUtils.off(EventName.UPDATE_US_INFO, this, this.#draw)
  }

  #draw() {
    const { cost, skin, text } = Data.adventureUtils.getCost()
    ButtonUtils.content(this.owner.btn_refresh, text, skin, cost)
    this.owner.c_us.show(cost)
    if (this.owner.plate) this.owner.plate.height = cost ? HIGH : LOW
  }
}
