/*
 * Swaps the positions of two heroes once one is dropped on another's place, then announces it by
 * an event on which the panel redraws.
 */
import { Data } from '../../../data/Data'
import { EventName } from '../../../framework/EventName'
import { eventUtils } from '../../../framework/events'
import { HeroDrag } from '../../../script/HeroDrag'
import type { ItemAdventureHero } from './ItemAdventureHero'

/** Carries heroes of the run between their places. */
export class AdventureHeroDrag extends HeroDrag {
  declare owner: ItemAdventureHero

  protected override exchange(from: number, to: number) {
    const { adventureUtils } = Data
    // Both heroes are looked up before either moves, because a later lookup could find the one
    // that has just arrived.
    const [one, other] = [from, to].map(place => adventureUtils.getHeroByPosition(place))
    if (one) one.position = to
    if (other) other.position = from
    eventUtils.event(EventName.UPDATE_ADVENTURE_HERO_POSITION)
  }

  protected override backComplete() {
    super.backComplete()
    this.owner.showEquip()
  }
}
