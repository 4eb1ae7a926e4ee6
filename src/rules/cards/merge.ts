/*
 * Folds the operations of a card into one record keyed by player, operation code and subject. A
 * table of rules decides for each code how the key is built and which numbers are added; codes
 * without a rule of their own keep their operations separate. Sums are written into the first
 * operation of a group, not into a copy, so the list passed in changes and may be folded only
 * once.
 */
import { enumx } from './enumx'
import type { AdvBuff, CardBuff, EffectOperation, Sides } from './records'
import { getBuffUuid } from './utils'

/** The operations of a card on both players, like ones merged, in the order in which each first occurred. */
export type MergedOperations = Record<string, EffectOperation>

type MergeRule = (operation: EffectOperation, merged: MergedOperations) => void

type Buff = CardBuff & AdvBuff
type Amount = 'value' | 'value_limit'

const buffOf = (operation: EffectOperation) => operation.p[0] as Buff

/** For operations that are never merged. */
const apart: MergeRule = (operation, merged) => {
  merged[getBuffUuid()] = operation
}

/** Operations of one kind and subject become one; the first of them carries the sum. */
const summing =
  (subject: (operation: EffectOperation) => string, add: (first: EffectOperation, next: EffectOperation) => void) =>
  (operation: EffectOperation, merged: MergedOperations) => {
    // An experience gain of player 10001 for hero 130101 gets the key '10001-7-130101'. The dashes
    // also keep a key from being an integer, which JavaScript would list before all text keys.
    const key = `${operation.t.uid}-${operation.fn}${subject(operation)}`
    if (merged[key]) add(merged[key], operation)
    else merged[key] = operation
  }

/**
 * Parameters may be numbers or text; without the conversion '5' and 6 would join to '56'.
 */
const addParameter = (index: number) => (first: EffectOperation, next: EffectOperation) => {
  first.p[index] = Number(first.p[index]) + Number(next.p[index])
}

/**
 * Both buffs need every listed field, since a missing one turns the sum into NaN.
 */
const addFields =
  (...fields: Amount[]) =>
  (first: EffectOperation, next: EffectOperation) => {
    for (const field of fields) buffOf(first)[field] = Number(buffOf(first)[field]) + Number(buffOf(next)[field])
  }

/** Equal buffs add up; so does the amount at the end of a hero attribute's text. */
const addBuffs = (first: EffectOperation, next: EffectOperation) => {
  addFields('value')(first, next)
  const [kept, added] = [buffOf(first), buffOf(next)]
  if (!kept.values || !added.values) return
  // '2|1|5' twice becomes '2|1|10'. Attribute and kind are taken from the first buff, so equal
  // keys must mean the same attribute and kind.
  const [attribute, kind, amount] = kept.values.split('|')
  kept.values = `${attribute}|${kind}|${Number(amount) + Number(added.values.split('|')[2])}`
}

const whole = () => ''
const list = () => '-'
const card = (operation: EffectOperation) => `-${buffOf(operation).cardID}`
const cardAndType = (operation: EffectOperation) => `${card(operation)}-${buffOf(operation).type}`

const code = enumx.cardEffectFunType

/**
 * The default for all codes is spread first so that the named rules replace it; placed last it
 * would undo them.
 */
const mergeBuffFns: Record<number, MergeRule> = {
  ...Object.fromEntries(Object.values(code).map(fn => [fn, apart])),
  [code.energyAdd]: summing(whole, addParameter(0)),
  [code.energyReduce]: summing(whole, addParameter(0)),
  [code.energyChange]: summing(whole, addParameter(0)),
  [code.cardBuffAdd]: summing(operation => `${cardAndType(operation)}-${buffOf(operation).key}`, addBuffs),
  [code.advBuffAdd]: summing(
    operation => `-${buffOf(operation).buffID}-${buffOf(operation).type}-${buffOf(operation).key}`,
    addBuffs,
  ),
  [code.expAdd]: summing(operation => `-${operation.p[0]}`, addParameter(1)),
  [code.addCardNumAdd]: summing(whole, addFields('value')),
  [code.extraAddCardNumAdd]: summing(card, addFields('value', 'value_limit')),
  [code.fromTakeRandomACardAndEnergyCostChange]: summing(cardAndType, addFields('value')),
  [code.fromTakeSelectXCardToThrow]: summing(list, addParameter(0)),
  [code.fromThrowSelectXCardToTake]: summing(list, addParameter(0)),
  [code.changeUseMaxAddCardNum_cr]: summing(card, addFields('value')),
  [code.changeUseMaxAddCardNum_ar]: summing(card, addFields('value')),
}

function crMergeBuffValue1(operations: EffectOperation[], merged: MergedOperations) {
  for (const operation of operations) mergeBuffFns[operation.fn](operation, merged)
}

/** Folds the operations of a card, the acting player's before the opponent's. */
export function crMergeBuffValue({ ivo, evo, willAddBuffs }: Sides) {
  const merged: MergedOperations = {}
  // Operations for any other uid are dropped. The two uids must differ, or each operation would be
  // folded twice.
  for (const player of [ivo, evo]) {
    crMergeBuffValue1(
      willAddBuffs.filter(operation => operation.t.uid === player.uid),
      merged,
    )
  }
  return merged
}
