import { advBuffs } from '../buffLists'
import { enumx } from '../enumx'
import { cr_card_fn_addExp } from '../experience'
import type { CardPlayerVO, Cell, EffectOptions } from '../records'

const type = enumx.cardRoomAdvBuffType

/** The buffs that add something to an experience gain as small as this one. */
const forSmallGain = (record: CardPlayerVO, buffType: number, gained: number) =>
  advBuffs(record, buffType).filter(({ value }) => Number(value) > gained)

const addExp = (buffType: number) => (options: EffectOptions, record: CardPlayerVO, gained: number, target: Cell) => {
  for (const buff of forSmallGain(record, buffType, gained))
    cr_card_fn_addExp(options, record, target, buff.addExp ?? 0)
}

const addEnergy = (buffType: number) => (options: EffectOptions, record: CardPlayerVO, gained: number) => {
  for (const buff of forSmallGain(record, buffType, gained)) {
    options.willAddBuffs.push({ fn: enumx.cardEffectFunType.energyAdd, t: record, p: [buff.addEnergy ?? 0] })
  }
}

/** Where adventure buffs react to the experience that a card gives: the player's own, then the opponent's. */
export const experienceHooks = {
  bp_meAddExp: addExp(type.meAddExp),
  bp_meAddEnergy: addEnergy(type.meAddEnergy),
  bp_heAddExp: addExp(type.heAddExp),
  bp_heAddEnergy: addEnergy(type.heAddEnergy),
}
