import type { EffectColumns } from './cards'
import type { Cell } from './cell'

export interface BlessRow {
  blessID: number
  blessName: string
  blessIcon: string
  blessReq: string
  fetterShow: Cell
}

export interface DemonRow {
  demonID: number
  demonName: string
  demonIcon: string
  demonReq: string
  fetterShow: Cell
}

export interface BossRow {
  enemyID: number
  bossName: string
  bossName_cn: string
  bossIcon: string
  /** Hero ids joined by "|". */
  heroTeam: string
}

export interface AdventureBuffRow extends EffectColumns {
  buffID: number
}

export interface TrainRow {
  trainID: number
  trainName: string
  trainReq: string
  /** Prices by number of trainings taken, joined by "|". */
  trainCost: Cell
  trainBelong: number
  attribute: Cell
}

export interface ChapterRow {
  classOrder: number
  className: string
}

export interface SettleRewardRow {
  rewardID: number
  advBoxNum: number
  failBoxNum: number
  goldStarNum: number
  cupNum: number
}

export interface AdventureLevelRow {
  levelID: number
  /** Experience at which the level starts, and from there to the next; 0 at the top. */
  sumLvExp: number
  lvExp: number
}
