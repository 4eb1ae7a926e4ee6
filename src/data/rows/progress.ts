import type { Cell } from './cell'

export interface RankLevel {
  id: number
  rankName: string
  /** Stars from this level to the next. */
  nextNeedStar: number
  /** Icon name; the part before "_" names the tier. */
  url: string
}

/** A rank level with its share of the ad-free privilege. */
export interface LevelRow {
  levelID: number
  levelName: string
  maxStars: number
  useIcon: string
  /** Videos that may be skipped each day. */
  freeAdNum: number
  /** Videos after which the rest of the day is free. */
  needRewardNum: number
  /** Name of the privilege tier. */
  advName?: string
}

export interface GloryRoadRow {
  id: number
  cupCost: number
  /** Cups at which the level begins. */
  totalCup: number
  /** The rewards come again for every further `cupCost` cups. */
  repeat: boolean
  /** The reward, and the one for holders of the privilege: item id and count. */
  pid?: number
  num?: number
  extra_pid?: number
  extra_num?: number
  /** How often they were taken. */
  get_time: number
  get_extra_time: number
  /** 0 not taken, -1 taken. */
  state: number
  extra_state: number
}

export interface TaskData {
  tid: number
  name: string
  des: string
  r_des: string
  r_id: number
  r_num: number
  /** Count that finishes the task. */
  r_count: number
  lv: number
  /** What claiming with a video adds; 0 for nothing. */
  extra_id: number
  extra_num: number
}

export interface InviteRow {
  id: number
  des: string
  /** Invited players needed. */
  need: number
  /** Currency id and amount. */
  res: number
  res_num: number
  /** Item id and count. */
  pid: number
  num: number
  /** Who was invited, their head pictures, and whether the reward was taken. */
  invitedArr?: number[]
  headUrlArr?: string[]
  state?: number
}

export interface DayRankReward {
  area: string
  reward: string
  id: number
}

/** What a bounty run with so many wins gives. */
export interface BountyReward {
  winCount: number
  gold: number
  dust: number
  cup: number
  medal?: number
  star?: number
  silverStar?: number
  /** Kind of the item: 1 an experience card, 2 an equipment card. */
  rewardID: number
  /** Id and count, joined by "|" and apart. */
  item: Cell
  itemArr: string[]
}

export interface SeasonRow {
  sid: number
  rewardArr: string[]
  /** Local date and time, joined by a blank. */
  s_time: string
  e_time: string
}

export interface StoryRow {
  storyID: number
  /** Chapter ids joined by "|". */
  chapterID: Cell
}

/** Clue texts in the columns "clue1" to "clue49". */
export interface StoryDetailRow {
  storyID: number
  writer: string
  [clue: `clue${number}`]: string | undefined
}
