import { advBuffs, sum } from '../buffLists'
import { costsEnergy, isPlay } from '../cardRow'
import { keyMatches, sameId } from '../cells'
import { enumx } from '../enumx'
import { give } from '../give'
import { crOutSideConfig } from '../host'
import type { AdvBuff, CardPlayerVO, Cell, Half, PlayOptions } from '../records'
import { cr_adv_giveHeroAddAttribute } from './effects'
import { advOutCard } from './resolve'

const type = enumx.cardRoomAdvBuffType
const fn = enumx.cardEffectFunType

const EXPERIENCE_CARD = 1
const ENERGY_CARD = 2

/** Whether the card has this keyword and no other. */
const isPlain = ({ cardData }: PlayOptions, keyword: number) => sameId(cardData.cardKeyWord, keyword)

const otherHalf = (buff: AdvBuff): Half => (buff.belong === 'base' ? 'trigger' : 'base')

const repeatCard = (record: CardPlayerVO, times: number) => {
  record.thisOutCardBuff_nextCard_extra_all_effect_num =
    (record.thisOutCardBuff_nextCard_extra_all_effect_num ?? 0) + times
}

/** Sum of the buffs of this type that fit the played card by its condition or by one of its effects. */
function bonusForCard(options: PlayOptions, keyword: number, buffType: number) {
  const { ivo, cardData } = options
  if (!isPlay(options) || !isPlain(options, keyword)) return 0
  return sum(
    advBuffs(ivo, buffType).filter(({ ckt, ckv }) => {
      if (ckt === 1) return ckv === cardData.triggerReq
      return ckt === 2 && (ckv === cardData.baseEffect || ckv === cardData.triggerEffect)
    }),
  )
}

/** Runs the half of a row that its buff had held back. */
function runOtherHalf(options: PlayOptions, buff: AdvBuff, isMerge: number) {
  advOutCard({ ...options, buffID: buff.buffID, baseOrTrigger: otherHalf(buff), isBroadCast: 1 }, isMerge)
}

/** Where adventure buffs change the cost of a card. */
export const costHooks = {
  bp_meetKeyCardCostChange: (record: CardPlayerVO, keywords: string[], _cost: number) =>
    sum(advBuffs(record, type.meetKeyCardCostChange).filter(buff => keyMatches(buff.key, keywords))),

  /** Of buffs with the same `uuid` only one acts on this card, and is used up. */
  bp_eachRoundXCardNumMeetKeyCardCostChange(options: PlayOptions, keywords: string[], cost: number) {
    const used = new Map<string, AdvBuff>()
    for (const buff of advBuffs(options.ivo, type.eachRoundXCardNumMeetKeyCardCostChange)) {
      if (keywords.includes(String(buff.key)) && !used.has(buff.uuid)) used.set(buff.uuid, buff)
    }
    for (const buff of used.values()) give(options, fn.advBuffRemove, buff)
    return cost + sum([...used.values()])
  },

  /** The first experience card of a round costs and does more. */
  bp_eachRoundFristPlayXKeyWordExpCardCostEffectMul(options: PlayOptions) {
    const { ivo } = options
    if (!isPlay(options) || !isPlain(options, EXPERIENCE_CARD)) return
    if (Object.keys(ivo.hashEffectCodeNum_expCard_curRound_playCard ?? {}).length) return
    options.advExtraEnergyCostAllEffectMulNum =
      (options.advExtraEnergyCostAllEffectMulNum ?? 0) +
      sum(advBuffs(ivo, type.eachRoundFristPlayXKeyWordExpCardCostEffectMul))
  },
}

/** Where adventure buffs act on the play or discard of a card. */
export const playHooks = {
  bp_eachPlayXKeyWordCardAddExp(options: PlayOptions) {
    const bonus = bonusForCard(options, EXPERIENCE_CARD, type.eachPlayXKeyWordCardAddExp)
    options.advExtraExp = (options.advExtraExp ?? 0) + bonus
  },

  bp_eachPlayXKeyWordCardAddEnergy(options: PlayOptions) {
    const bonus = bonusForCard(options, ENERGY_CARD, type.eachPlayXKeyWordCardAddEnergy)
    options.advExtraEnergy = (options.advExtraEnergy ?? 0) + bonus
  },

  /** Cheap cards raise an attribute. */
  bp_eachPlayLtEnergyCardAddOrReduceAttribute(options: PlayOptions) {
    const { ivo, cardData, playCard_energy_need: cost = 0 } = options
    if (!isPlay(options) || !costsEnergy(cardData)) return
    for (const buff of advBuffs(ivo, type.eachPlayLtEnergyCardAddOrReduceAttribute)) {
      const row = crOutSideConfig.getAdvBuffDataByBuffID(buff.buffID)
      if (row && (buff.ltv ?? 0) > cost) cr_adv_giveHeroAddAttribute(options, ivo, row, buff.belong ?? 'base')
    }
  },

  /** The first card of a round with the keyword acts again, which uses the buff up. */
  bp_eachRoundFirstExtraAllEffectNum(options: PlayOptions, keywords: string[]) {
    const { ivo } = options
    if (!isPlay(options)) return
    const buff = advBuffs(ivo, type.eachRoundFirstExtraAllEffectNum).find(({ key }) => keyMatches(key, keywords))
    if (!buff) return
    repeatCard(ivo, Number(buff.value))
    give(options, fn.advBuffRemove, buff)
  },

  /** The first card of a round with the keyword acts again; here the buff stays for the next round. */
  bp_eachRoundFirstExtraAllEffectNumNoDelete(options: PlayOptions, keyword: Cell) {
    const { ivo } = options
    if (!isPlay(options) || (ivo.hashKeyNum_curRound_playCard?.[keyword] ?? 0) >= 1) return
    const list = advBuffs(ivo, type.eachRoundFirstExtraAllEffectNumNoDelete)
    const buff = list.find(({ key }) => keyMatches(key, [String(keyword)]))
    if (buff) repeatCard(ivo, Number(buff.value))
  },

  bp_iAndEnemyMeetKeyExtraAllEffectNum(record: CardPlayerVO, keywords: string[]) {
    const list = advBuffs(record, type.iAndEnemyMeetKeyExtraAllEffectNum)
    repeatCard(record, sum(list.filter(({ key }) => keyMatches(key, keywords))))
  },

  bp_energyCardAddOrReduceValue(options: PlayOptions) {
    if (!isPlain(options, ENERGY_CARD)) return
    give(options, fn.energyChange, sum(advBuffs(options.ivo, type.energyCardAddOrReduceValue)))
  },

  /** Expensive cards run the other half of the buff's row. */
  bp_gteEnergyExecAnotherEffect(options: PlayOptions, isMerge: number) {
    const { ivo, playCard_energy_need: cost = 0 } = options
    for (const buff of advBuffs(ivo, type.gteEnergyExecAnotherEffect)) {
      if (Number(buff.value) < cost) runOtherHalf(options, buff, isMerge)
    }
  },

  /** A hero that reaches its next level runs the other half of the buff's row. */
  bp_myHeroUplvExecAnotherEffect(options: PlayOptions, isMerge: number) {
    for (const buff of advBuffs(options.ivo, type.myHeroUplvExecAnotherEffect)) runOtherHalf(options, buff, isMerge)
  },

  /** A new level of an opposing hero has no effect. */
  bp_hisHeroUplvExecAnotherEffect(_options: PlayOptions, _isMerge: number) {},

  bp_percentAddEffect: (record: CardPlayerVO) => sum(advBuffs(record, type.percentAddEffect)),

  bp_eachRoundDiscardEnergyChange(options: PlayOptions) {
    give(options, fn.energyChange, sum(advBuffs(options.ivo, type.eachRoundDiscardEnergyChange)))
  },
}
