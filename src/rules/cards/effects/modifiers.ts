import { amount, pair, whole } from '../cells'
import { enumx } from '../enumx'
import { give } from '../give'
import type { CardBuff, EffectOptions } from '../records'
import { factor, scaled } from '../utils'
import { type CardEffect, type CardEffects, type Cells, cardBuff, cells } from './effect'

const type = enumx.cardRoomCardBuffType
const fn = enumx.cardEffectFunType

/** An effect that leaves a card buff with its player. */
const buff =
  (buffType: number, fields: (cells: Cells, options: EffectOptions) => Partial<CardBuff> & { value: number }) =>
  (options: EffectOptions) =>
    give(options, fn.cardBuffAdd, cardBuff(options, buffType, fields(cells(options), options)))

/** The amount, negated for a coefficient of 2. */
const signed = ({ count, coe }: Cells) => (Number(coe) === 2 ? 0 - amount(count) : amount(count))

/** The next card with the keyword runs its effects more often. */
const moreRuns = (buffType: number) =>
  buff(buffType, ({ count, coe }, { ivo }) => ({
    value: scaled(ivo, whole(count)),
    key: amount(coe),
    percentAdd: factor(ivo),
  }))

/** Fields of a buff that concerns the played card alone. */
const oneCard = (cells: Cells, { cardData }: EffectOptions) => ({
  value: signed(cells),
  key: 1,
  onlyCardID: cardData.cardID,
  percentAdd: 1,
})

/** Changes the limit of cards dealt. Later effects of the same card already see the new limit. */
const limitChange =
  (buffType: number, operation: number): CardEffect =>
  options => {
    const { ivo } = options
    const fields = oneCard(cells(options), options)
    ivo.curRoundUseMaxAddCardNum_copy = Math.max(0, (ivo.curRoundUseMaxAddCardNum_copy ?? 0) + fields.value)
    give(options, operation, cardBuff(options, buffType, fields))
  }

/** Effects on later cards and rounds. */
export const modifiers: CardEffects = {
  // The next card
  f3: buff(type.nextCard_1extra_energy_cost, ({ count, coe }, { ivo }) => {
    const [sign, change] = pair(count)
    return { value: scaled(ivo, sign === 1 ? 0 - change : change), key: coe, percentAdd: factor(ivo) }
  }),
  f5: buff(type.nextCard_1effect_percent_add, ({ count, coe }) => ({
    value: amount(count),
    key: amount(coe),
    percentAdd: 1,
  })),
  f7: moreRuns(type.nextCard_1extra_trigger_effect_num),
  f9: moreRuns(type.nextCard_1extra_base_effect_num),
  f11: moreRuns(type.nextCard_1extra_all_effect_num),
  f70: buff(type.nextPlayCardToTakeTop, () => ({ value: 1, percentAdd: 1 })),

  // This round and the next
  f17: buff(type.nextRound1AddCardNum, ({ count }, { ivo }) => ({
    value: 0 - scaled(ivo, amount(count)),
    key: 1,
    percentAdd: factor(ivo),
  })),
  f64: buff(type.curRound_addBuff_afterOutCardReturnToTake, cells => ({ value: signed(cells), percentAdd: 1 })),
  f65: buff(type.curRound_allEnergyExtraCost, cells => ({
    value: signed(cells),
    key: amount(cells.target),
    percentAdd: 1,
  })),
  f72: buff(type.nextRound_allEnergyExtraCost, (cells, { roundNumber }) => ({
    value: signed(cells),
    roundNumber,
    key: amount(cells.target),
    percentAdd: 1,
  })),

  // Single cards
  f66(options) {
    const fields = { value: signed(cells(options)), onlyCardID: 0, percentAdd: 1 }
    const change = cardBuff(options, type.curRoundOnlyCardEnergyCostChange, fields)
    give(options, fn.fromTakeRandomACardAndEnergyCostChange, change)
  },
  f75: buff(type.curRoundOnlyCardEnergyCostChange, oneCard),
  f76: buff(type.allRoundOnlyCardEnergyCostChange, oneCard),

  // The limit of cards dealt
  f77: limitChange(type.curRound_changeUseMaxAddCardNum, fn.changeUseMaxAddCardNum_cr),
  f78: limitChange(type.allRound_changeUseMaxAddCardNum, fn.changeUseMaxAddCardNum_ar),
}
