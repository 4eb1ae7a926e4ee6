import { advBuffs, crCardBuffUtils, sum } from '../buffLists'
import { sameId } from '../cells'
import { enumx } from '../enumx'
import type { AdvBuff, CardPlayerVO, LastFightRecord } from '../records'
import { clamp, limitEnergy, limitIncAddCardNum } from '../utils'
import { attributeBuff } from './effects'

interface Seat {
  vo: CardPlayerVO
  tower: { getTowerNumber(): number } // towers standing now
}

/** What the hooks see of the card room. */
interface RoomView {
  cardPlayer1: Seat
  cardPlayer2: Seat
  lastFightRecord?: LastFightRecord | null
}

/** An adventure buff to be removed, and the player who loses it. */
interface RemovalEntry {
  cardPlayerVO: CardPlayerVO
  buff: AdvBuff
}

const type = enumx.cardRoomAdvBuffType

const LOWEST_ADD_CARD_CHANGE = -100
const EVERY_HERO = 100

function changeEnergy(record: CardPlayerVO, change: number) {
  record.cur_energy += change
  limitEnergy(record)
}

/** Whether a buff for a range of rounds acts in the given round. */
function actsInRound({ roundLgte, roundNumber = 0 }: AdvBuff, round: number) {
  if (roundLgte === 1) return round < roundNumber
  if (roundLgte === 2) return round > roundNumber
  return roundLgte !== 3 || round === roundNumber
}

/** Where adventure buffs act outside the play of a card; only the side that runs the card room calls them. */
export const hostHooks = {
  bp_eachRoundStartEnergyChange(record: CardPlayerVO, { cardPlayer1, cardPlayer2 }: RoomView) {
    const [own, other] = record === cardPlayer1.vo ? [cardPlayer1, cardPlayer2] : [cardPlayer2, cardPlayer1]
    const forTowers = advBuffs(record, type.eachRoundStartTowerNumEnergyChange).reduce(
      (change, buff) => change + Number(buff.value) * (buff.isUserMeTower ? own : other).tower.getTowerNumber(),
      0,
    )
    changeEnergy(record, sum(advBuffs(record, type.eachRoundStartEnergyChange)) + forTowers)
  },

  bp_round1StartEnergyChange(round: number, record: CardPlayerVO) {
    if (round === 1) changeEnergy(record, sum(advBuffs(record, type.round1StartEnergyChange)))
  },

  /** The lasting change of the cards dealt each round. */
  bp_foreverAddCardNumChange(record: CardPlayerVO) {
    const change =
      crCardBuffUtils.getValueSum(record, enumx.cardRoomCardBuffType.extraAdd1CardNum) +
      sum(advBuffs(record, type.foreverAddCardNumChange))
    return clamp(change, LOWEST_ADD_CARD_CHANGE, record.cardRoom_foreverAddCardNum_max)
  },

  bp_winOrLoseAddCardNum(record: CardPlayerVO, { lastFightRecord }: RoomView) {
    if (!lastFightRecord) return 0
    const won = sameId(lastFightRecord.wid, record.uid)
    const { eachRoundStartWinOrLoseAddCardNumChange } = type
    return sum(advBuffs(record, eachRoundStartWinOrLoseAddCardNumChange).filter(buff => !!buff.isUseWin === won))
  },

  bp_eachRoundEndEnergyChange(first: CardPlayerVO, second: CardPlayerVO) {
    for (const record of [first, second]) changeEnergy(record, sum(advBuffs(record, type.eachRoundEndEnergyChange)))
  },

  bp_washCardByForEverAddCardNumToEnergyChange(record: CardPlayerVO) {
    const change = hostHooks.bp_foreverAddCardNumChange(record)
    for (const _ of advBuffs(record, type.washCardByForEverAddCardNumToEnergyChange)) changeEnergy(record, change)
  },

  /** Returns by how much the start of the round changes the cards dealt; 0 at any other time. */
  bp_rangeRoundExecEffectBuff(round: number, record: CardPlayerVO, isRoundStart?: boolean) {
    let addCardNum = 0
    for (const buff of advBuffs(record, type.rangeRoundExecEffect)) {
      if (!actsInRound(buff, round)) continue
      const { buffID, roundType, roundValue = 0 } = buff
      if (roundType === 2) changeEnergy(record, Number(roundValue))
      else if (roundType === 3) {
        const grant = { buffID, target: EVERY_HERO, value: String(roundValue), percentAdd: 1, isAdd: 1 }
        record.advBuffArray.push({ ...attributeBuff(grant), isClear: 1 })
      } else if (roundType === 4 && isRoundStart) addCardNum += Number(roundValue)
      else if (roundType === 4) limitIncAddCardNum(record, Number(roundValue))
    }
    return addCardNum
  },

  /** The buffs that are lost when a tower falls. */
  bp_towerDestoryRemoveAdvBuff(first: CardPlayerVO, second: CardPlayerVO) {
    const entries: RemovalEntry[] = []
    if (first.towerNumber_prev > first.towerNumber_after) towerDestoryRemoveBuffFN(first, second, entries)
    if (second.towerNumber_prev > second.towerNumber_after) towerDestoryRemoveBuffFN(second, first, entries)
    return entries
  },
}

/** Each marker of the other player removes a buff with its `buffID` from the loser, and another such marker. */
function towerDestoryRemoveBuffFN(loser: CardPlayerVO, other: CardPlayerVO, entries: RemovalEntry[]) {
  const isFree = (buff: AdvBuff) => !entries.some(entry => entry.buff.uuid === buff.uuid)
  const markers = advBuffs(other, type.towerDestoryRemoveAdvBuff)
  for (const marker of markers.toReversed()) {
    if (!isFree(marker)) continue
    const isLike = (buff: AdvBuff) => buff.buffID === marker.buffID && buff.uuid !== marker.uuid && isFree(buff)
    const lost = loser.advBuffArray?.find(isLike)
    const second = markers.find(isLike)
    if (lost) entries.push({ cardPlayerVO: loser, buff: marker }, { cardPlayerVO: loser, buff: lost })
    if (second) entries.push({ cardPlayerVO: loser, buff: marker }, { cardPlayerVO: other, buff: second })
  }
}
