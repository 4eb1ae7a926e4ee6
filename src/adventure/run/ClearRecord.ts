import type { RunHero } from '../../data/player'
import type { EventName } from '../../framework/EventName'

/** A run that was won, the player's own or a strategy that others can follow. */
export interface ClearRecord {
  rid: string
  list: RunHero[]
  blessArr: number[]
  demonArr: number[]
  /** Milliseconds since 1970. */
  time: number
  /** A level of the adventure's ranks. */
  difficulty: number

  // Only in shared records

  /** The author. */
  uid?: number
  author?: string
  /** How often others followed it. */
  hot?: number
  /** 1 normal, 2 hard. */
  sign?: number
  /** The player himself shares it. */
  isShared?: boolean
}

declare module '../../framework/EventArgs' {
  interface EventArgs {
    [EventName.ADVENTURE_CROSS_RECORD_LIST]: [records: ClearRecord[]]
    [EventName.ADVENTURE_SHARE_RECORD_LIST]: [records: ClearRecord[]]
    [EventName.ADVENTURE_ROOKIE_SEARCH_RESULT]: [records: ClearRecord[], page: number]
  }
}
