import { Data } from '../../data/Data'
import { Component, type DisplayNode } from '../../engine'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { ButtonUtils } from '../../script/buttons/ButtonUtils'
import type { TicketLine } from './TicketLine'

/** Heights of the plate behind the button alone, and behind the button and the tickets. */
const [LOW, HIGH] = [140, 200]

/** What changes the player's tickets, or the number of refreshes that cost nothing. */
const CHANGES = [EventName.SYNC_RES, EventName.UPDATE_US_INFO, EventName.UPDATE_ADVENTURE_INFO]

/** Shows on a refresh button what it costs, and beside it how many tickets the player has. */
export class TicketRefresh extends Component {
  declare owner: DisplayNode & { btn_refresh: DisplayNode; c_us: TicketLine; plate?: DisplayNode }

  override onEnable() {
    this.#draw()
    for (const event of CHANGES) eventUtils.on(event, this, this.#draw)
  }

  override onDisable() {
    for (const event of CHANGES) eventUtils.off(event, this, this.#draw)
  }

  #draw() {
    const { cost, skin, text } = Data.adventureUtils.getCost()
    ButtonUtils.content(this.owner.btn_refresh, text, skin, cost)
    this.owner.c_us.show(cost)
    if (this.owner.plate) this.owner.plate.height = cost ? HIGH : LOW
  }
}
