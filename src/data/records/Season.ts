import { clock } from '../../engine'
import { serverTime, viewDateToTimeStamp } from '../../framework/utils/times'
import { type Keyed, valuesOf } from '../keyed'
import { Words } from '../LanguageUtils'
import type { SeasonRow } from '../rows'

const DAY = 86_400_000

/** What a player reached in a season: stars and board places of the three modes. */
export interface SeasonResult {
  sid: number
  star_rank: number
  star_number: number
  adventure_rank: number
  adventure_number: number
  crazy_rank: number
  crazy_number: number
}

/** The seasons of the ranked modes. */
export class Season {
  base: Keyed<SeasonRow> = {}
  /** The running season; 0: none is known. */
  sid = 0
  /** Its end in ms since 1970; 0: not told. */
  s_end_time = 0
  /** Earlier seasons; `islook` is 0 until the player has seen the result. */
  histroy: (SeasonResult & { islook: number })[] = []
  /** The result still to be shown. */
  lastSeason: SeasonResult | null = null

  /** The season of this moment by the device's clock, else the last one of the table. */
  getSid(): number {
    const seasons = valuesOf(this.base)
    const now = clock.wall
    const running = seasons.find(row => +this.changeDate(row.s_time) <= now && now <= +this.changeDate(row.e_time))
    return (running ?? seasons.at(-1))?.sid ?? 0
  }

  getEndTime(): string {
    return this.endTime(this.s_end_time)
  }

  /** The time left in whole days. An end that is past or unknown reads like one that is far away. */
  endTime(endTime: number): string {
    const days = Math.trunc((endTime - serverTime()) / DAY)
    const season = Words.TIPUTILS_SEASON_END_1 + this.seasonName()
    if (days < 0 || days >= 15) return season + Words.TIPUTILS_SEASON_END_UNKNOW
    return season + Words.TIPUTILS_SEASON_END_2 + days + Words.TIPUTILS_TEXT_T
  }

  seasonName(): string {
    return Words.TIPUTILS_SEASON_NAME
  }

  /** A time in ms since 1970, or a local date text of the table. */
  changeDate(value: number | string): Date {
    return new Date(typeof value === 'string' ? viewDateToTimeStamp(value) : value)
  }
}
