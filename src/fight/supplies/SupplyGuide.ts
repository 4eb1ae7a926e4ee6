import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { type Id, sameId } from '../../data/ids'
import { Component, type Point, timers } from '../../engine'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import type { FightSupply } from './FightSupply'
import { type ItemSupply, isAffordable, isBought } from './ItemSupply'

/** The step in which the player is free to buy, and how long it waits for that. */
const FREE_STEP = 'talk-k1k2k3k4k5'
const PATIENCE_MS = 2000

/** For whom the offers of the first match are: [offer, hero]. */
const TARGETS: [offer: Id, hero: Id][] = [
  [10002, 120701],
  [10006, 120701],
  ['prop_uplvRune', 120201],
  [35301, 120301],
]

/** Screens that the finger would point through. */
const COVERING = ['FightChatPanel', 'CardHeapPanel', 'DiscardHeapPanel', 'ExchangeMenu', 'SelectRuneMenu']

/** In the tutorial: shows the player who does nothing what to buy for whom, and how to close the panel afterwards. */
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
    const offers = Data.room.supplylist
    if (!offers.some(offer => !isBought(offer) && isAffordable(offer))) {
      const { btn_hide } = owner
      const button = btn_hide.parent?.toStage({ x: btn_hide.x, y: btn_hide.y })
      if (button) Control.showFingerPanel(button, undefined, true)
      return
    }
    const cell = owner.list.cellAt<ItemSupply>(offers.findIndex(offer => !isBought(offer)))
    if (!cell?.value) return
    const { width, height } = cell.icon
    Control.showFingerPanel(cell.icon.toStage({ x: width / 2, y: height / 2 }), heroFor(cell.value.id))
  }

  #isCovered(): boolean {
    const { bagState, statisticalState, etd, eftd } = Control
    const popup = Data.temporary.fightScene?.sceneIsShow()
    const tooltip = etd?.e.onDisplay || eftd?.e.onDisplay
    return !!(bagState || statisticalState || popup || tooltip) || COVERING.some(Control.sceneIsShow)
  }
}

/** The middle of the hero. */
function heroFor(offer: Id): Point | undefined {
  const [, hero = 0] = TARGETS.find(([id]) => id === offer || sameId(id, offer)) ?? []
  const unit = Data.temporary.fightScene?.getMapLayer().selfHeroArr[hero]
  return unit?.toStage({ x: 0, y: -unit.heroSize / 2 })
}
