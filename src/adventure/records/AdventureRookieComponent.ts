/*
 * Shows up to three recommendations of the followed strategy and redraws them when the player
 * gains something. The picks are kept in storage by `currentPicks`, not here, so a redraw repeats
 * the same ones with a fresh status. Without a strategy the container is hidden and the stored
 * picks are forgotten.
 */
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { row } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { BtnScript } from '../../script/buttons/BtnScript'
import { Hearing } from '../../script/Hearing'
import { BlessExplain } from '../run/BlessExplain'
import { currentPicks, forgetPicks } from './picks'

/** Events after which the player may have something that the strategy recommends. */
const GAINS = [
  EventName.ADVENTURE_GET_MALL_CARD,
  EventName.ADVENTURE_GET_BOX_CARD,
  EventName.ADVENTURE_BLESS_OR_DEMON_SELECT,
  EventName.ADVENTURE_BLESS_OR_DEMON,
  EventName.UPDATE_HERO_TAKE_RUNES,
  EventName.ADVENTURE_GET_MALL_EQUIP,
  EventName.UPDATE_BAG_EQUIP,
]

/** Reminds the player of a few things that the followed strategy recommends. */
export class AdventureRookieComponent extends row('records/AdventureRookieComponent') {
  override onAwake() {
    this.attach(BlessExplain)
    this.attach(Hearing).to({
      [EventName.ADVENTURE_ROOKIE_UPDATE_INFO]: () => this.#update(),
      [EventName.ADVENTURE_ROOKIE_STOP_USE]: () => this.#update(),
      [EventName.ADVENTURE_ROOKIE_START_USE]: () => this.#update(),
    })
    // Turns the list of names into a map in which each name leads to the same redraw.
    this.attach(Hearing).to(Object.fromEntries(GAINS.map(name => [name, () => this.#draw()])))
    this.btn_info.attach(BtnScript).do(() => {
      const { suggestData } = Data.adventureUtils
      if (suggestData) Control.showAdventureCrossRecordInfo(suggestData)
    })
    this.btn_refresh.attach(BtnScript).do(() => {
      // Must come before `#draw`, which would otherwise get the stored picks back.
      forgetPicks()
      this.#draw()
    })
    this.btn_rookie.attach(BtnScript).do(() => Control.showAdventureRookiePanel())
  }

  override onEnable() {
    this.#update()
    this.#draw()
  }

  /**
   * An empty `rookieId` means that no strategy is followed. Forgetting the picks then keeps them
   * from reappearing under the next strategy.
   */
  #update() {
    const isFollowing = Data.adventureUtils.rookieId !== ''
    if (isFollowing) this.#draw()
    else forgetPicks()
    this.container.visible = isFollowing
  }

  #draw() {
    this.list.array = currentPicks()
  }
}
