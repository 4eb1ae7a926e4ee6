import {
  type CardRow,
  crAIEnergyNoEnoughTurnToDiscard,
  crCalOutCardCost,
  crCalOutCardEffect,
  crCardBuffUtils,
  crCardEffectBuriedPoint,
  enumx,
} from '../../../src/rules/cards'
import { listOf } from '../../amounts'
import { type Match, Mode, opponentOf, Phase, type Side } from '../Match'

import { isSearching, offerChoices } from './choices'
import { carryOut, type PlayedCard } from './operations'
import { countPiles, leaveHand, refill } from './piles'
import { cardTable } from './tables'

const { playCard } = enumx.outCardType
const buffs = enumx.cardRoomCardBuffType

const Keyword = { experience: '1', energy: '2' } as const

const keywordsOf = (row: CardRow) => listOf(String(row.cardKeyWord))

/** What the card rules need to know about a card that is played or discarded. */
export const optionsOf = (match: Match, side: Side, cardData: CardRow, outType: number) => ({
  ivo: side.record,
  evo: opponentOf(match, side).record,
  cardData,
  outType,
  roundNumber: match.round,
  lastFightRecord: match.lastFight,
  willAddBuffs: [],
  isAdvRoomModel: match.mode === Mode.adventure,
})

/** Plays or discards a hand card; gives the code of the answer. */
export function useCard(match: Match, side: Side, type: number, cardId: number): number {
  const { record } = side
  if (match.phase === Phase.choice && !side.chosen) return -7
  if (match.phase !== Phase.play || side.finished) return -3
  const row = cardTable.get(cardId)
  if (!row || !record.handCardArray.some(({ cardID }) => cardID === cardId)) return -1
  const options = optionsOf(match, side, row, type)
  const { code } = crAIEnergyNoEnoughTurnToDiscard(options, crCalOutCardCost(options))
  if (code !== 1) return code

  takeEffect(match, side, row, type)
  match.used.push({ cardId, uid: side.uid, type, round: match.round })
  return 1
}

function takeEffect(match: Match, side: Side, row: CardRow, type: number) {
  const card: PlayedCard = { cardId: row.cardID, killed: false }
  const { calBfs } = crCalOutCardEffect(optionsOf(match, side, row, type))
  leaveHand(side, row.cardID)
  carryOut(match, Object.values(calBfs), card)
  if (type === playCard) remember(side, row)
  side.record.lastCard = { cardID: row.cardID, outType: type }
  putAway(side, card, type)
  crCardEffectBuriedPoint.bp_nextBuffToThisBuff(side.record)
  refill(side)
  offerChoices(side)
  countPiles(side)
}

/** Puts a used card where it belongs: mostly on the discard pile. */
function putAway(side: Side, { cardId, killed }: PlayedCard, type: number) {
  const { record, removed, drawPile, discardPile } = side
  const has = (buff: number) => type === playCard && !!crCardBuffUtils.getFirstBuffByType(record, buff)
  if (killed) removed.push(cardId)
  else if (has(buffs.thisCardToTakeTop)) drawPile.push(cardId)
  else if (has(buffs.curRound_afterOutCardReturnToTake)) drawPile.unshift(cardId)
  else if (isSearching(side)) side.searching = cardId
  else discardPile.push(cardId)
  if (type === playCard) crCardBuffUtils.removeBuffByType(record, buffs.thisCardToTakeTop)
}

const count = (counts: Record<string, number>, key: string | number) => {
  counts[key] = (counts[key] ?? 0) + 1
}

/** Notes what was played, since later cards ask for it. */
function remember({ record, tally }: Side, row: CardRow) {
  const keywords = keywordsOf(row)
  record.prev_card_cardKeyWord = row.cardKeyWord
  record.prev_card_all_cardKeyWord.push(...keywords)
  record.curRoundOutCardNum++
  count(record.hashAllRound_outCardNum, row.cardID)
  count(record.hashKeyNum_curRound_playCard, row.cardKeyWord)
  if (keywords.includes(Keyword.experience)) {
    count(record.hashEffectCodeNum_expCard_curRound_playCard, row.baseEffect)
    tally.experienceCards++
  }
  if (keywords.includes(Keyword.energy)) tally.energyCards++
}

/** Carries out the effects of a card that isn't in the hand, such as a blessing from the bag. */
export function bless(match: Match, side: Side, row: CardRow) {
  // what waits for the next card isn't meant for a blessing
  const ivo = { ...side.record, haveBuffCardArray: [] }
  const { calBfs } = crCalOutCardEffect({ ...optionsOf(match, side, row, playCard), ivo })
  carryOut(match, Object.values(calBfs), { cardId: row.cardID, killed: false })
  refill(side)
  offerChoices(side)
  countPiles(side)
}
