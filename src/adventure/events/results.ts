/*
 * Carries out a granted action on the player's side. takeResult picks the handler by the kind
 * named in the result and finds the event by its id; the handler then changes the deck, runes or
 * trainings of the run, edits the contents of the event in place and raises an event for the
 * views. Some handlers also ask the server for follow-up data.
 */
import { Data } from '../../data/Data'
import { type Id, sameId } from '../../data/ids'
import { refreshUsedRunes } from '../../data/proxy/runes'
import { ADVENTURE_MODEL } from '../../data/roomModes'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { game } from '../../framework/game'
import type { ActionResult, EventInfo } from './EventInfo'
import type { KindName } from './kinds'

/** Removes one copy from an offer, or replaces it. */
function exchange<T extends Id>(offer: T[] | undefined, former?: T, next?: T) {
  // A missing offer gives -1 and is left alone. Only the first match counts: taking 20702 from
  // [20702, 20702, 20301] leaves [20702, 20301], while exchanging it for 20701 gives [20701,
  // 20702, 20301].
  const place = offer?.findIndex(id => sameId(id, former ?? 0)) ?? -1
  if (place >= 0) offer?.splice(place, 1, ...(next ? [next] : []))
}

const gain = (card: Id = 0) => Data.adventureUtils.addTalentCard(card)
const lose = (card: Id = 0) => Data.adventureUtils.deleteTalentCard(card)

/** Takes a card or rune out of a box, or exchanges it for another one. */
function open<T extends Id>(info: EventInfo, offer: T[] | undefined, result: ActionResult, next?: T, former?: T) {
  if (!next) return
  // A former card means that only the offer is exchanged, so the deck stays as it is; without one,
  // the card moves from the offer into the deck.
  if (former) {
    exchange(offer, former, next)
    info.changeNum = result.changeNum
    eventUtils.event(EventName.ADVENTURE_REFRESH_BOX_CARD, [result])
  } else {
    gain(next)
    exchange(offer, next)
    eventUtils.event(EventName.ADVENTURE_GET_BOX_CARD, [next, result.eventID])
  }
}

function openCards(info: EventInfo, result: ActionResult) {
  open(info, info.talentCardArray, result, result.newAddTalentCardID, result.oldAddTalentCardID)
}

function buyCard(info: EventInfo, result: ActionResult) {
  gain(result.newAddTalentCardID)
  exchange(info.talentCardArray, result.newAddTalentCardID)
  info.hasBuyNum = result.hasBuyNum
  eventUtils.event(EventName.ADVENTURE_GET_MALL_CARD, [result])
}

function buyEquipment(info: EventInfo, result: ActionResult) {
  exchange(info.equipIDArray, result.newEquipID)
  // For equipment the count comes inside eventInfo, whereas cards and runes have it in the result
  // itself.
  info.hasBuyNum = result.eventInfo?.hasBuyNum
  eventUtils.event(EventName.ADVENTURE_GET_MALL_EQUIP, [result])
  game.server.send(7301, ADVENTURE_MODEL)
}

/** A blessing or pact is chosen, or one of the cards that come or go with it. */
function choose(info: EventInfo, result: ActionResult) {
  // May find nothing; the choice is then still recorded and the deck still changed, only the offer
  // is not updated.
  const offer = info.itemList?.find(({ blessOrDemonID }) => blessOrDemonID === result.blessOrDemonID)
  info.youSelectID = result.blessOrDemonID
  // One result takes away or adds a card, never both: a deletion has precedence.
  if (result.deleteTalentCardID) {
    lose(result.deleteTalentCardID)
    if (offer) offer.deleteCardNum = result.deleteCardNum
  } else if (result.newAddTalentCardID) {
    gain(result.newAddTalentCardID)
    exchange(offer?.talentCardArray, result.newAddTalentCardID)
  }
  const { ADVENTURE_BLESS_OR_DEMON_SELECT, ADVENTURE_BLESS_OR_DEMON } = EventName
  // With isSelect 1 the blessing or pact itself was chosen, with 0 one of its cards.
  eventUtils.event(result.isSelect ? ADVENTURE_BLESS_OR_DEMON_SELECT : ADVENTURE_BLESS_OR_DEMON, [result])
  game.server.send(20021)
}

/**
 * What an action does to the run and to its event, by kind. The contents of the event are up to date before listeners
 * are told, so that they only have to draw them.
 */
const results: Partial<Record<KindName, (info: EventInfo, result: ActionResult) => void>> = {
  boxLow: openCards,
  boxMid: openCards,
  boxHig(info, { eventID, newAddTalentCardID: card = 0 }) {
    gain(card)
    exchange(info.talentCardArray, card)
    eventUtils.event(EventName.ADVENTURE_GET_TL_BOX_CARD, [card, eventID])
  },
  boxLuck(info, result) {
    // An oldID means that the offer was merely exchanged, so no rune is gained yet.
    if (!result.oldID) Data.adventureUtils.addRune(result.newID)
    open(info, info.cardOrRuneArray, result, result.newID, result.oldID)
    Data.adventureUtils.updateRune()
  },

  cardShop: buyCard,
  wiseShop: buyCard,
  warriorShop(info, result) {
    exchange(info.runeArray, result.newAddRuneID)
    info.hasBuyNum = result.hasBuyNum
    // Has to come before refreshUsedRunes, which could not take the new rune into account
    // otherwise.
    Data.adventureUtils.addRune(result.newAddRuneID)
    eventUtils.event(EventName.ADVENTURE_GET_MALL_RUNE, [result])
    refreshUsedRunes()
  },
  equipment: buyEquipment,
  godEquipment: buyEquipment,

  bless: choose,
  demon: choose,
  forgetWater(info, result) {
    lose(result.deleteTalentCardID)
    info.hasDeleteCardNum = result.hasDeleteCardNum
    eventUtils.event(EventName.ADVENTURE_DISCARD, [result])
  },
  train(info, result) {
    // Merges into the existing object, so whoever holds a reference to it sees the new values, and
    // fields that the result leaves out are kept.
    Object.assign(info, result.eventInfo)
    eventUtils.event(EventName.ADVENTURE_TRAIN, [result])
    // Added after the announcement, so listeners still find the earlier trainings in trainArr.
    if (result.newAddBuffID) Data.adventureUtils.trainArr.push(result.newAddBuffID)
  },
  trade(info, result) {
    lose(result.oldAddTalentCardID)
    gain(result.newAddTalentCardID)
    info.surplusExchangeNum = result.surplusExchangeNum
    eventUtils.event(EventName.ADVENTURE_EXCHANGE_CARD, [result])
  },

  toNextChapter: () => game.server.send(20019),
}

export function takeResult(result: ActionResult) {
  const { adventureUtils } = Data
  const kind = adventureUtils.eventTypeToName(result.eventType)
  const event = adventureUtils.eventArr.find(event => event?.id === result.eventID)
  // If the event is no longer on the board, the handler edits a throwaway object, and the changes
  // to the run still take place.
  if (kind) results[kind]?.(event?.info ?? {}, result)
}
