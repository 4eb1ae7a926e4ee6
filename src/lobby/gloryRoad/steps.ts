import { Data } from '../../data/Data'
import { isReached } from '../../data/records/GloryRoadData'
import type { GloryRoadRow } from '../../data/rows'

/** The two rewards of a step, as messages tell them apart. */
export const Kind = { PLAIN: 1, PRIVILEGE: 2 } as const
export type Kind = (typeof Kind)[keyof typeof Kind]

/** A step of the road as it is shown. */
export interface Step {
  row: GloryRoadRow
  /** Counted from 1. */
  place: number
  /** The last step, which stands at the top. */
  isPeak: boolean
}

export const steps = (): Step[] =>
  Data.gloryRoad.gloryRoadRewardList.map((row, i, all) => ({ row, place: i + 1, isPeak: i === all.length - 1 }))

/** `far`: the player is not there yet. `locked`: only the privilege is missing. */
export type RewardState = 'claimable' | 'claimed' | 'locked' | 'far' | 'none'

/** The state of a step's reward. A repeating reward can be claimed whenever enough cups have been added. */
export function stateOf({ row, place }: Step, kind: Kind): RewardState {
  const { gloryRoad, user } = Data
  const isPlain = kind === Kind.PLAIN
  const [id, state, taken] = isPlain
    ? [row.pid, row.state, row.get_time]
    : [row.extra_pid, row.extra_state, row.get_extra_time]
  if (id === undefined) return 'none'

  const [, , level = 0] = gloryRoad.info
  const isOpen = isReached(row, taken) && (row.repeat || (state === 0 && level > place))
  if (!isOpen && state === 0) return 'far'
  if (!isPlain && !user.gloryRoadVip) return 'locked'
  return isOpen ? 'claimable' : 'claimed'
}
