/*
 * Turns the count cell of the running half into energy, experience, attributes or extra cards.
 * Fixed amounts are read directly, while random ones are placed in their range by the fraction
 * stored with the hand card. Energy is scaled here, but experience is left to
 * cr_card_giveTargetAddExp, which scales it after adding its robot bonus.
 */
import { crAdvEffectBuriedPoint } from '../adventure'
import { cr_card_giveHeroAddAttribute, cr_card_giveHeroAddAttribute_value } from '../attributes'
import { amount, attributeParts, pair } from '../cells'
import { enumx } from '../enumx'
import { cr_card_fn_addCardNum, cr_card_fn_extraAddCardNum, cr_card_giveTargetAddExp } from '../gains'
import type { CardPlayerVO, Cell, EffectOptions } from '../records'
import { factor, randomRange, scaled } from '../utils'
import { type CardEffect, type CardEffects, cardBuff, cells, giveEnergy, storedFraction } from './effect'

const { add1CardNum, extraAdd1CardNum } = enumx.cardRoomCardBuffType

/** The amount of a plain energy or experience card, raised by blessings. */
const blessed = (options: EffectOptions) =>
  amount(cells(options).count) * (1 + crAdvEffectBuriedPoint.bp_percentAddEffect(options.ivo))

const attribute: CardEffect = options => cr_card_giveHeroAddAttribute(options)

/** Lowers an attribute. The amount lies at most a hundredth of the range above the range's low end. */
function randomAttribute(options: EffectOptions, record: CardPlayerVO) {
  const { count, target } = cells(options)
  const [id, kind, range] = attributeParts(count)
  const [low, high] = pair(range, '_')
  // With a range of 1 to 3 and a fraction of 0.5 this is trunc(1 + 100) / 100 = 1.01. The fraction
  // comes from the acting player's hand even when the record is the opponent's.
  const value = Math.trunc(storedFraction(options) * (high - low) + 100 * low) / 100
  cr_card_giveHeroAddAttribute_value(
    options.willAddBuffs,
    record,
    options.cardData,
    target,
    `${id}|${kind}|${value}`,
    0,
  )
}

const pick = (options: EffectOptions, [low, high]: readonly [number, number]) =>
  randomRange(low, high, storedFraction(options))

/** The random gains of effect 24, by kind of gain. */
const RANDOM_GAIN: Record<number, (options: EffectOptions, count: Cell, target: Cell) => void> = {
  1(options, count, target) {
    const [low, high] = pair(count)
    // Moves in tens from the low end: 20 to 55 picks from 0 to 3, so a pick of 3 gives 50 and the
    // odd 5 is out of reach.
    cr_card_giveTargetAddExp(options, target, low + 10 * pick(options, [0, Math.trunc((high - low) / 10)]))
  },
  2: (options, count) => giveEnergy(options, scaled(options.ivo, pick(options, pair(count)))),
  3: options => randomAttribute(options, options.ivo),
  4(options, count) {
    cr_card_fn_addCardNum(options, cardBuff(options, add1CardNum, { key: 1, value: pick(options, pair(count)) }))
  },
}

/** Energy, experience, attributes and cards in fixed or random amounts. */
export const gains: CardEffects = {
  f1: options => giveEnergy(options, scaled(options.ivo, blessed(options))),
  f2: options => cr_card_giveTargetAddExp(options, cells(options).target, blessed(options)),
  f4: attribute,
  f12: attribute,
  f13: attribute,
  f15(options) {
    // This value is only a request: cr_card_fn_addCardNum overwrites it with what fits under the
    // limit.
    const value = scaled(options.ivo, amount(cells(options).count))
    cr_card_fn_addCardNum(options, cardBuff(options, add1CardNum, { key: 1, value }))
  },
  f16(options) {
    // Here the full value survives, because cr_card_fn_extraAddCardNum writes the part that fits
    // this round into value_limit instead.
    const fields = { key: 1, value: scaled(options.ivo, amount(cells(options).count)), percentAdd: factor(options.ivo) }
    cr_card_fn_extraAddCardNum(options, cardBuff(options, extraAdd1CardNum, fields))
  },
  f24(options) {
    const { type, count, target } = cells(options)
    // A type without an entry gives nothing and logs nothing.
    RANDOM_GAIN[type]?.(options, count, target)
  },
  f25: options => randomAttribute(options, options.evo),
}
