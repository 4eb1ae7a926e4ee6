import { game } from '../../framework/game'
import type { Keyed } from '../keyed'
import { Words, wordOf } from '../LanguageUtils'
import type { TaskData } from '../rows'

/** One of today's tasks. */
export interface TaskEntry {
  tid: number
  /** 0 not claimable, 1 claimable, 2 claimed. */
  task_state: number
  task_progress: number
  task_max: number
  /** 1: was already refreshed. */
  isRefreshed: number
  lv: number
  /** Players who finished this level today. */
  comPlayer: number
}

/** The daily tasks, one for each level. */
export class Task {
  /** The task being worked on. */
  task_id = -1
  task_progress = 0
  task_state = 0
  /** Today's tasks, lowest level first. */
  task_data: TaskEntry[] = []
  /** Whether the reward that was asked for last includes the extra one. */
  withExtra = false
  /** All tasks of the game by id. */
  list: Keyed<TaskData> = {}

  /** Asks how many players have finished each level today. */
  lookComplayer() {
    for (const entry of this.task_data) game.server.send(2520, entry.lv)
  }

  /** How many players have finished the task today, in words. */
  getComPlayer(tid: number): string | undefined {
    const count = this.task_data.find(entry => entry.tid === tid)?.comPlayer
    if (count === undefined) return undefined
    if (count === 0) return Words.TIPUTILS_TASK_WRWC
    return count < 999 ? Words.TIPUTILS_TASK_DONE_1 + count + Words.TIPUTILS_TASK_DONE_2 : Words.TIPUTILS_TASK_DRWC
  }

  /** The number of players who have finished each level today, by level. */
  getComPlayers(): number[] {
    const counts: number[] = []
    for (const entry of this.task_data) counts[entry.lv] = entry.comPlayer
    return Array.from(counts, count => count ?? 0)
  }

  /** The task to show: the lowest one not yet claimed, else the last. */
  doTask(): TaskEntry | undefined {
    return this.task_data.find(entry => entry.task_state < 2) ?? this.task_data.at(-1)
  }

  lvName(lv: number): string | undefined {
    return wordOf(`TIPUTILS_TASK_LV_${lv}`)
  }

  // Nothing in the client calls these; the scripts of a host may

  /** Whether the task is finished, or is none of today's tasks. */
  taskIsCom(tid: number, lv: number): boolean {
    const entry = this.task_data.find(task => task.tid === tid || task.lv === lv)
    return !entry || entry.task_state > 0
  }

  /** The highest finished level. */
  lastComplete(): number {
    return this.task_data.findLast(entry => entry.task_state !== 0)?.lv ?? 0
  }
}
