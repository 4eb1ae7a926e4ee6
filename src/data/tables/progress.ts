/*
 * Turns the raw rows of the progress tables into the records that the game reads from `Data`. Each
 * method of `progressTables` takes the rows of one table, passes them through a converter where
 * one is needed, and puts the result in place of what `Data` held before. Cells that pack several
 * values into one text are split on the way.
 */
import { Data } from '../Data'
import { keyBy } from '../keyed'
import type { BountyReward, Cell, GloryRoadRow, InviteRow, LevelRow, SeasonRow, TaskData } from '../rows'
import { listOf, pairOf } from './cells'

interface CupRow {
  idNum: number
  cupCost: number
  totalCup: number
  isRepeatReceive: number
  reward1: Cell
  reward2: Cell
}

interface TaskRow {
  taskID: number
  taskName: string
  taskDescribe: string
  taskRewardDescribe: string
  rewardPropID: number
  rewardPropNumber: number
  taskNumber: number
  taskLv: number
  taskExtraReward: Cell
}

/** Columns end in the type of the run: 0 deluxe, 1 ordinary. */
type BountyRow = Pick<BountyReward, 'winCount' | 'rewardID'> &
  Record<`${'gold' | 'dust' | 'cup'}_${BountyType}`, number> &
  Record<`item_${BountyType}`, Cell>
type BountyType = 0 | 1

interface InvitesRow {
  inID: number
  introduction: string
  staffNum: number
  coins: Cell
  itemID: number
  itemNum: number
}

interface SeasonTimeRow {
  seasonID: number
  seasonReward: Cell
  seasonStart: string
  seasonEnd: string
}

/**
 * A reward cell such as "100301|2" gives pid 100301 and num 2. There are no defaults here: a cell
 * of "0" leaves both undefined, unlike in `toTask`.
 */
function toGloryRoad(row: CupRow): GloryRoadRow {
  const [pid, num] = pairOf(row.reward1)
  const [extra_pid, extra_num] = pairOf(row.reward2)
  return {
    id: row.idNum,
    cupCost: row.cupCost,
    totalCup: row.totalCup,
    repeat: Boolean(row.isRepeatReceive),
    pid,
    num,
    extra_pid,
    extra_num,
    get_time: 0,
    get_extra_time: 0,
    state: 0,
    extra_state: 0,
  }
}

function toTask(row: TaskRow): TaskData {
  // A row may lack this column, so an empty text stands in for it and the defaults make both
  // numbers 0. "1|200" gives extra_id 1 and extra_num 200.
  const [extra_id = 0, extra_num = 0] = pairOf(row.taskExtraReward ?? '')
  return {
    tid: row.taskID,
    name: row.taskName,
    des: row.taskDescribe,
    r_des: row.taskRewardDescribe,
    r_id: row.rewardPropID,
    r_num: row.rewardPropNumber,
    r_count: row.taskNumber,
    lv: row.taskLv,
    extra_id,
    extra_num,
  }
}

function toInvite(row: InvitesRow): InviteRow {
  const [res = 0, res_num = 0] = pairOf(row.coins)
  return { id: row.inID, des: row.introduction, need: row.staffNum, res, res_num, pid: row.itemID, num: row.itemNum }
}

/**
 * One row carries the columns of both types; type 1 reads `gold_1`, `dust_1`, `cup_1` and
 * `item_1`.
 */
const toBounty = (row: BountyRow, type: BountyType): BountyReward => ({
  winCount: row.winCount,
  rewardID: row.rewardID,
  gold: row[`gold_${type}`],
  dust: row[`dust_${type}`],
  cup: row[`cup_${type}`],
  item: row[`item_${type}`],
  itemArr: listOf(row[`item_${type}`]),
})

/**
 * Date and time are joined by an underscore in the table: "2025.07.01_00:00:00" becomes
 * "2025.07.01 00:00:00". Only the first underscore is replaced.
 */
const toSeason = (row: SeasonTimeRow): SeasonRow => ({
  sid: row.seasonID,
  rewardArr: listOf(row.seasonReward),
  s_time: row.seasonStart.replace('_', ' '),
  e_time: row.seasonEnd.replace('_', ' '),
})

/** Ranks, the glory road, tasks, the bounty run, invites and seasons. */
export const progressTables = {
  excel_level(rows: LevelRow[]) {
    // Sorting works on the new array from `map`, so `rows` keeps the order of the table for the
    // loop below.
    Data.rankStar.star = rows
      .map(row => ({ id: row.levelID, rankName: row.levelName, nextNeedStar: row.maxStars, url: row.useIcon }))
      .sort((a, b) => a.id - b.id)
    Data.adv.excal_ad = []
    for (const row of rows) Data.adv.saveExcal(row)
  },

  excel_pvpReward220501(rows: CupRow[]) {
    Data.gloryRoad.gloryRoadRewardList = rows.map(toGloryRoad)
  },

  excel_task210925(rows: TaskRow[]) {
    Data.task.list = keyBy(rows.map(toTask), 'tid')
  },

  excel_money210914(rows: BountyRow[]) {
    const { rewardArr } = Data.bountyRoom
    rewardArr.clear()
    for (const row of rows)
      for (const type of [0, 1] as const) rewardArr.set(`${row.winCount}_${type}`, toBounty(row, type))
    // One more than the win count of the last row, so the rows must end with the highest: 12 gives
    // 13. Without rows it is -1 + 1 = 0.
    rewardArr.length = (rows.at(-1)?.winCount ?? -1) + 1
  },

  excel_invite220106(rows: InvitesRow[]) {
    Data.inviteArr = rows.map(toInvite)
  },

  excel_season_time(rows: SeasonTimeRow[]) {
    Data.season.base = keyBy(rows.map(toSeason), 'sid')
  },
}
