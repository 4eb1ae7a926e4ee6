import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { Component, timers } from '../../engine'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import type { FightSupply } from './FightSupply'

/** The step in which the player is free to buy, and how long the player may hesitate before the finger appears. */
const FREE_STEP = 'talk-k1k2k3k4k5'
const PATIENCE_MS = 2000

/** Screens that the finger would point through. */
const COVERING = ['FightChatPanel', 'CardHeapPanel', 'DiscardHeapPanel', 'ExchangeMenu', 'SelectRuneMenu']

/** In the tutorial, shows a player who hesitates what to buy for which hero, and then how to close the panel. */
export class SupplyGuide extends Component {
  declare owner: FightSupply

  override onEnable() {
    eventUtils.on(EventName.DO_GUIDE, this, this.#check)
  }

  override onDisable() {
    eventUtils.off(EventName.DO_GUIDE, this, this.#check)
    timers.clearAll(this)
  }

  #check() {
    const { guide } = Data
    if (!guide.data || !this.owner.state) return
    Control.removeFingerPanel()
    if (guide.scene !== FREE_STEP) return
    Control.hideGuidePanel()
    timers.once(PATIENCE_MS, this, this.#point, { keep: true })
  }

  #point() {
    const { owner } = this
    if (owner.status !== 1 || Data.temporary.fightAnimation || this.#isCovered()) return
    const canBuy = owner.enoughMoney()
    const point = canBuy ? owner.getCellPoint() : owner.getClosePoint()
    if (point) Control.showFingerPanel(point, canBuy ? owner.getHeroPoint() : undefined, !canBuy)
  }

  #isCovered(): boolean {
    const { bagState, statisticalState, etd, eftd } = Control
    const popup = Data.temporary.fightScene?.sceneIsShow()
    const tooltip = etd?.e.onDisplay || eftd?.e.onDisplay
    return !!(bagState || statisticalState || popup || tooltip) || COVERING.some(Control.sceneIsShow)
  }
}
