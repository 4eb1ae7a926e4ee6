import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import type { WordKey } from '../../data/LanguageUtils'
import { equipmentList } from '../../data/proxy/equipment'
import { refreshUsedRunes } from '../../data/proxy/runes'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { game } from '../../framework/game'
import { sound } from '../../framework/sound'
import { codeTip, isOtherRoom, type MsgRead, type ReaderGroup } from '../../net'
import { GRANTED } from '../../net/reply'
import { letGo } from '../letGo'
import type { SupplyOffer } from '../MatchState'
import { isBase } from './choosePurchase'
import { QuickBuyUtils } from './QuickBuyUtils'
import { SupplyTypes } from './SupplyTypes'

const BOUGHT = 1
/** Answer when equipment can't be chosen any more. */
const TOO_LATE = -1

const BUY_TIPS: Record<number, WordKey> = {
  [-4]: 'TIPUTILS_COMMON_LACK_YB',
  [-5]: 'TIPUTILS_CZSB',
  [-6]: 'TIPUTILS_CZSB',
  [-7]: 'TIPUTILS_CFCZ',
  [-8]: 'TIPUTILS_EQUIPFULL',
  [-9]: 'TIPUTILS_4309_9',
  [-10]: 'TIPUTILS_4309_10',
  [-11]: 'TIPUTILS_4309_11',
  [-12]: 'TIPUTILS_4309_12',
  [-13]: 'TIPUTILS_4309_13',
}
const REFRESH_TIPS: Record<number, WordKey> = { [-2]: 'TIPUTILS_TEXT_CANNOTUSE', [-3]: 'TIPUTILS_COMMON_LACK_WNQ' }

const readOffers = (message: MsgRead): SupplyOffer[] =>
  message.readList(message.readByte(), () => ({
    id: message.readString(),
    type: message.readString(),
    price: message.readInt(),
  }))

/** Puts new offers into the shop. What the player is about to buy is known by its place, where something else lies now. */
export function restock(offers: SupplyOffer[]) {
  if (Data.temporary.supplyDragView) letGo()
  Control.removeSupplyExchangeMenu()
  Control.removeSupplySelectRuneMenu()
  Data.room.supplylist = offers
}

function pay(offer: SupplyOffer) {
  offer.status = BOUGHT
  sound.playSound('usecard')
  Data.room.supplyMoney -= offer.price
}

/** One hero gives all its experience to another. */
function moveExperience(giver: number, taker: number) {
  const { buffData, room } = Data
  const own = room.selfHeroExpArr
  const moved = own[giver] ?? 0
  const sum = (own[taker] ?? 0) + moved
  for (const [hero, exp] of [
    [giver, 0],
    [taker, sum],
  ]) {
    buffData.saveExp(hero, exp)
    own[hero] = exp
  }
  if (moved > 0) eventUtils.event(EventName.GROW_EXP_HANDLER, [taker, moved, giver])
}

/** Notes where a bought item goes on its hero: to the last ingredient, which it completes, or else to a free place. */
function noteWear({ type }: SupplyOffer, hid: number) {
  if (type !== SupplyTypes.EQUIP && type !== SupplyTypes.FETTER) return
  const { room, user } = Data
  const worn = equipmentList(hid, user.uid)
  const last = type === SupplyTypes.EQUIP ? worn.findLastIndex(isBase) : -1
  room.supplyWear = { hid, index: last < 0 ? worn.length : last }
}

/** Whether a choice of equipment was accepted. */
function isChoosing(message: MsgRead): boolean {
  const code = message.readInt()
  if (code === TOO_LATE) Control.removeFightEquipChoose()
  return code === GRANTED
}

/** Messages of the match's shop. */
export const supplies: ReaderGroup = {
  /** A new offer. */
  read_4308() {
    if (isOtherRoom(this)) return
    const { room } = Data
    restock(readOffers(this))
    room.supplyMoney = this.readInt()
    room.supplyRefreshTime = this.readInt()
    eventUtils.event(EventName.SHOW_SUPPLY_ICON)
    eventUtils.event(EventName.UPDATE_SUPPLY_INFO)
  },

  /** Something is bought: into the bag, or for a hero. Of two heroes, the first gives its experience to the second. */
  read_4309() {
    if (isOtherRoom(this)) return
    Control.removeWait()
    const code = this.readInt()
    if (code === GRANTED) {
      const { room, guide } = Data
      const offer = room.supplylist[this.readByte()]
      const hero = this.readInt()
      const other = this.readInt()
      if (offer) pay(offer)
      if (hero && other) moveExperience(hero, other)
      if (offer) noteWear(offer, hero)
      refreshUsedRunes()
      guide.next('supplyWearEquipOrRune')
      Control.removeSupplyExchangeMenu()
      Control.removeSupplySelectRuneMenu()
      eventUtils.event(EventName.FIGHT_SUPPLY_CHOICE_EQUIP_COMPLETE)
      game.server.send(7301, room.model)
      QuickBuyUtils.hold()
    } else {
      QuickBuyUtils.stop()
      codeTip(code, BUY_TIPS)
    }
    Data.temporary.useSupplyDoSomething = false
    eventUtils.event(EventName.UPDATE_SUPPLY_INFO)
  },

  /** The offer was drawn again, for universal tickets. */
  read_4313() {
    if (isOtherRoom(this)) return
    Control.removeWait()
    const code = this.readInt()
    if (code !== GRANTED) return codeTip(code, REFRESH_TIPS)
    Data.room.supplyRefreshTime--
    restock(readOffers(this))
    eventUtils.event(EventName.UPDATE_SUPPLY_INFO)
    game.server.send(10001)
  },

  // A part of the round in which equipment was chosen; no screen shows it

  read_4310() {
    const { room, temporary } = Data
    room.operationTime = 0
    temporary.fightScene?.startFightHideSomething()
    room.equipChooseEnd = 0
    Control.showFightEquipChoose()
  },
  read_4312() {
    Control.removeWait()
    if (!isChoosing(this)) return
    Data.room.equipChooseEnd = 1
    eventUtils.event(EventName.FIGHT_EQUIP_DECIDE_CHOOSE, [this.readString()])
    game.server.send(7301, Data.room.model)
  },
  read_4314() {
    if (isOtherRoom(this) || !isChoosing(this)) return
    eventUtils.event(EventName.FIGHT_EQUIP_CHOOSE, [this.readInt(), this.readString()])
  },
}
