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

/** Panels that open a pack of cards, blessings or runes, by the kind of the pack. */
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

/** Puts an item into the bag. Cards and things converted into a currency are credited where they are shown. */
function store(thing: DrawnThing) {
  if (Data.prop[thing.id] && !isConverted(thing)) putInBag(thing.id, thing.num)
}

/** Hero pieces have no opening animation: a new hero is greeted, and one whom the player has becomes a currency. */
function receiveHero(thing: DrawnThing) {
  store(thing)
  if (!isConverted(thing)) return
  const { id, num } = worthOf(thing)
  Control.showGetProp('', thing.id, thing.num, { id, number: num })
  gainCurrency(id, num)
}

export const bag: ReaderGroup = {
  /** A box was opened, in the bag or elsewhere. */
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
  /** The whole contents of the bag, sent unasked. */
  read_2050() {
    Data.bag = {}
    this.readList(this.readInt(), () => putInBag(this.readInt(), this.readInt()))
    Data.delayUtils.told('BAG')
    eventUtils.event(EventName.BAG_UPDATE)
    eventUtils.event(EventName.UPDATE_ORIGIN)
  },
  /** Five more places of the bag were unlocked. */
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
    eventUtils.event(EventName.SYNC_RES)
  },
  /** An item was used. The answer is its id, or the code of a refusal, which is never an item's id. */
  read_2041() {
    Control.removeWait()
    const itemId = this.readInt()
    begunPurchases.used(itemId)
    if (Data.prop[itemId]) bagUseResult(itemId)
  },
  /** A box was opened for gold. Its contents come in a message of their own. */
  read_2043() {
    calcuGold(-Data.user.openGold, true)
  },
}
