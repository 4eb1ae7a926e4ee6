import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { timers } from '../../engine'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import type { ItemFetters } from '../hud/buffs/ItemFetters'
import type { SelfHand } from './SelfHand'

/** Maximum as long as the server has sent none. */
const DEFAULT_ENERGY = 30
/** So many bonds fit beside the board; more can be scrolled. */
const BONDS_IN_VIEW = 6

/** What the hand shows of the player: energy, refills, heaps and bonds. */
export class HandStatus {
  /** What shows of the energy bar. */
  readonly #energy = { x: 0, y: 0, width: 0, height: 0 }

  constructor(private readonly hand: SelfHand) {
    const { bar, s_list } = hand
    this.#energy.height = bar.height
    bar.clip = this.#energy
    s_list.onRender = (bond: ItemFetters, index: number) => {
      bond.levelActivation = true
      bond.index = index
      timers.atFrameEnd(bond, bond.bombAnimation)
    }
  }

  reset() {
    const { hand } = this
    hand.txt_card_heap.text = hand.txt_discard_heap.text = '-'
    hand.s_list.array = []
    this.showBonds()
  }

  showEnergy(energy: number, most: number) {
    const { bar, txt_power } = this.hand
    const full = most || DEFAULT_ENERGY
    txt_power.text = `${energy}/${full}`
    this.#energy.width = Math.min(Math.max(energy / full, 0), 1) * bar.width
  }

  /** Cards that will still be dealt in this round. */
  showRefills(count: number) {
    this.hand.txt_sub.text = count
  }

  showHeaps() {
    const { selfCardHeapArr, selfDiscardHeapArr } = Data.room
    this.hand.txt_card_heap.text = selfCardHeapArr.length
    this.hand.txt_discard_heap.text = selfDiscardHeapArr.length
  }

  openDrawHeap() {
    eventUtils.event(EventName.CLEAR_GUIDE)
    Control.showCardHeapPanel()
  }

  openDiscardHeap() {
    eventUtils.event(EventName.CLEAR_GUIDE)
    Control.showDiscardHeapPanel()
  }

  showBonds() {
    const { fetters, guide, user } = Data
    const { s_list } = this.hand
    const bonds = fetters.filterTrue(fetters.usableSelfFetters, true, user.uid)
    s_list.array = bonds
    s_list.scroll.elastic = bonds.length > BONDS_IN_VIEW
    guide.next('triggerFetters')
  }
}
