import {
  type AdvBuff,
  type CardBuff,
  type CardPlayerVO,
  type Cell,
  crCardBuffUtils,
  crGetHeroLvByExp,
  type EffectOperation,
  enumx,
  limitEnergy,
} from '../../../src/rules/cards'
import { draw } from '../../random'
import { type Match, type Side, sideOf } from '../Match'
import { giveUp, move, reshuffle } from './piles'
import { bondTiers, cardTable } from './tables'

const fn = enumx.cardEffectFunType
/** Type of the cards that cost energy; the others give some. */
const TYPE_COSTS = 2

/** The card whose effects are carried out; it is neither in the hand nor in a pile yet. */
export interface PlayedCard {
  cardId: number
  /** Whether it leaves the match. */
  killed: boolean
}

type Carrier = (side: Side, value: number, card: PlayedCard) => void
type BuffCarrier = (side: Side, buff: CardBuff) => void

function changeEnergy(record: CardPlayerVO, change: number) {
  record.cur_energy += change
  if (change > 0) record.energy_add += change
  else record.energy_reduce -= change
}

/** Experience for one hero of the lineup; every level that it brings is noted. */
function gainExperience({ record, tally }: Side, heroId: number, experience: number) {
  const held = record.expArray[heroId]
  if (held === undefined) return
  record.expArray[heroId] = held + experience
  const levels = crGetHeroLvByExp(heroId, held + experience) - crGetHeroLvByExp(heroId, held)
  for (let level = 0; level < levels; level++) record.hashCurRoundUplvHeroIDArray.push(heroId)
  tally.levelUps += Math.max(0, levels)
}

/** The heroes with the most and the least experience exchange theirs. */
function exchangeExperience({ record, news }: Side) {
  const { expArray } = record
  const heroes = Object.keys(expArray).sort((one, two) => expArray[one] - expArray[two])
  const [lowest, highest] = [heroes[0], heroes[heroes.length - 1]]
  ;[expArray[lowest], expArray[highest]] = [expArray[highest], expArray[lowest]]
  news.swapped.push([Number(lowest), Number(highest)])
}

const keep: BuffCarrier = ({ record }, buff) => record.haveBuffCardArray.push(buff)

function grantRefills({ record }: Side, count: number) {
  record.addCardNum += count
  record.curRoundIncAddCardNumSum += count
}

const changeLimit: BuffCarrier = (side, buff) => {
  const { record } = side
  record.curRoundUseMaxAddCardNum = Math.max(0, record.curRoundUseMaxAddCardNum + buff.value)
  keep(side, buff)
}

/** Energy cards cost nothing, whatever their row says. */
const costsEnergy = (cardId: number) => {
  const row = cardTable.get(cardId)
  return row?.typeEn === TYPE_COSTS && row.enPoint > 0
}

const handCards = ({ record }: Side) => record.handCardArray.map(({ cardID }) => cardID)

/** What the operations with an amount do. */
const carriers: Record<number, Carrier> = {
  [fn.energyAdd]: ({ record }, amount) => changeEnergy(record, amount),
  [fn.energyReduce]: ({ record }, amount) => changeEnergy(record, -amount),
  [fn.energyChange]: ({ record }, amount) => changeEnergy(record, amount),
  [fn.exchangeTwoHeroExp]: exchangeExperience,

  // Cards between the hand and the piles
  [fn.giveupFirstHandCard]: side => giveUp(side, handCards(side).slice(0, 1)),
  [fn.giveupAllHandCard]: side => giveUp(side, handCards(side)),
  [fn.killThisHandCard](side, cardId, card) {
    if (cardId === card.cardId) card.killed = true
    else move(side.discardPile, side.removed, [cardId])
  },
  [fn.deleteTakeToThrow](side, count) {
    const cards = side.drawPile.splice(-count, count)
    side.discardPile.push(...cards)
    side.news.toDiscard += cards.length
  },
  [fn.throwRandomXNumToTake](side, count) {
    const cards = draw(side.discardPile, count, side.random)
    move(side.discardPile, side.drawPile, cards)
    side.news.toDraw += cards.length
  },
  [fn.exchangeTakeThrow](side) {
    ;[side.drawPile, side.discardPile] = [side.discardPile, side.drawPile]
  },
  [fn.washCard]: reshuffle,

  // Choices that the player has to make; for the hand it is always one card
  [fn.fromTakeSelectXCardToThrow]({ record, drawPile }, count) {
    record.status_fromTakeSelectXCardToThrow = Math.min(count, drawPile.length)
  },
  [fn.fromThrowSelectXCardToTake]({ record, discardPile, news }, count) {
    record.status_fromThrowSelectXCardToTake = Math.min(count, discardPile.length)
    news.nothingDiscarded = !discardPile.length
  },
  [fn.fromThrowSelectXCardToHand]({ record, discardPile, news }) {
    record.status_fromThrowSelectXCardToHand = Math.min(1, discardPile.length)
    news.nothingDiscarded = !discardPile.length
  },
  [fn.fromTakeSelectXCardToHand]({ record, drawPile }) {
    record.status_fromTakeSelectXCardToHand = Math.min(1, drawPile.length)
  },
  [fn.selectXTakeCard_selectACard]({ record, news }, count) {
    record.status_selectXTakeCard_selectACard = 1
    news.toOffer = count
  },
}

/** What blessings and pacts do. */
const advCarriers: Record<number, (side: Side, buff: AdvBuff) => void> = {
  [fn.advBuffAdd]: ({ record }, buff) => record.advBuffArray.push(buff),
  [fn.advBuffAddNoMerge]: ({ record }, buff) => record.advBuffArray.push(buff),
  /** It comes back at the start of each round. */
  [fn.advBuffEachRoundResetAdd]({ record }, buff) {
    record.advEachRoundResetBuffA.push(buff)
    record.advBuffArray.push(buff)
  },
  [fn.advBuffRemove]({ record }, { uuid }) {
    const place = record.advBuffArray.findIndex(buff => buff.uuid === uuid)
    if (place >= 0) record.advBuffArray.splice(place, 1)
  },
}

/** Makes a side's heroes count more, or less, for a bond; 100 means all bonds. */
function changeBonds({ record }: Side, bond: number, change: number) {
  const counts = record.hashRaceOrDutyNumExtra_advBlessDemon
  const bonds = bond === 100 ? new Set(bondTiers.map(({ needClass }) => needClass)) : [bond]
  for (const id of bonds) counts[id] = (counts[id] ?? 0) + change
}

/** What the operations with a card buff do. */
const buffCarriers: Record<number, BuffCarrier> = {
  [fn.cardBuffAdd]: keep,
  [fn.cardBuffRemove]: ({ record }, buff) => crCardBuffUtils.removeBuff(record, buff),
  [fn.addCardNumAdd](side, buff) {
    grantRefills(side, buff.value)
    keep(side, buff)
  },
  [fn.extraAddCardNumAdd](side, buff) {
    grantRefills(side, buff.value_limit ?? 0)
    keep(side, buff)
  },
  [fn.fromTakeRandomACardAndEnergyCostChange](side, buff) {
    const [onlyCardID] = draw(side.drawPile.filter(costsEnergy), 1, side.random)
    if (onlyCardID) keep(side, { ...buff, onlyCardID })
  },
  [fn.changeUseMaxAddCardNum_cr]: changeLimit,
  [fn.changeUseMaxAddCardNum_ar]: changeLimit,
}

/** Carries out what the card rules have worked out, each operation on the side that it names. */
export function carryOut(match: Match, operations: Iterable<EffectOperation>, card: PlayedCard) {
  for (const { fn: code, t, p } of operations) {
    const side = sideOf(match, t.uid)
    if (!side) continue
    const [first, second] = p
    if (code === fn.expAdd) gainExperience(side, Number(first), Number(second))
    else if (code === fn.randomGiveupOtherHandCard) giveUp(side, draw(handCards(side), Number(second), side.random))
    else if (code === fn.addRaceOrDutyNum) changeBonds(side, Number(first), Number(second))
    else if (advCarriers[code]) advCarriers[code](side, first as AdvBuff)
    else if (carriers[code]) carriers[code](side, Number(first as Cell), card)
    else if (buffCarriers[code]) buffCarriers[code](side, first as CardBuff)
    else throw new Error(`nothing carries out operation ${code}`)
  }
  limitEnergy(match.own.record)
  limitEnergy(match.other.record)
}
