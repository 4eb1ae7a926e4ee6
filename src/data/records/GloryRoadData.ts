import { Data } from '../Data'
import { putInBag } from '../proxy/bag'
import type { GloryRoadRow } from '../rows'

/** A reward is due at the end of its level, and a repeating one again after every further `cupCost` cups. */
export const isReached = ({ cupCost, totalCup }: GloryRoadRow, taken: number) =>
  Data.user.maxCup >= (taken + 1) * cupCost + totalCup

/** Some rows reward only holders of the privilege. */
const hasReward = ({ pid }: GloryRoadRow) => pid !== undefined
const isClaimable = (row: GloryRoadRow) => hasReward(row) && isReached(row, row.get_time)

/** The glory road: rewards for the cups that a player has ever won. */
export class GloryRoadData {
  gloryRoadRewardList: GloryRoadRow[] = []
  /** Cups into the current level, cups of that level, its id; empty until the server has told. */
  info: [number, number, number] | [] = []

  /** Credits cups and moves on along the road; true when that reaches another level. */
  gainCups(cups: number): boolean {
    const { user } = Data
    user.cup += cups
    user.maxCup += cups
    const row = this.gloryRoadRewardList.findLast(({ totalCup }) => totalCup <= user.maxCup)
    if (!row) return false
    const [, , level] = this.info
    this.info = [(user.maxCup - row.totalCup) % row.cupCost, row.cupCost, row.id]
    return level !== row.id
  }

  /** Puts a claimed reward into the bag. */
  setRankReward(id: number, extra = false) {
    const reward = this.getRankReward(id, extra)
    if (reward && reward.num > 0) putInBag(reward.id, reward.num)
  }

  /** A reward that the server doesn't name is not taken: a new season has begun since. */
  reopen(taken: ReadonlyMap<number, number>, takenExtra: ReadonlyMap<number, number>) {
    for (const row of this.gloryRoadRewardList) {
      if (!taken.has(row.id)) Object.assign(row, { state: 0, get_time: 0 })
      if (!takenExtra.has(row.id)) Object.assign(row, { extra_state: 0, get_extra_time: 0 })
    }
  }

  /** Marks the normal reward as taken `times` times (0: as often as known), and with `add` once more. */
  setRankRewardState(id: number, times = 0, add = false) {
    for (const row of this.#rows(id)) {
      row.state = -1
      row.get_time = (times || row.get_time) + Number(add)
    }
  }

  /** Does the same with the reward of privilege holders. */
  setRankExtraRewardState(id: number, times = 0, add = false) {
    for (const row of this.#rows(id)) {
      row.extra_state = -1
      row.get_extra_time = (times || row.get_extra_time) + Number(add)
    }
  }

  /** Item or currency and count; count 0 when the row has no such reward. */
  getRankReward(id: number, extra = false): { id: number; num: number } | null {
    const [row] = this.#rows(id)
    if (!row) return null
    return extra ? { id: row.extra_pid ?? 0, num: row.extra_num ?? 0 } : { id: row.pid ?? 0, num: row.num ?? 0 }
  }

  /** Whether a reward can be taken for the first time. */
  getRankIncompleteReward(): boolean {
    return this.gloryRoadRewardList.some(row => row.state === 0 && isClaimable(row))
  }

  /** The first reward that can be taken. */
  getRankOrigin(): { id: number; index: number } | null {
    const index = this.gloryRoadRewardList.findIndex(row => isClaimable(row) && (row.state === 0 || row.repeat))
    return index < 0 ? null : { id: this.gloryRoadRewardList[index].id, index }
  }

  /** The current goal; the last row when everything was taken. */
  doGloryRoad(): GloryRoadRow | undefined {
    return this.gloryRoadRewardList.find(row => row.state === 0 && hasReward(row)) ?? this.gloryRoadRewardList.at(-1)
  }

  #rows(id: number) {
    return this.gloryRoadRewardList.filter(row => row.id === id)
  }
}
