import { crAdvEffectBuriedPoint } from './adventure'
import { crCardBuffUtils } from './buffLists'
import { isPlay } from './cardRow'
import { keyMatches, toArray } from './cells'
import { enumx } from './enumx'
import { give } from './give'
import type { CardPlayerVO, PlayOptions } from './records'

const type = enumx.cardRoomCardBuffType
const { cardBuffRemove } = enumx.cardEffectFunType

/** Buffs that the next card takes, in this order, and the fields that hold their values while the card acts. */
const NEXT_CARD = [
  [type.nextCard_1extra_energy_cost, 'thisOutCardBuff_nextCard_extra_energy_cost'],
  [type.nextCard_1effect_percent_add, 'thisOutCardBuff_nextCard_effect_percent_add'],
  [type.nextCard_1extra_base_effect_num, 'thisOutCardBuff_nextCard_extra_base_effect_num'],
  [type.nextCard_1extra_trigger_effect_num, 'thisOutCardBuff_nextCard_extra_trigger_effect_num'],
  [type.nextCard_1extra_all_effect_num, 'thisOutCardBuff_nextCard_extra_all_effect_num'],
] as const

/** Takes the first waiting buff of each kind; it acts only when the card has its keyword. */
export function crNextCardEffectTakeTest(options: PlayOptions) {
  const { ivo, cardData } = options
  for (const [, field] of NEXT_CARD) ivo[field] = 0
  if (!isPlay(options)) return

  const keywords = toArray(cardData.cardKeyWord)
  const taken = NEXT_CARD.flatMap(([code, field]) => {
    const buff = crCardBuffUtils.getFirstBuffByType(ivo, code)
    return buff ? [{ field, buff }] : []
  })
  for (const { buff } of taken) give(options, cardBuffRemove, buff)
  for (const { field, buff } of taken) {
    if (keyMatches(buff.key, keywords)) ivo[field] = buff.value
    else crNextCardEffectResume(options)
  }

  crAdvEffectBuriedPoint.bp_eachRoundFirstExtraAllEffectNum(options, keywords)
  crAdvEffectBuriedPoint.bp_eachRoundFirstExtraAllEffectNumNoDelete(options, cardData.cardKeyWord)
  crAdvEffectBuriedPoint.bp_iAndEnemyMeetKeyExtraAllEffectNum(ivo, keywords)
}

/** Removes all next-card buffs; the second parameter of each operation says that all of them go. */
export function crNextCardEffectResume(options: PlayOptions) {
  if (!isPlay(options)) return
  for (const [code] of NEXT_CARD) {
    for (const buff of crCardBuffUtils.getBuffAByType(options.ivo, code)) {
      give(options, cardBuffRemove, buff, 1)
    }
  }
}

/** Must be called between two plays: buffs that waited for the next card now hold for the current one. */
export function bp_nextBuffToThisBuff(record: CardPlayerVO) {
  for (const [waiting, active] of [
    [type.nextPlayCardToTakeTop, type.thisCardToTakeTop],
    [type.curRound_addBuff_afterOutCardReturnToTake, type.curRound_afterOutCardReturnToTake],
  ]) {
    const buffs = crCardBuffUtils.getBuffAByType(record, waiting)
    record.haveBuffCardArray.push(...buffs.map(buff => ({ ...buff, type: active })))
    crCardBuffUtils.removeBuffByType(record, waiting)
  }
}
