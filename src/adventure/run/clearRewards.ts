import { CurrencyTypes } from '../../data/CurrencyTypes'
import type { SettleRewardRow } from '../../data/rows'

/** What a run has brought: a currency, or boxes. */
export interface RewardRow {
  /** Currency; a loss has a negative number. */
  id?: number
  number: number
  /** A box of the adventure, or one of consolation; `tn` 0: there was no room for it. */
  winBox?: 1
  failBox?: true
  tn?: number
  /** Factors by which the boxes and the cups were multiplied. */
  boxRate?: number
  multiple?: number
  /** 1: nobody in the world had cleared with this lineup before. */
  worldCross?: number
  /** Fewer stars were lost than were due. */
  isProtected?: boolean
  /** The change in the account, where it differs from the number shown. */
  credited?: number
}

/** The rewards that a clear can bring, in the order in which they are shown. */
export function clearRewards(row: SettleRewardRow | undefined, tn: number): RewardRow[] {
  if (!row) return []
  const { advBoxNum, failBoxNum, goldStarNum, cupNum } = row
  const rewards: RewardRow[] = [
    { winBox: 1, number: advBoxNum, tn },
    { failBox: true, number: failBoxNum, tn },
    { id: CurrencyTypes.STAR, number: goldStarNum },
    { id: CurrencyTypes.CUP, number: cupNum },
  ]
  return rewards.filter(({ number }) => number)
}
