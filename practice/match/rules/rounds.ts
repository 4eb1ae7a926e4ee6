import {
  type CardBuff,
  type CardPlayerVO,
  crAdvEffectBuriedPoint,
  crCardBuffUtils,
  enumx,
  limitEnergy,
} from '../../../src/rules/cards'
import { constants } from '../../world'
import { type Match, Mode, type Side, sidesOf, standing } from '../Match'
import { blessRound } from './blessings'
import { countBonds } from './bonds'
import { dropChoices } from './choices'
import { countPiles } from './piles'
import { supply } from './supplies'

const buffs = enumx.cardRoomCardBuffType

/** Refills of the hand and energy that each round brings. */
const REFILLS = 3
const ENERGY = 3

/** Buffs that end with their round. */
const PASSING: number[] = [
  buffs.laterOutCard_1meetConditionTriggerBuff1Round,
  buffs.nextRound1AddCardNum,
  buffs.add1CardNum,
  buffs.curRound_afterOutCardReturnToTake,
  buffs.curRound_addBuff_afterOutCardReturnToTake,
  buffs.curRound_allEnergyExtraCost,
  buffs.curRoundOnlyCardEnergyCostChange,
  buffs.curRound_changeUseMaxAddCardNum,
]

/** Turns a buff for the next round into one for the round that has just begun. */
const turned = (buff: CardBuff) =>
  buff.type === buffs.nextRound_allEnergyExtraCost ? { ...buff, type: buffs.curRound_allEnergyExtraCost } : buff

/** Begins a round for both players; their cards are dealt afterwards. */
export function startRound(match: Match) {
  match.round++
  for (const side of sidesOf(match)) {
    side.finished = false
    side.wornBefore = new Map(side.gear.worn)
    renew(side, match.round)
    // blessings can take energy, but only after the round has brought its own
    const more = blessRound(match, side)
    for (const refills of ['addCardNum', 'curRoundInitAddCardNum'] as const) {
      side.record[refills] = Math.max(0, side.record[refills] + more)
    }
    side.record.towerNumber = standing(side)
    side.record.towerHp = side.towers.find(hp => hp > 0) ?? 0
    countBonds(side)
    countPiles(side)
    // an adventure has merchants of its own
    if (match.mode !== Mode.adventure) supply(side)
  }
}

function renew({ record, perRound }: Side, round: number) {
  const { nextRound1AddCardNum, allRound_changeUseMaxAddCardNum } = buffs
  const energy = ENERGY + perRound.energy
  const refills =
    REFILLS +
    perRound.refills +
    crAdvEffectBuriedPoint.bp_foreverAddCardNumChange(record) +
    crCardBuffUtils.getValueSum(record, nextRound1AddCardNum)
  const limit =
    constants.cardRoom_curAddCardNum_max + crCardBuffUtils.getValueSum(record, allRound_changeUseMaxAddCardNum)

  Object.assign(record, {
    round,
    lastRoundExpArray: { ...record.expArray },
    lastRoundFightHeroVOS: record.fightHeroVOS.map(hero => ({ ...hero })),
    lastRound_hashRaceOrDutyNumBase: JSON.stringify(record.hashRaceOrDutyNumBase),
    lastRound_hashRaceOrDutyNumExtra_equip: JSON.stringify(record.hashRaceOrDutyNumExtra_equip),
    lastRound_hashHeroExtraHaveRaceOrDuty: JSON.stringify(record.hashHeroExtraHaveRaceOrDuty),
    hashCurRoundUplvHeroIDArray: [],
    last_energy: record.cur_energy,
    cur_energy: record.cur_energy + energy,
    energy_add: energy,
    energy_reduce: 0,
    addCardNum: refills,
    curRoundInitAddCardNum: refills,
    curRoundIncAddCardNumSum: 0,
    curRoundInitMaxAddCardNum: limit,
    curRoundUseMaxAddCardNum: limit,
    curRoundHasSendCardNum: 0,
    lastRoundOutCardNum: record.curRoundOutCardNum,
    curRoundOutCardNum: 0,
    prev_card_cardKeyWord: 0,
    prev_card_all_cardKeyWord: [],
    hashKeyNum_curRound_playCard: {},
    hashEffectCodeNum_expCard_curRound_playCard: {},
    haveBuffCardArray: record.haveBuffCardArray.filter(({ type }) => !PASSING.includes(type)).map(turned),
  } satisfies Partial<CardPlayerVO>)
  limitEnergy(record)
}

/** Ends a player's round: the cards left in the hand go to the discard pile. */
export function endPlay(side: Side) {
  const { record, discardPile } = side
  side.finished = true
  discardPile.push(...record.handCardArray.map(({ cardID }) => cardID))
  record.handCardArray = []
  dropChoices(side)
  countPiles(side)
}
