/*
 * Carries out a player's choice on an event of the board. The kind of the event selects a handler,
 * which gives back either a negative refusal code or the fields of the answer, and changes the run
 * and the event's info in place. Those changes also decide the end: when an offer is used up, the
 * event is finished and the next one may take its place. Handlers that sell something check the
 * offer before they take payment.
 */
import type { ActionResult } from '../../src/adventure/events/EventInfo'
import { type KindName, kindNumber } from '../../src/adventure/events/kinds'
import { priceAt } from '../../src/adventure/rules/prices'
import { listOf } from '../amounts'
import type { Host } from '../host'
import { putInBag } from '../match/rules/gear'
import { equipment } from '../match/rules/tables'
import type { Replies } from '../messages'
import { draw } from '../random'
import { chapterStart, finish, passGate, runesFor, startChapter } from './events'
import { openFight } from './fights'
import { gainCardOrRune, gainRune, spend, takeOut } from './holdings'
import type { Run, RunEvent } from './state'
import { cardsOf, prices, trainings } from './tables'

/** What the player does with an event, as his request says it in JSON. */
export interface Choice {
  /** Id of a card, or in a luck box of a card or rune. */
  talentCardID?: number
  /** 1 when the player asks for another offer. */
  isChange?: number
  runeID?: number | string
  equipID?: number
  trainID?: number
  blessOrDemonID?: number
  /** For a card that comes with a blessing: 1 removes it from the run, 2 adds it. */
  actionType?: number
}

/** Number of cards below which a run can lose no more. */
const FEWEST_CARDS = 3

const Refusal = {
  noCard: -10,
  noRerolls: -11,
  noBlessing: -12,
  noRemovals: -13,
  noTraining: -14,
  noTrades: -15,
  noSilver: -16,
  chosenAlready: -17,
  noEquipment: -19,
  fewCards: -20,
} as const

/**
 * The info is the event's own object, not a copy, so what a handler changes there is what the
 * event holds at the next request.
 */
interface Context {
  host: Host
  run: Run
  event: RunEvent
  info: RunEvent['info']
}

/** Gives the code of a refusal, or the fields of the answer that don't name the event. */
type Action = (context: Context, choice: Choice) => number | Partial<ActionResult>

/** Replaces a random thing on offer by another. */
function reroll({ host, info }: Context, offer: (number | string)[], others: readonly number[]) {
  if (!info.changeNum) return
  const [former] = draw(offer, 1, host.random)
  // Leaves out everything on offer, the former thing included, so a reroll brings neither the same
  // thing back nor a duplicate.
  const fresh = others.filter(id => !offer.includes(id))
  const [next] = draw(fresh, 1, host.random)
  offer[offer.indexOf(former)] = next
  info.changeNum--
  return { former: Number(former), next, changeNum: info.changeNum }
}

/** A box from which the player takes one card. */
const openBox: Action = (context, { isChange, talentCardID: card = 0 }) => {
  const { run, info } = context
  const offer = info.talentCardArray ?? []
  if (isChange) {
    const change = reroll(context, offer, cardsOf(run.lineup))
    if (!change) return Refusal.noRerolls
    const { former, next, changeNum } = change
    return { newAddTalentCardID: next, oldAddTalentCardID: former, changeNum }
  }
  if (!offer.includes(card)) return Refusal.noCard
  // Emptied in place so that the event's info shows it: with three cards on offer, taking one
  // gives up the other two, and the empty list ends the event.
  offer.length = 0
  run.cards.push(card)
  return { newAddTalentCardID: card }
}

const openLuckBox: Action = (context, { isChange, talentCardID: id = 0 }) => {
  const { run, info } = context
  const offer = info.cardOrRuneArray ?? []
  if (isChange) {
    // Rune ids are strings in the run's tables but numbers in this offer, so they are converted
    // before they are compared.
    const change = reroll(context, offer, [...cardsOf(run.lineup), ...runesFor(run).map(Number)])
    if (!change) return Refusal.noRerolls
    const { former, next, changeNum } = change
    return { newID: next, oldID: former, changeNum }
  }
  // The gain is tried only for an id on offer, and if it fails the offer stays for another choice.
  if (!offer.includes(id) || !gainCardOrRune(run, id)) return Refusal.noCard
  offer.length = 0
  return { newID: id }
}

const buyCard: Action = ({ host, run, info }, { talentCardID: card = 0 }) => {
  const { talentCardArray: offer = [], hasBuyNum = 0 } = info
  if (!offer.includes(card)) return Refusal.noCard
  // Comes after the check of the offer because it takes the silver at once. The price follows the
  // number bought at this event so far, 0 for the first.
  if (!spend(host, run, priceAt(prices.card, hasBuyNum))) return Refusal.noSilver
  takeOut(offer, card)
  run.cards.push(card)
  info.hasBuyNum = hasBuyNum + 1
  return { hasBuyNum: info.hasBuyNum, newAddTalentCardID: card }
}

const buyRune: Action = ({ host, run, info }, { runeID = '' }) => {
  // The offer holds strings while a request may bring a number, and includes() doesn't convert.
  const rune = String(runeID)
  const { runeArray: offer = [], hasBuyNum = 0 } = info
  const price = priceAt(prices.rune, hasBuyNum)
  if (!offer.includes(rune)) return Refusal.noCard
  if (run.silver < price) return Refusal.noSilver
  // Can still fail after the price check, so the silver is spent only afterwards; a rune that
  // can't be gained costs nothing.
  if (!gainRune(run, rune)) return Refusal.chosenAlready
  spend(host, run, price)
  takeOut(offer, rune)
  info.hasBuyNum = hasBuyNum + 1
  return { hasBuyNum: info.hasBuyNum, newAddRuneID: rune }
}

const buyEquipment: Action = ({ host, run, info }, { equipID = 0 }) => {
  const { equipIDArray: offer = [], hasBuyNum = 0 } = info
  const price = equipment.get(equipID)?.price ?? 0
  if (!offer.includes(equipID)) return Refusal.noEquipment
  if (run.silver < price) return Refusal.noSilver
  // Payment waits for this too: a piece that doesn't go into the bag must not cost silver.
  if (!putInBag(run.gear, equipID)) return Refusal.noEquipment
  spend(host, run, price)
  takeOut(offer, equipID)
  info.hasBuyNum = hasBuyNum + 1
  return { newEquipID: equipID, eventInfo: { hasBuyNum: info.hasBuyNum } }
}

/** Takes a blessing or pact, or one of the cards that it lets the player remove or add. */
const choose: Action = ({ run, event, info }, { blessOrDemonID = 0, actionType, talentCardID: card = 0 }) => {
  const offer = info.itemList?.find(item => item.blessOrDemonID === blessOrDemonID)
  if (!offer) return Refusal.noBlessing
  // One choice per event: once one is taken the others are refused, while requests for the same
  // one go on to its cards.
  if (info.youSelectID && info.youSelectID !== blessOrDemonID) return Refusal.chosenAlready
  const { deleteCardNum = 0, talentCardArray = [] } = offer
  // Cards can be removed or added only after the blessing or pact itself was taken by a request
  // without actionType.
  if (actionType && !info.youSelectID) return Refusal.noBlessing
  if (actionType === 1) {
    if (!deleteCardNum) return Refusal.noRemovals
    if (run.cards.length <= FEWEST_CARDS) return Refusal.fewCards
    if (!takeOut(run.cards, card)) return Refusal.noCard
    offer.deleteCardNum = deleteCardNum - 1
    return { blessOrDemonID, isSelect: 0, deleteCardNum: offer.deleteCardNum, deleteTalentCardID: card }
  }
  if (actionType === 2) {
    if (!takeOut(talentCardArray, card)) return Refusal.noCard
    run.cards.push(card)
    return { blessOrDemonID, isSelect: 0, newAddTalentCardID: card }
  }
  // Without this condition a repeated selection would add the same id to the run twice.
  if (!info.youSelectID) (event.kind === 'bless' ? run.blessings : run.pacts).push(blessOrDemonID)
  info.youSelectID = blessOrDemonID
  // Tells 1 while cards remain to be removed or added, and the event then stays on the board. With
  // one removal and no cards to add, selecting gives 1 and the removal that follows ends the
  // event.
  return { blessOrDemonID, isSelect: Number(deleteCardNum > 0 || talentCardArray.length > 0) }
}

const forget: Action = ({ host, run, info }, { talentCardID: card = 0 }) => {
  const { hasDeleteCardNum = 0 } = info
  if (!run.cards.includes(card)) return Refusal.noCard
  // Checked before paying. With four cards one removal is possible; with the three left the next
  // is refused.
  if (run.cards.length <= FEWEST_CARDS) return Refusal.fewCards
  if (!spend(host, run, priceAt(prices.removal, hasDeleteCardNum))) return Refusal.noSilver
  takeOut(run.cards, card)
  info.hasDeleteCardNum = hasDeleteCardNum + 1
  return { hasDeleteCardNum: info.hasDeleteCardNum, deleteTalentCardID: card }
}

/** The first training of an event is free, the others cost more and more. */
const train: Action = ({ host, run, info }, { trainID = 0 }) => {
  const offer = info.train?.find(entry => entry.trainID === trainID)
  if (!offer) return Refusal.noTraining
  const costs = listOf(trainings.get(trainID)?.trainCost)
  if (!spend(host, run, priceAt(costs, offer.hasTrainNum))) return Refusal.noSilver
  run.trainings.push(trainID)
  info.freeTrainNum = 0
  // Raises the count of every training on offer, not just the chosen one, so the next price step
  // applies whichever is picked next.
  for (const entry of info.train ?? []) entry.hasTrainNum++
  return { eventInfo: { freeTrainNum: info.freeTrainNum, train: info.train }, newAddBuffID: trainID }
}

const trade: Action = ({ host, run, info }, { talentCardID: card = 0 }) => {
  if (!info.surplusExchangeNum) return Refusal.noTrades
  if (!takeOut(run.cards, card)) return Refusal.noCard
  // The card handed in can't come back, but the new one may equal another that the run already
  // has.
  const [next] = draw(
    cardsOf(run.lineup).filter(id => id !== card),
    1,
    host.random,
  )
  run.cards.push(next)
  info.surplusExchangeNum--
  return { surplusExchangeNum: info.surplusExchangeNum, newAddTalentCardID: next, oldAddTalentCardID: card }
}

const fight: Action = ({ host, run, event }) => {
  // Only opens the fight. An opponent's info has no list or count that could run out, so the event
  // isn't finished here.
  openFight(host, run, event)
  return {}
}

const actions: Partial<Record<KindName, Action>> = {
  bossNormal: fight,
  bossFinal: fight,
  enemyNormal: fight,
  boxLow: openBox,
  boxMid: openBox,
  boxHig({ run, info }, { talentCardID: card = 0 }) {
    // Takes a single card and leaves the rest, unlike the lower boxes, so the cards can be taken
    // one by one until none is left.
    if (!takeOut(info.talentCardArray ?? [], card)) return Refusal.noCard
    run.cards.push(card)
    return { newAddTalentCardID: card }
  },
  boxLuck: openLuckBox,
  cardShop: buyCard,
  wiseShop: buyCard,
  warriorShop: buyRune,
  equipment: buyEquipment,
  godEquipment: buyEquipment,
  bless: choose,
  demon: choose,
  forgetWater: forget,
  train,
  trade,
  gate({ host, run, event }) {
    // Takes the gate off the board itself, so the event needs no finishing afterwards.
    passGate(host, run, event)
    return {}
  },
  toNextChapter({ host, run }) {
    // Must come before the push, which describes the board that this call fills.
    startChapter(host, run, run.chapter + 1)
    host.push(20010, chapterStart(run))
    return {}
  },
}

/** Whether everything that an event offers was taken. Events without a limit stay until the player leaves them. */
function isOver({ info }: RunEvent) {
  const { talentCardArray, cardOrRuneArray, runeArray, equipIDArray, youSelectID, itemList, surplusExchangeNum } = info
  // A missing list means that this kind has no such offer; an empty one means that all of it was
  // taken.
  const offers = [talentCardArray, cardOrRuneArray, runeArray, equipIDArray].filter(offer => offer !== undefined)
  const chosen = itemList?.find(({ blessOrDemonID }) => blessOrDemonID === youSelectID)
  const isTaken = chosen && !chosen.deleteCardNum && !chosen.talentCardArray?.length
  // Compared with 0 exactly, since the count is undefined in kinds without trades and must not end
  // them.
  return offers.some(offer => !offer.length) || isTaken || surplusExchangeNum === 0
}

/** Carries out what the player does with an event. */
export function act(host: Host, run: Run, event: RunEvent, choice: Choice): Replies[20008] {
  const result = actions[event.kind]?.({ host, run, event, info: event.info }, choice) ?? {}
  if (typeof result === 'number') return { code: result }
  if (isOver(event)) finish(host, run, event)
  return { code: 1, result: { eventID: event.id, eventType: kindNumber(event.kind), ...result } }
}
