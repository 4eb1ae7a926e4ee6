import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { gainCurrency, isConverted, worthOf } from '../../data/gains'
import { int } from '../../data/ids'
import { ItemType } from '../../data/itemTypes'
import { Words } from '../../data/LanguageUtils'
import type { DrawnThing } from '../../data/player'
import { bagSellProp, bagUseProp, bagUseResult, getBagUnlockCost, putInBag } from '../../data/proxy/bag'
import { calcuGold } from '../../data/proxy/currency'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { accepted, codeTip, type MsgRead, type ReaderGroup } from '../../net'
import { GRANTED } from '../../net/reply'
import { begunPurchases } from '../../platform/stores/begunPurchases'

const LACK_OF_GOLD = -2

/** What opens a pack of cards, of blessings, of runes. */
const OPENINGS: Record<number, () => void> = {
  1: () => Control.showOpenBoxAniPanel(),
  2: () => Control.showOpenBlessAniPanel(),
  3: () => Control.showOpenRuneAniPanel(),
}

const readDrawn = (message: MsgRead): DrawnThing => ({
  id: int(message.readString()),
  num: message.readInt(),
  c_id: message.readInt(),
  c_num: message.readInt(),
})

/** Cards are no items: whoever shows them makes them the player's. So do those who show what a thing was turned into. */
function store(thing: DrawnThing) {
  if (Data.prop[thing.id] && !isConverted(thing)) putInBag(thing.id, thing.num)
}

/** A box of hero pieces has no opening: a new hero is greeted, for one whom the player has there is something else. */
function receiveHero(thing: DrawnThing) {
  store(thing)
  if (!isConverted(thing)) return
  const { id, num } = worthOf(thing)
  Control.showGetProp('', thing.id, thing.num, { id, number: num })
  gainCurrency(id, num)
}

export const bag: ReaderGroup = {
  /** A box was opened, in the bag or elsewhere. What lies in a box of hero pieces shows itself. */
  read_2040() {
    Control.removeWait()
    const { prop, temporary } = Data
    const kind = this.readInt()
    const count = this.readInt()
    if (count < 0) {
      Control.sTips(count === LACK_OF_GOLD ? Words.TIPUTILS_COMMON_LACK_GOLD : Words.TIPUTILS_2040_OTHER)
      return
    }
    const drawn = this.readList(count, () => readDrawn(this))
    const isHeroBox = prop[temporary.openBoxID]?.type === ItemType.HERO_BOX
    drawn.forEach(isHeroBox ? receiveHero : store)
    bagUseProp(temporary.openBoxID)
    if (!isHeroBox) {
      temporary.openBoxData = drawn
      OPENINGS[kind]?.()
    }
    eventUtils.event(EventName.UPDATE_ORIGIN)
  },
  /** A video has doubled the last thing of the opening. */
  read_2044() {
    if (!accepted(this, { '-1': 'TIPUTILS_2044_1' })) return
    const { openBoxData } = Data.temporary
    const thing = { id: this.readInt(), num: this.readInt() }
    if (openBoxData.length) openBoxData[openBoxData.length - 1] = thing
    eventUtils.event(EventName.LOOKVIDEOCOMPLETE)
    store(thing)
  },
  /** All that lies in the bag; it comes unasked. */
  read_2050() {
    Data.bag = {}
    this.readList(this.readInt(), () => putInBag(this.readInt(), this.readInt()))
    Data.delayUtils.told('BAG')
    eventUtils.event(EventName.BAG_UPDATE)
    eventUtils.event(EventName.UPDATE_ORIGIN)
  },
  /** Five more places. */
  read_2051() {
    const state = this.readInt()
    codeTip(state, { '-1': 'TIPUTILS_2051_1', '-2': 'TIPUTILS_COMMON_LACK_GOLD' })
    if (state !== GRANTED) return
    calcuGold(-getBagUnlockCost(), true)
    Data.user.bag_open += 5
    eventUtils.event(EventName.BAG_OPEN_GRID)
  },
  /** An item was sold. */
  read_2073() {
    Control.removeWait()
    const sold = [this.readInt(), this.readInt()] as const
    if (sold[0] <= 0) {
      Control.sTips(Words.TIPUTILS_2073_OTHER)
      return
    }
    bagSellProp(...sold)
    eventUtils.event(EventName.BAG_SELL, [...sold])
    eventUtils.event(EventName.BAG_UPDATE)
  },
  /** An item was used; the result is its id, or a refusal, which is no item's id. */
  read_2041() {
    Control.removeWait()
    const itemId = this.readInt()
    begunPurchases.used(itemId)
    if (Data.prop[itemId]) bagUseResult(itemId)
  },
  /** Gold has opened a box; what was in it comes by itself. */
  read_2043() {
    calcuGold(-Data.user.openGold, true)
  },
}
