import { Data } from '../../data/Data'
import { type Id, sameId } from '../../data/ids'
import { BanPickData } from './BanPickData'

export const LINEUP = 5

/** One of the two players who pick. */
export interface Picker {
  readonly uid: Id
  /** The heroes that are picked for good. */
  readonly picked: readonly number[]
}

export const self: Picker = {
  get uid() {
    return Data.user.uid
  },
  get picked() {
    return BanPickData.selfLineup
  },
}

export const enemy: Picker = {
  get uid() {
    return Data.enemy.uid
  },
  get picked() {
    return BanPickData.enemyLineup
  },
}

export const isTurnOf = ({ uid }: Picker) => sameId(BanPickData.operationPlayer, uid)

/** The picked heroes of a player, with those that he has chosen in his current turn but not confirmed yet. */
export const lineupOf = (picker: Picker) =>
  isTurnOf(picker) ? [...picker.picked, ...BanPickData.tempChoiceList] : [...picker.picked]

export const isComplete = () => [self, enemy].every(({ picked }) => picked.length === LINEUP)

/** Beginners are pointed to what they can do. */
export const isRookie = () => Data.user.star_number <= Data.gc.rankRookieLevel
