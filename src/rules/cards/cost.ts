import { crAdvEffectBuriedPoint } from './adventure'
import { crCardBuffUtils, sum } from './buffLists'
import { costsEnergy, givesEnergy, isPlay } from './cardRow'
import { keyMatches, sameId, toArray } from './cells'
import { enumx } from './enumx'
import { bp_nextBuffToThisBuff } from './nextCard'
import type { CardPlayerVO, CardRow, PlayOptions } from './records'

const type = enumx.cardRoomCardBuffType

const EXHAUST = 14

const LAST_ROBOT = 50000
const TOO_LITTLE_ENERGY = -5

/** The points at which card buffs change the cost of a card, or pass from the next card to the current one. */
export const crCardEffectBuriedPoint = {
  /** Only the first buff counts, and its keyword only when it is written as a text. */
  bp_nextCard_1extra_energy_cost(record: CardPlayerVO, card: CardRow) {
    const buff = crCardBuffUtils.getFirstBuffByType(record, type.nextCard_1extra_energy_cost)
    if (!buff || givesEnergy(card)) return 0
    const isMeant = String(buff.key) === '0' || toArray(card.cardKeyWord).some(keyword => keyword === buff.key)
    return isMeant ? buff.value : 0
  },

  bp_curRound_allEnergyExtraCost(record: CardPlayerVO, card: CardRow) {
    if (givesEnergy(card)) return 0
    const keywords = toArray(card.cardKeyWord)
    const buffs = crCardBuffUtils.getBuffAByType(record, type.curRound_allEnergyExtraCost)
    return sum(buffs.filter(({ key }) => keyMatches(key, keywords)))
  },

  bp_onlyCardIDEnergyCostChange(record: CardPlayerVO, card: CardRow) {
    if (givesEnergy(card)) return 0
    const buffs = [type.allRoundOnlyCardEnergyCostChange, type.curRoundOnlyCardEnergyCostChange].flatMap(code =>
      crCardBuffUtils.getBuffAByType(record, code),
    )
    return sum(buffs.filter(({ onlyCardID }) => sameId(onlyCardID, card.cardID)))
  },

  bp_nextBuffToThisBuff,
}

/** The energy that a card costs, or gives when it is an energy card. Exhaust cards cost 0: they take all energy. */
export function crCalOutCardCost(options: PlayOptions) {
  const { ivo, cardData } = options
  const keywords = toArray(cardData.cardKeyWord)
  const extra =
    crCardEffectBuriedPoint.bp_nextCard_1extra_energy_cost(ivo, cardData) +
    crCardEffectBuriedPoint.bp_curRound_allEnergyExtraCost(ivo, cardData) +
    crCardEffectBuriedPoint.bp_onlyCardIDEnergyCostChange(ivo, cardData)
  const adventure = givesEnergy(cardData)
    ? 0
    : crAdvEffectBuriedPoint.bp_eachRoundXCardNumMeetKeyCardCostChange(
        options,
        keywords,
        crAdvEffectBuriedPoint.bp_meetKeyCardCostChange(ivo, keywords, 0),
      )
  options.advExtraEnergyCostAllEffectMulNum = 0
  crAdvEffectBuriedPoint.bp_eachRoundFristPlayXKeyWordExpCardCostEffectMul(options)
  if (cardData.baseEffect === EXHAUST || cardData.triggerEffect === EXHAUST) return 0
  return Math.max(0, cardData.enPoint * (options.advExtraEnergyCostAllEffectMulNum + 1) + extra + adventure)
}

interface Verdict {
  code: number // 1: go on; -5: too little energy
  outType?: number
  energy_need?: number
}

/** A robot that cannot pay a card discards it; a player is refused. */
export function crAIEnergyNoEnoughTurnToDiscard(options: PlayOptions, energy_need: number): Verdict {
  const { ivo, cardData, outType } = options
  const isShort = isPlay(options) && costsEnergy(cardData) && ivo.cur_energy < energy_need
  if (!isShort) return { code: 1, outType, energy_need }
  if (ivo.uid > LAST_ROBOT) return { code: TOO_LITTLE_ENERGY }
  return { code: 1, outType: enumx.outCardType.discard, energy_need }
}
