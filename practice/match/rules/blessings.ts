import { advOutCard, crAdvBuffUtils, crAdvEffectBuriedPoint } from '../../../src/rules/cards'
import { type Match, opponentOf, type Side, sidesOf, standing } from '../Match'
import { carryOut } from './operations'

/** Stands for the played card where effects come from none. */
const NO_CARD = { cardId: 0, killed: false }

/** The blessings and pacts of an adventure take effect when its fight begins. */
export function applyBlessings(match: Match, side: Side, ids: readonly number[]) {
  for (const buffID of ids) {
    const operations = advOutCard({ ivo: side.record, evo: opponentOf(match, side).record, buffID, willAddBuffs: [] })
    carryOut(match, Object.values(operations ?? {}), NO_CARD)
  }
}

const seats = (match: Match) => {
  const [cardPlayer1, cardPlayer2] = sidesOf(match).map(side => ({
    vo: side.record,
    tower: { getTowerNumber: () => standing(side) },
  }))
  return { cardPlayer1, cardPlayer2, lastFightRecord: match.lastFight }
}

/** Lets blessings and pacts act at the start of a round; gives the refills that they add to it. */
export function blessRound(match: Match, { record }: Side) {
  const { round } = match
  const room = seats(match)
  crAdvBuffUtils.removeCanClearBuff(record)
  const reset = record.advEachRoundResetBuffA
  record.advBuffArray = record.advBuffArray.filter(({ uuid }) => !reset.some(buff => buff.uuid === uuid)).concat(reset)
  crAdvEffectBuriedPoint.bp_round1StartEnergyChange(round, record)
  crAdvEffectBuriedPoint.bp_eachRoundStartEnergyChange(record, room)
  return (
    crAdvEffectBuriedPoint.bp_winOrLoseAddCardNum(record, room) +
    crAdvEffectBuriedPoint.bp_rangeRoundExecEffectBuff(round, record, true)
  )
}

/** Lets blessings and pacts act when both players have played. */
export function blessRoundEnd({ own, other }: Match) {
  crAdvEffectBuriedPoint.bp_eachRoundEndEnergyChange(own.record, other.record)
}

/** Removes the blessings and pacts that are lost with a tower of their side. */
export function dropBlessings(match: Match, before: ReadonlyMap<Side, number>) {
  for (const side of sidesOf(match)) {
    side.record.towerNumber_prev = before.get(side) ?? 0
    side.record.towerNumber_after = standing(side)
  }
  const { own, other } = match
  for (const { cardPlayerVO, buff } of crAdvEffectBuriedPoint.bp_towerDestoryRemoveAdvBuff(own.record, other.record)) {
    cardPlayerVO.advBuffArray = cardPlayerVO.advBuffArray.filter(({ uuid }) => uuid !== buff.uuid)
  }
}
