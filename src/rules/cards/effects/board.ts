/*
 * Builds gains that grow with the state of the match. A Multiplier turns a figure such as energy,
 * towers or hero levels into a number of times, and perStep or capped applies it to the amount in
 * the running half's count cell. The half's type then sends the result on as experience, energy or
 * an attribute; a type outside the builder's list gives nothing. Two effects add to this path: f27
 * can give cards, and f14 spends energy before its gain.
 */
import { cr_card_giveHeroAddAttribute_value } from '../attributes'
import { classCount, crGetTeamBuff } from '../bonds'
import { amount, attributeParts, pair, share, whole } from '../cells'
import { enumx } from '../enumx'
import { cr_card_fn_addCardNum, cr_card_giveTargetAddExp } from '../gains'
import { give } from '../give'
import { heroLevel } from '../heroes'
import { crOutSideConfig } from '../host'
import type { CardPlayerVO, Cell, EffectOptions } from '../records'
import { scaled } from '../utils'
import { type CardEffect, type CardEffects, type Cells, cardBuff, cells, giveEnergy } from './effect'

/** The number by which an amount is multiplied, taken from the state of the match. */
type Multiplier = (options: EffectOptions, cells: Cells) => number

/**
 * Values of a half's type cell. RANDOM_GAIN in gains.ts is keyed by the same four numbers, so both
 * must change together.
 */
const EXPERIENCE = 1
const ENERGY = 2
const ATTRIBUTE = 3
const MORE_CARDS = 4

const fn = enumx.cardEffectFunType

/** Full steps in a number of the acting player's record. */
const steps =
  (of: (record: CardPlayerVO) => number): Multiplier =>
  ({ ivo }, { coe }) =>
    Math.floor(share(of(ivo) || 0, amount(coe)))

/** Different races or professions among the fielded heroes. */
const kinds =
  (column: 'race' | 'duty'): Multiplier =>
  ({ ivo }) =>
    new Set(
      (ivo.fightHeroVOS ?? []).flatMap(({ heroID }) => crOutSideConfig.getHeroDataByHeroID(heroID)?.[column] ?? []),
    ).size

/**
 * Counts the heroes in expArray, fielded or not, each at level 1 or more: levels 3 and 1 make 4,
 * and no expArray makes 0.
 */
const totalLevel = (record: CardPlayerVO) =>
  Object.keys(record.expArray ?? {}).reduce((total, heroID) => total + heroLevel(record, heroID), 0)

/**
 * Replaces the third part of the count cell and keeps id and kind: over four steps, 5 becomes 20.
 * The change receives text because capped finds a step and a cap in it.
 */
function giveAttribute(options: EffectOptions, target: Cell, change: (amount: string) => number) {
  const [id, kind, written] = attributeParts(cells(options).count)
  const { willAddBuffs, ivo, cardData } = options
  cr_card_giveHeroAddAttribute_value(willAddBuffs, ivo, cardData, target, `${id}|${kind}|${change(written)}`)
}

/** Gives the amount once for every step. */
const perStep =
  (
    multiplier: Multiplier,
    targetOf = ({ target }: Cells) => target,
    types = [EXPERIENCE, ENERGY, ATTRIBUTE],
  ): CardEffect =>
  options => {
    const half = cells(options)
    if (!types.includes(half.type)) return
    const times = multiplier(options, half)
    const target = targetOf(half)
    if (half.type === EXPERIENCE) cr_card_giveTargetAddExp(options, target, amount(half.count) * times)
    // Energy is scaled here, but experience goes out unscaled, because cr_card_giveTargetAddExp
    // scales it itself.
    if (half.type === ENERGY) giveEnergy(options, scaled(options.ivo, times * amount(half.count)))
    if (half.type === ATTRIBUTE) giveAttribute(options, target, written => amount(written) * times)
  }

/** Gives the amount for every step up to a cap: the smaller of step x multiplier and cap. */
const capped =
  (multiplier: Multiplier, types = [EXPERIENCE, ENERGY, ATTRIBUTE]): CardEffect =>
  options => {
    const half = cells(options)
    if (!types.includes(half.type)) return
    const times = multiplier(options, half)
    // Limits the steps, not the product, so a part step can count: step 2, cap 7 and 5 steps give
    // 2 x 3.5 = 7, while 3 steps give 6.
    const upTo = ([step, cap]: readonly [number, number]) => step * Math.min(times, share(cap, step))
    if (half.type === EXPERIENCE) cr_card_giveTargetAddExp(options, half.target, upTo(pair(half.count)))
    if (half.type === ENERGY) giveEnergy(options, scaled(options.ivo, upTo(pair(half.count))))
    if (half.type === ATTRIBUTE) giveAttribute(options, half.target, written => upTo(pair(written, '_')))
  }

const startingCards = perStep(steps(record => record.curRoundInitAddCardNum))
const allEnergy = capped(
  steps(record => record.cur_energy),
  [EXPERIENCE, ATTRIBUTE],
)

/** Gains that depend on the state of the match. */
export const board: CardEffects = {
  f26: perStep(({ roundNumber }) => roundNumber ?? 0),
  f27(options) {
    const { type, count } = cells(options)
    // Extra cards take the count as written, without steps; cr_card_fn_addCardNum then cuts it to
    // what fits under the limit.
    if (type !== MORE_CARDS) return startingCards(options)
    const buff = cardBuff(options, enumx.cardRoomCardBuffType.add1CardNum, { key: 1, value: whole(count) })
    cr_card_fn_addCardNum(options, buff)
  },
  // The target names the hero that gains, then the race or profession that counts
  f28: perStep(
    ({ ivo }, { target, coe }) => Math.floor(share(classCount(ivo, pair(target)[1]), amount(coe))),
    ({ target }) => pair(target)[0],
  ),
  f32: perStep(steps(record => record.towerNumber)),
  f33: perStep(steps(record => record.towerMaxNumber - record.towerNumber)),
  f38: perStep(kinds('race')),
  f39: perStep(kinds('duty')),
  f79: perStep(({ ivo }, { coe }) => crGetTeamBuff.getFetterLvByFetterExpSum(coe, ivo)),
  f81: perStep(({ ivo }, { coe }) => share(totalLevel(ivo), amount(coe)), undefined, [EXPERIENCE, ENERGY]),

  f29: capped(steps(record => record.cur_energy)),
  f30: capped(steps(record => record.energy_add)),
  f31: capped(steps(record => record.energy_reduce)),
  f35: capped(steps(record => record.card_length_throw)),
  f36: capped(steps(record => record.card_length_take)),

  /** Spends all energy. */
  f14(options) {
    const { ivo, cardData, playCard_energy_need: need = 0 } = options
    // With 5 energy, a card of 3 points and a need of 1, the operation carries 5 + 2 = 7. A need
    // above the card's points adds nothing.
    give(options, fn.energyReduce, ivo.cur_energy + Math.max(0, cardData.enPoint - need))
    // Still sees the energy from before the spending, since give only queues the operation and
    // leaves cur_energy alone.
    allEnergy(options)
  },
}
