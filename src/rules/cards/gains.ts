import { crAdvEffectBuriedPoint } from './adventure'
import { enumx } from './enumx'
import { cr_card_fn_addExp } from './experience'
import { give } from './give'
import type { CardBuff, CardPlayerVO, Cell, EffectOptions } from './records'
import { getCanIncAddCardNum } from './utils'

/** An amount raised by a pending next-card buff, in whole numbers. */
export const scaled = (record: CardPlayerVO, value: number) => Math.floor(value * factor(record))

export const factor = (record: CardPlayerVO) => 1 + (record.thisOutCardBuff_nextCard_effect_percent_add ?? 0)

/** Experience that a card gives its player's heroes, with what robots and the adventure add. */
export function cr_card_giveTargetAddExp(options: EffectOptions, target: Cell, exp: number) {
  const { ivo, evo, isAdvRoomModel } = options
  const gained = scaled(ivo, exp + (ivo.isAI && !isAdvRoomModel ? ivo.aiExpCardAdd : 0))
  cr_card_fn_addExp(options, ivo, target, gained)
  crAdvEffectBuriedPoint.bp_meAddExp(options, ivo, gained, target)
  crAdvEffectBuriedPoint.bp_meAddEnergy(options, ivo, gained)
  crAdvEffectBuriedPoint.bp_heAddExp(options, evo, gained, target)
  crAdvEffectBuriedPoint.bp_heAddEnergy(options, evo, gained)
}

/** More cards this round: only what fits under the limit counts. */
export function cr_card_fn_addCardNum(options: EffectOptions, buff: CardBuff) {
  buff.value = getCanIncAddCardNum(options.ivo, buff.value)
  give(options, enumx.cardEffectFunType.addCardNumAdd, buff)
}

/** More cards for the rest of the match: the limit holds for this round alone. */
export function cr_card_fn_extraAddCardNum(options: EffectOptions, buff: CardBuff) {
  buff.value_limit = getCanIncAddCardNum(options.ivo, buff.value)
  give(options, enumx.cardEffectFunType.extraAddCardNumAdd, buff)
}
