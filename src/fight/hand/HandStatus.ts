import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import { type Point, timers } from '../../engine'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { sound } from '../../framework/sound'
import { flyBall, raiseLabel } from '../growth'
import type { ItemFetters } from '../hud/buffs/ItemFetters'
import type { SelfHand } from './SelfHand'

/** Maximum of energy until the server has sent one. */
const DEFAULT_ENERGY = 30
/** Number of bonds that fit beside the board. More can be scrolled. */
const BONDS_IN_VIEW = 6

const ORB_GAP_MS = 100
const ENERGY_COLOR = '#55d5ff'

/** What the hand shows of the player: energy, refills, heaps and bonds. */
export class HandStatus {
  /** The visible part of the energy bar. */
  readonly #energy = { x: 0, y: 0, width: 0, height: 0 }
  /** Whether the match has had its first shuffle, which comes before the first hand and is not shown. */
  #hasShuffled = false
  readonly #hand: SelfHand

  constructor(hand: SelfHand) {
    this.#hand = hand
    const { bar, s_list } = hand
    this.#energy.height = bar.height
    bar.clip = this.#energy
    s_list.onRender = (bond: ItemFetters) => {
      bond.levelActivation = true
      timers.atFrameEnd(bond, bond.bombAnimation)
    }
  }

  reset() {
    this.#hasShuffled = false
    this.#hand.txt_card_heap.text = this.#hand.txt_discard_heap.text = '-'
    this.#hand.s_list.array = []
    this.showBonds()
  }

  showEnergy(energy: number, most: number) {
    const { bar, txt_power } = this.#hand
    const full = most || DEFAULT_ENERGY
    txt_power.text = `${energy}/${full}`
    this.#energy.width = Math.min(Math.max(energy / full, 0), 1) * bar.width
  }

  /** Lets energy fly from a point of the hand into the bar. */
  gainEnergy(amount: number, from: Point, delay = 0) {
    const { c_exp, growAni, power } = this.#hand
    const to = { x: c_exp.x + power.x, y: c_exp.y + power.y }
    for (let i = 0; i < amount; i++) {
      const landed = () => {
        sound.playSound('getblue')
        if (i === amount - 1) Data.guide.next('powerAniComplete')
      }
      flyBall(this.#hand, { from, to, skin: 'fight/ic_zyd2.png', delay: delay + i * ORB_GAP_MS, landed })
    }
    const text = `${Words.TIPUTILS_TEXT_NL}+${amount}`
    const tell = () => {
      raiseLabel(this.#hand, { x: from.x, y: from.y, text, color: ENERGY_COLOR, drift: 1 })
      growAni.play()
    }
    // the text waits until the card at this point has become a light
    timers.once(delay, this, tell)
  }

  /** Shows how many cards will still be dealt in this round. */
  showRefills(count: number) {
    this.#hand.txt_sub.text = count
  }

  showHeaps() {
    const { selfCardHeapArr, selfDiscardHeapArr } = Data.room
    this.#hand.txt_card_heap.text = selfCardHeapArr.length
    this.#hand.txt_discard_heap.text = selfDiscardHeapArr.length
  }

  shuffle() {
    if (this.#hasShuffled) this.moveHeap('sendAni')
    this.#hasShuffled = true
  }

  /** Shows cards that go into the draw heap, or out of it. */
  moveHeap(animation: 'sendAni' | 'leaveAni') {
    this.#hand.send_c.visible = true
    this.#hand[animation].play()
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
    const { s_list } = this.#hand
    const bonds = fetters.filterTrue(fetters.usableSelfFetters, true, user.uid)
    s_list.array = bonds
    s_list.scroll.elastic = bonds.length > BONDS_IN_VIEW
    guide.next('triggerFetters')
  }
}
