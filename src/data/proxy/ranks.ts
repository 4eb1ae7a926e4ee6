import { Data } from '../Data'
import { type Id, int, ints } from '../ids'
import type { RankLevel } from '../rows'

/** A star count shown as a rank. */
export interface RankDisplay {
  /** The star count itself. */
  allStar: number
  /** Badge picture and name of the level the count falls on. */
  url: string
  levelName: string
  /** The name to show. */
  name?: string
  /** Stars that the rank spans, 0 at the top, and those earned within it. */
  nextNeedStar: number
  currentStar: number
}

/** The level on which a star count falls, and its first star; beyond the table the last level, and where it ends. */
function levelAt(stars: number): { level?: RankLevel; start: number; beyond: boolean } {
  const levels = Data.rankStar.star
  let start = 0
  for (const level of levels) {
    const end = start + level.nextNeedStar
    if (stars < end) return { level, start, beyond: false }
    start = end
  }
  return { level: levels.at(-1), start, beyond: true }
}

export function starTransformRank(star: Id): RankDisplay {
  const allStar = int(star)
  const { level, start, beyond } = levelAt(allStar)
  if (!level) return { allStar: 0, url: '', levelName: '', nextNeedStar: 0, currentStar: 0 }
  const { maxStar } = Data.gc
  // Stars of the top rank are counted from its own start.
  const top = beyond ? level.nextNeedStar === 0 : allStar >= maxStar
  const shown = top ? (Data.rankStar.star.at(-1) ?? level) : level
  return {
    allStar,
    url: level.url,
    levelName: level.rankName,
    name: shown.rankName,
    nextNeedStar: shown.nextNeedStar,
    currentStar: allStar - (top ? maxStar : start),
  }
}

/** Id of the level on which a star count falls. */
export const starLevelId = (star: Id): number => levelAt(int(star)).level?.id ?? 0

/** The star count at which a level begins, with the stars earned within it. */
export function rankTransformStar(levelId: number, earned = 0): number {
  const levels = Data.rankStar.star
  const place = levels.findIndex(({ id }) => id >= levelId)
  const below = place < 0 ? levels : levels.slice(0, place)
  return below.reduce((sum, { nextNeedStar }) => sum + nextNeedStar, earned)
}

/** Currency or item, and amount, that a place on a board (1 ranked, 2 wins, 3 adventure, 4 duel) earns each day. */
export function getRankEverydayReward(board: number, place: number): number[] | undefined {
  const rows = Data.dayRankReward[board]
  if (!rows) return [1, 0]
  const row = rows.find(({ area }) => {
    const places = ints(area)
    return place >= Math.min(...places) && (places.length === 1 || place <= Math.max(...places))
  })
  return row && ints(row.reward)
}
