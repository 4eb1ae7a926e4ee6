import { BadCell } from '../cells'
import { enumx } from '../enumx'
import { crOutSideConfig } from '../host'
import { crMergeBuffValue, type MergedOperations } from '../merge'
import type { AdventureBuffRow, Cell, Half, Sides } from '../records'
import { type AdvEffectOptions, advCardEffect } from './effects'

interface AdvOptions extends Sides {
  buffID: Cell // the blessing's or pact's row
  baseOrTrigger?: Half // the half to run; without it the row decides
  isBroadCast?: 1 // 1: a buff makes the half run
  outType?: number
  buffData?: AdventureBuffRow
}

/** Effects whose buff runs the other half of the row later. */
const HOLDS_OTHER_HALF = [26, 27, 28]

/** What one row of a blessing or pact does to both players; merged unless it joins the play of a card. */
export function advOutCard(options: AdvOptions, isMerge = 1): MergedOperations | undefined {
  const row = crOutSideConfig.getAdvBuffDataByBuffID(options.buffID)
  if (!row) {
    console.error('冒险buff不存在', options.buffID)
    return undefined
  }
  advDealCard(Object.assign(options, { outType: enumx.outCardType.playCard, buffData: row }))
  return isMerge ? crMergeBuffValue(options) : undefined
}

function advDealCard(options: AdvOptions & { buffData: AdventureBuffRow }) {
  const { baseOrTrigger: half, buffData: row } = options
  if (half ? half === 'base' : !HOLDS_OTHER_HALF.includes(row.triggerEffect)) {
    advDealCardTwoEffect.deal_effect_base(options)
  }
  if (half ? half === 'trigger' : !HOLDS_OTHER_HALF.includes(row.baseEffect)) {
    advDealCardTwoEffect.deal_effect_trigger(options)
  }
}

const advDealCardTwoEffect = {
  deal_effect_base: (options: Sides & { buffData: AdventureBuffRow }) => runHalf({ ...options, baseOrTrigger: 'base' }),
  deal_effect_trigger: (options: Sides & { buffData: AdventureBuffRow }) =>
    runHalf({ ...options, baseOrTrigger: 'trigger' }),
}

function runHalf(options: AdvEffectOptions) {
  const { baseOrTrigger: half, buffData: row } = options
  const code = row[`${half}Effect`]
  const effect = advCardEffect[`f${code}`]
  if (!effect) {
    console.error(`卡牌效果未实现 编号${half}Effect：${code}`, JSON.stringify(row))
    return
  }
  try {
    effect(options)
  } catch (error) {
    if (!(error instanceof BadCell)) throw error
    console.error(error.message, JSON.stringify(row))
  }
}
