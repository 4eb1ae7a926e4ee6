/*
 * Pays out finished daily tasks and swaps an unfinished one, once per level, for another of the
 * same level. The account holds the progress, while the task table gives the level, the amount
 * needed and the rewards. After a swap the whole list is pushed, so that the client sees the new
 * task.
 */
import type { Account, Task } from '../account/account'
import { gain } from '../account/holdings'
import type { Field } from '../host'
import { countedTasks } from '../match/tasks'
import { draw, type Random } from '../random'
import { tasks as rows } from '../world'

/** Daily tasks. */
export const tasks: Field = {
  2510: (ask, { account }) => {
    const task = account.tasks.find(({ id }) => id === ask.taskId)
    const row = rows.get(ask.taskId)
    if (!task || !row || task.claimed || task.progress < row.needed) return { state: -1 }
    task.claimed = true
    gain(account, row.reward)
    if (ask.doubled && row.extra) gain(account, row.extra)
    return { state: 1, taskId: task.id, rate: 1 + ask.doubled }
  },
  2520: ask => ({ code: 1, level: ask.taskLevel, count: [0, 1240, 386, 97, 8][ask.taskLevel] ?? 0 }),
  2540: (ask, { account, push, random }) => {
    const task = account.tasks.find(({ id }) => rows.get(id)?.level === ask.taskLevel)
    if (!task || task.replaced) return { code: -1 }
    if (task.progress >= (rows.get(task.id)?.needed ?? 0)) return { code: -2 }
    const others = tasksOf(ask.taskLevel).filter(id => id !== task.id)
    const [id] = draw(others, 1, random)
    // The task is changed in place and keeps its spot in the list. Its claimed flag needs no
    // reset, because an unfinished task can't have been claimed.
    Object.assign(task, { id, progress: 0, replaced: true })
    push(2500, taskList(account))
    return { code: 1 }
  },
}

const tasksOf = (level: number) => countedTasks.filter(id => rows.get(id)?.level === level)

/** Draws one task of each level. */
export const dailyTasks = (random: Random): Task[] =>
  [1, 2, 3, 4].map(level => {
    const [id] = draw(tasksOf(level), 1, random)
    return { id, progress: 0, claimed: false, replaced: false }
  })

export const taskList = (account: Account) => ({
  tasks: account.tasks.map(({ id, progress, claimed, replaced }) => {
    const max = rows.get(id)?.needed ?? 1
    // 0 is under way, 1 ready to claim, 2 claimed. With 7 of 5 done and nothing claimed, the state
    // is 1 and the progress sent is 5.
    const state = claimed ? 2 : Number(progress >= max)
    return { taskId: id, state, progress: Math.min(progress, max), max, refreshed: Number(replaced) }
  }),
})
