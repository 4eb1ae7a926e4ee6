import { Data } from '../../data/Data'
import { timers, tweens } from '../../engine'
import { scene } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { UIAdapter } from '../../script/bars/UIAdapter'
import { Hearing } from '../../script/Hearing'
import { openPending } from '../run/requests'
import { QuickAdventureComplete } from './QuickAdventureComplete'

/** Height of the bar below. */
const BAR = 230

const SCROLL_MS = 200

/** The board with the events of the chapter, from which everything in a run begins. */
export class AdventureChallengeScene extends scene('events/AdventureChallengeScene', { top: true, safeArea: true }) {
  /** Places that were empty when the board opened; they are shown last. */
  #left = new Set<number>()

  override onAwake() {
    this.attach(QuickAdventureComplete)
    this.attach(Hearing).to({
      [EventName.ADVENTURE_RESET_EVENT_VIEW]: () => this.#left.clear(),
      [EventName.UPDATE_ADVENTURE_INFO]: () => this.#draw(),
      // a request of the run may have been lost with the line; an end that is still owed is asked for first
      [EventName.READ_AGAIN]: () => timers.atFrameEnd(this, openPending),
    })
    this.list.height = UIAdapter.freeh() - BAR - this.list.y
  }

  override onEnable() {
    const { adventureUtils, guide, heroUtils } = Data
    guide.next('show_adventure_challenge')
    guide.toStep(false, 'adventure_challenge')
    heroUtils.reSort(adventureUtils.adventureFightHero)
    this.list.scroll.value = 0
    this.#draw(true)
    openPending()
  }

  /**
   * An event that ends leaves its place empty. Only when the board opens again do the others move up. On a slow line the
   * first events come after the opening.
   */
  #draw(isOpening = !this.list.array.length) {
    const events = Array.from(Data.adventureUtils.eventArr)
    const isGone = (place: number) => !events[place] || Boolean(events[place].delete)
    if (isOpening) this.#left = new Set([...events.keys()].filter(isGone))
    const { list } = this
    const order = (place: number) => Number(this.#left.has(place))
    list.array = [...events.keys()].sort((one, other) => order(one) - order(other)).map(place => events[place])
    if (!list.array[0] || list.array[0].delete) tweens.to(list.scroll, { value: list.scroll.max }, SCROLL_MS)
  }
}
