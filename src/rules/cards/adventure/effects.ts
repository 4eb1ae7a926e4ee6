/*
 * Translates the cells of a blessing or pact row into operations that hand out buffs. An effect is
 * looked up in advCardEffect by the letter f and its code, reads the cells of the half that runs,
 * and appends to willAddBuffs. The player records are only named as receivers and not changed
 * here, so nothing takes effect until that list is carried out. Hero attributes take a path of
 * their own, which other code can enter with a ready attribute text instead of a row half.
 */
import { attributeFields, soundAttribute } from '../attributes'
import { amount, cellsOf, pair, whole } from '../cells'
import { enumx } from '../enumx'
import type { AdvBuff, AdventureBuffRow, CardPlayerVO, Cell, EffectOperation, Half, Sides } from '../records'
import { getBuffUuid } from '../utils'

/** The argument of an effect: both players, the row of the blessing or pact, and the half of it that runs. */
export interface AdvEffectOptions extends Sides {
  buffData: AdventureBuffRow
  baseOrTrigger: Half
}

type AdvEffect = (options: AdvEffectOptions) => void
type Cells = ReturnType<typeof cellsOf>
/**
 * The acting player is ivo and the opponent evo. Both are keys of the options, so options[side] is
 * the record that receives the operation.
 */
type Side = 'ivo' | 'evo'

/**
 * Some entries below take a cell named type out of their cells; inside those functions it hides
 * this constant.
 */
const type = enumx.cardRoomAdvBuffType
const fn = enumx.cardEffectFunType

/**
 * Gives codes without an effect an entry, which sets them apart from unknown codes, whose lookup
 * is undefined.
 */
const nothing: AdvEffect = () => {}

const add = (options: AdvEffectOptions, side: Side, code: number, ...p: EffectOperation['p']) =>
  options.willAddBuffs.push({ fn: code, t: options[side], p })

/**
 * The fields are spread last, so an effect can replace the key and value of 1; one that gives no
 * fields, such as f27, keeps both.
 */
const newBuff = (
  { buffData, baseOrTrigger }: AdvEffectOptions,
  buffType: number,
  fields: Partial<AdvBuff>,
): AdvBuff => ({
  uuid: getBuffUuid(),
  buffID: buffData.buffID,
  type: buffType,
  belong: baseOrTrigger,
  key: 1,
  value: 1,
  ...fields,
})

/** An effect that gives one side a buff. */
const buff =
  (
    side: Side,
    buffType: number,
    fields: (cells: Cells) => Partial<AdvBuff> = () => ({}),
    code: number = fn.advBuffAdd,
  ) =>
  (options: AdvEffectOptions) => {
    // The cells are read when the effect runs, not when the table is built, so one entry serves
    // both halves of any row with its code.
    const cells = cellsOf(options.buffData, options.baseOrTrigger)
    add(options, side, code, newBuff(options, buffType, fields(cells)))
  }

/** An effect that gives the acting player a buff which is never merged with equal ones. */
const single = (buffType: number, fields: (cells: Cells) => Partial<AdvBuff>) =>
  buff('ivo', buffType, fields, fn.advBuffAddNoMerge)

const attribute =
  (side: Side, isAdd: number): AdvEffect =>
  options =>
    cr_adv_giveHeroAddAttribute(options, options[side], options.buffData, options.baseOrTrigger, isAdd)

const gain = ({ count }: Cells) => ({ value: whole(count) })
/**
 * Subtracting from 0 rather than negating keeps a count of 0 from becoming -0.
 */
const loss = ({ count }: Cells) => ({ value: 0 - whole(count) })
/**
 * Floors, where gain cuts toward zero. The two differ for negative fractions: -2.5 becomes -3 here
 * and -2 there.
 */
const lasting = ({ count }: Cells) => ({ value: Math.floor(amount(count)) })
/**
 * Floors before it changes the sign, so 2.5 becomes -2 but -2.5 becomes 3.
 */
const lastingLoss = ({ count }: Cells) => ({ value: 0 - Math.floor(amount(count)) })
/**
 * The coe cell holds the key that a card must meet: count 2.5 and coe 3 give value 2 and key 3.
 */
const dearer = (cells: Cells) => ({ ...lasting(cells), key: amount(cells.coe) })
const cheaper = (cells: Cells) => ({ ...lastingLoss(cells), key: amount(cells.coe) })
/**
 * The cell with the key differs between the effects, target for f7 and f97 but coe for f25, so the
 * caller names it.
 */
const repeat = (key: keyof Cells) => (cells: Cells) => ({
  ...gain(cells),
  key: amount(cells[key]),
  percentAdd: 1,
})

/** The amount, negated when the condition holds. */
const signed = (value: number, negative: boolean) => (negative ? 0 - value : value)

/** Fields of a buff that rewards cards with a certain effect or condition. */
const forCards = ({ count, target, coe }: Cells) => ({ value: amount(count), ckv: amount(target), ckt: amount(coe) })

/**
 * A coe of 1 adds and any other value takes away: count 5 with coe 2 gives -5. Type 2 marks the
 * amount as a percentage.
 */
const money = ({ type, count, coe }: Cells) => ({
  value: signed(amount(count), amount(coe) !== 1),
  isPrecent: type === 2 ? 1 : 0,
})

/** More experience or energy for a player when an experience gain stays below a threshold. */
const smallGain =
  (expType: number, energyType: number): AdvEffect =>
  options => {
    // The value of the buff is the threshold from coe, and the reward comes from count: count 5
    // and coe 20 with type 1 give value 20 and addExp 5. A type other than 1 or 2 gives nothing.
    const { type: kind, count, target, coe } = cellsOf(options.buffData, options.baseOrTrigger)
    const fields = { value: amount(coe), target }
    if (kind === 1) add(options, 'ivo', fn.advBuffAdd, newBuff(options, expType, { ...fields, addExp: amount(count) }))
    if (kind === 2) {
      add(options, 'ivo', fn.advBuffAdd, newBuff(options, energyType, { ...fields, addEnergy: amount(count) }))
    }
  }

/** What the halves of blessings and pacts do, by effect code. */
export const advCardEffect: Record<string, AdvEffect | undefined> = {
  f0: nothing,
  f33: nothing,
  f34: nothing,

  // Heroes
  f1: attribute('ivo', 1),
  f2: attribute('evo', 1),
  f3: attribute('ivo', 0),
  f4: attribute('evo', 0),
  f31: smallGain(type.meAddExp, type.meAddEnergy),
  f32: smallGain(type.heAddExp, type.heAddEnergy),
  f37: buff('ivo', type.percentAddEffect, ({ count, coe }) => ({ value: amount(count), key: amount(coe) })),
  // Gives no buff but a number for a race or profession, taken from target. Count 1 with coe 2
  // counts down, so target 52 receives -1.
  f38: options => {
    const { count, target, coe } = cellsOf(options.buffData, options.baseOrTrigger)
    add(options, 'ivo', fn.addRaceOrDutyNum, amount(target), signed(amount(count), amount(coe) === 2))
  },

  // Cards dealt
  f5: buff('ivo', type.foreverAddCardNumChange, lastingLoss),
  f6: buff('evo', type.foreverAddCardNumChange, lastingLoss),
  f35: buff('ivo', type.foreverAddCardNumChange, lasting),
  f36: buff('evo', type.foreverAddCardNumChange, lasting),
  f101: buff('ivo', type.eachRoundStartWinOrLoseAddCardNumChange, cells => ({
    ...gain(cells),
    isUseWin: amount(cells.coe) === 1,
    percentAdd: 1,
  })),

  // Energy
  f8: buff('ivo', type.eachRoundStartEnergyChange, gain),
  f9: buff('evo', type.eachRoundStartEnergyChange, gain),
  f10: buff('ivo', type.eachRoundEndEnergyChange, loss),
  f11: buff('evo', type.eachRoundEndEnergyChange, loss),
  f12: buff('ivo', type.round1StartEnergyChange, gain),
  f13: buff('evo', type.round1StartEnergyChange, gain),
  f14: buff('ivo', type.round1StartEnergyChange, loss),
  f15: buff('evo', type.round1StartEnergyChange, loss),
  f16: buff('ivo', type.eachRoundDiscardEnergyChange, gain),
  f17: buff('ivo', type.eachRoundDiscardEnergyChange, loss),
  f20: buff('evo', type.eachRoundDiscardEnergyChange, gain),
  f21: buff('evo', type.eachRoundDiscardEnergyChange, loss),
  f30: buff('ivo', type.washCardByForEverAddCardNumToEnergyChange, () => ({ value: 0 })),
  f100: buff('ivo', type.energyCardAddOrReduceValue, ({ count, coe }) => ({
    value: signed(whole(count), amount(coe) === 2),
    percentAdd: 1,
  })),
  f102: single(type.eachRoundStartTowerNumEnergyChange, ({ type, count, coe }) => ({
    value: signed(whole(count), type !== 1),
    isUserMeTower: amount(coe) === 1,
    percentAdd: 1,
  })),

  // Costs
  f18: buff('ivo', type.meetKeyCardCostChange, dearer),
  f19: buff('ivo', type.meetKeyCardCostChange, cheaper),
  f22: buff('evo', type.meetKeyCardCostChange, dearer),
  f23: buff('evo', type.meetKeyCardCostChange, cheaper),
  f29: options => {
    const { count, coe } = cellsOf(options.buffData, options.baseOrTrigger)
    // The count holds the number of cards and the reduction: 3|2 adds three operations with value
    // -2.
    const [cards, change] = pair(count)
    const fields = { value: 0 - whole(change), key: amount(coe), percentAdd: 1 }
    // Built once outside the loop, so that the copies share one uuid and can be known as one
    // allowance.
    const cheaperCards = newBuff(options, type.eachRoundXCardNumMeetKeyCardCostChange, fields)
    for (let card = 0; card < cards; card++) add(options, 'ivo', fn.advBuffEachRoundResetAdd, cheaperCards)
  },

  // Cards that act more than once
  f7: buff('ivo', type.eachRoundFirstExtraAllEffectNum, repeat('target')),
  f97: buff('ivo', type.eachRoundFirstExtraAllEffectNumNoDelete, repeat('target')),
  f25: options => {
    const cells = cellsOf(options.buffData, options.baseOrTrigger)
    // Both players receive the same buff object with the same uuid, so a change made to it in
    // place would reach both operations.
    const shared = newBuff(options, type.iAndEnemyMeetKeyExtraAllEffectNum, repeat('coe')(cells))
    add(options, 'ivo', fn.advBuffAdd, shared)
    add(options, 'evo', fn.advBuffAdd, shared)
  },

  // Waiting for something to happen
  f24: buff('ivo', type.towerDestoryRemoveAdvBuff, () => ({ value: 0 })),
  f26: buff('ivo', type.gteEnergyExecAnotherEffect, ({ coe }) => ({ value: whole(coe) })),
  f27: buff('ivo', type.myHeroUplvExecAnotherEffect),
  f28: buff('ivo', type.hisHeroUplvExecAnotherEffect),
  f88: single(type.rangeRoundExecEffect, ({ type, count, target, coe }) => ({
    roundNumber: amount(target),
    roundType: type,
    roundValue: count,
    roundLgte: amount(coe),
  })),
  f90: single(type.eachPlayXKeyWordCardAddExp, forCards),
  f91: single(type.eachPlayXKeyWordCardAddEnergy, forCards),
  f92: single(type.eachRoundFristPlayXKeyWordExpCardCostEffectMul, forCards),
  f96: single(type.eachPlayLtEnergyCardAddOrReduceAttribute, ({ count, target, coe }) => ({
    value: count,
    target: amount(target),
    ltv: amount(coe),
    percentAdd: 1,
  })),

  // Rewards
  f94: single(type.advBaseMoneyAdd, money),
  f95: single(type.advExtraMoneyAdd, money),
}

/** Gives a player's heroes the attribute of one half of a row. */
export function cr_adv_giveHeroAddAttribute(
  { willAddBuffs }: Sides,
  record: CardPlayerVO,
  row: AdventureBuffRow,
  half: Half,
  isAdd = 1,
) {
  const { target, count } = cellsOf(row, half)
  // The count is passed as text because for attributes it is not a number but parts joined by
  // bars, as in 3|1|10.
  cr_adv_giveHeroAddAttribute_value(willAddBuffs, record, row, target, String(count), isAdd)
}

/**
 * Takes target and attribute directly and needs only the buffID of the row, so it also serves
 * attributes that do not stand in the cells of a half.
 */
export function cr_adv_giveHeroAddAttribute_value(
  operations: EffectOperation[],
  record: CardPlayerVO,
  row: { buffID: Cell },
  target: Cell,
  attribute: string,
  isAdd = 1,
) {
  const value = soundAttribute(attribute, row)
  cr_adv_fn_hero_attribute(operations, record, { buffID: row.buffID, target, value, percentAdd: 1, isAdd })
}

function cr_adv_fn_hero_attribute(
  operations: EffectOperation[],
  record: CardPlayerVO,
  grant: { buffID: Cell; target: Cell; value: string; percentAdd: number; isAdd: number },
) {
  operations.push({ fn: fn.advBuffAdd, t: record, p: [attributeBuff(grant)] })
}

/**
 * The spread supplies the key and the numeric value, while values keeps the whole text. For target
 * 51, 3|1|10 and isAdd 1 these are 51^3|1^1 and 10. The fields after the spread win over any of
 * the same name in it.
 */
export const attributeBuff = ({
  buffID,
  target,
  value: values,
  percentAdd,
  isAdd,
}: Parameters<typeof cr_adv_fn_hero_attribute>[2]): AdvBuff => ({
  uuid: getBuffUuid(),
  buffID,
  type: type.addHeroAttribute,
  ...attributeFields(target, values, isAdd),
  target,
  values,
  percentAdd,
  isAdd,
})
