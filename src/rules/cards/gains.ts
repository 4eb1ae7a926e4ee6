import { crAdvEffectBuriedPoint } from './adventure'
import { enumx } from './enumx'
import { cr_card_fn_addExp } from './experience'
import { give } from './give'
import type { CardBuff, Cell, EffectOptions } from './records'
import { getCanIncAddCardNum, scaled } from './utils'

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

/** Gives more cards this round, but only as many as fit under the limit. */
export function cr_card_fn_addCardNum(options: EffectOptions, buff: CardBuff) {
  buff.value = getCanIncAddCardNum(options.ivo, buff.value)
  give(options, enumx.cardEffectFunType.addCardNumAdd, buff)
}

/** Gives more cards for the rest of the match. The limit applies to this round only. */
export function cr_card_fn_extraAddCardNum(options: EffectOptions, buff: CardBuff) {
  buff.value_limit = getCanIncAddCardNum(options.ivo, buff.value)
  give(options, enumx.cardEffectFunType.extraAddCardNumAdd, buff)
}
