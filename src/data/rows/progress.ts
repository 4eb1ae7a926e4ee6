import type { Cell } from './cell'

export interface RankLevel {
  id: number
  rankName: string
  /** Stars from this level to the next. */
  nextNeedStar: number
  /** Icon name; the part before "_" names the tier. */
  url: string
}

/** A rank level, with the videos that it lets a player skip. */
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
  /** Extra reward for claiming with a video: id and count, 0 for none. */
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
  /** Uids of the invited players, their head pictures, and 1 once the reward was taken. */
  invitedArr?: number[]
  headUrlArr?: string[]
  state?: number
}

export interface DayRankReward {
  area: string
  reward: string
  id: number
}

/** Rewards of a bounty run that ends with this number of wins. */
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
  /** Id and count of the item, joined by "|" and as a list. */
  item: Cell
  itemArr: string[]
}

export interface SeasonRow {
  sid: number
  rewardArr: string[]
  /** Local date and time, separated by a space. */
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
