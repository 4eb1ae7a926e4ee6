import { getCnReg } from '../../framework/utils/texts'
import { Data } from '../Data'
import { Words } from '../LanguageUtils'
import { starLevelId } from '../proxy/ranks'
import type { LevelRow } from '../rows'

/** Rewarded videos: today's counters, and the privilege of skipping videos, which grows with the rank. */
export class Adv {
  /** The privilege of each rank level; levels whose names share their Chinese characters form one tier. */
  excal_ad: LevelRow[] = []
  /** Videos that may still be skipped today, and videos watched today. */
  today_free_video_time = 0
  today_looked_video_time = 0

  // The reward for watching several videos

  /** Currency id and amount. */
  reward: [number, number] | [] = []
  /** Videos watched towards it, and videos needed. */
  curVideoTime = 1
  allVideoTime = 10
  /** Videos and claims left. */
  videoTime = 1
  surpGetTime = 0
  /** Pause between videos in seconds, and what is left of the running one. */
  videoCdTime = 300
  nextCdTime = 0

  /** Adds a rank level and names its tier. */
  saveExcal(row: LevelRow) {
    row.advName = getCnReg(row.levelName) + Words.TIPUTILS_TEXT_TQ
    this.excal_ad.push(row)
  }

  getVideoDataByLevelID(levelID: number): LevelRow | undefined {
    return this.excal_ad.find(row => row.levelID === levelID)
  }

  /** The last level of the tier before. */
  getPreLevelID(levelID: number): number {
    return this.#neighbour(levelID, -1)
  }

  /** The first level of the next tier. */
  getNextLevelID(levelID: number): number {
    return this.#neighbour(levelID, 1)
  }

  #neighbour(levelID: number, step: 1 | -1): number {
    const rows = this.excal_ad
    const start = Math.max(
      rows.findIndex(row => row.levelID === levelID),
      0,
    )
    let place = start
    while (rows[place]?.advName === rows[start]?.advName && rows[place + step]) place += step
    return rows[place]?.levelID ?? 0
  }

  /** The best of the player's three star counts. */
  getMaxStars(): number {
    const { star_number, adventure_number, crazy_number } = Data.user
    return Math.max(star_number, adventure_number, crazy_number)
  }

  /** Free skips left today. */
  nextVideoIsFree(): number {
    return this.today_free_video_time
  }

  /** Whether enough videos were watched today to skip all others. */
  nextVideoIsJump(): boolean {
    const row = this.getVideoDataByLevelID(starLevelId(this.getMaxStars()))
    return row !== undefined && this.today_looked_video_time >= row.needRewardNum
  }
}
