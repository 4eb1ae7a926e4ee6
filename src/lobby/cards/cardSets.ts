import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import type { CardSlot } from '../../data/player'
import {
  downBattleHeroTalent,
  setBatteHeroTalent,
  synchronizedBatteHeroTalent,
  upBattleHeroTalent,
} from '../../data/proxy/cards'
import { calcuDust } from '../../data/proxy/currency'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { accepted, type ReaderGroup, refusalTip } from '../../net'
import { settleChange } from './editor/changes'

const SLOTS = 6

/** The six slots of a hero. Cards for any other slot are dropped. */
function cardSet(cards: readonly Pick<CardSlot, 'position' | 'id'>[]): CardSlot[] {
  const slots = Array.from({ length: SLOTS }, (_, position): CardSlot => ({ position, lock: false, id: 0 }))
  for (const { position, id } of cards) if (slots[position]) slots[position].id = id
  return slots
}

/** Stores the cards of a hero. The hero and its place in the deck in use share one list. */
function store(heroId: number, slots: CardSlot[]) {
  setBatteHeroTalent(slots, heroId)
  synchronizedBatteHeroTalent(slots, heroId)
  eventUtils.event(EventName.UPDATE_TALENT_USED, [slots, heroId])
}

/** The cards that heroes take into a match. */
export const cardSets: ReaderGroup = {
  /** All cards of a hero were changed. */
  read_2811() {
    const isAccepted = accepted(this)
    settleChange(isAccepted)
    if (!isAccepted) return
    const heroId = this.readInt()
    this.readInt() // the deck: only the one in use is asked for
    store(heroId, cardSet(this.readList(this.readByte(), () => ({ position: this.readByte(), id: this.readInt() }))))
  },

  /** The cards of a hero. */
  read_2820() {
    const heroId = this.readInt()
    store(heroId, cardSet(this.readList(this.readByte(), () => ({ id: this.readInt(), position: this.readByte() }))))
  },

  /** The owned cards that a hero could carry. */
  read_2821() {
    const heroId = this.readInt()
    const cards = this.readList(this.readInt(), () => this.readInt())
    Data.useTalentArr[heroId] = cards
    eventUtils.event(EventName.UPDATE_TALENT_CAN_USED, [cards])
  },

  /** A card was put into a slot. */
  read_2800() {
    Control.removeWait()
    if (refusalTip(2800, this.readInt())) return
    const placed = [this.readInt(), this.readByte(), this.readInt()] as const
    eventUtils.event(EventName.USED_TALENT_CARD, [...placed])
    upBattleHeroTalent(...placed)
  },

  /** A card was taken off, which may cost dust. */
  read_2810() {
    Control.removeWait()
    if (refusalTip(2810, this.readInt())) return
    const taken = [this.readInt(), this.readInt()] as const
    downBattleHeroTalent(...taken)
    eventUtils.event(EventName.TAKEOFF_TALENT_CARD, [...taken])
    calcuDust(-Data.temporary.takeOffPrice, true)
  },
}
