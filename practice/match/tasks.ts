import type { Account } from '../account/account'
import { tasks } from '../world'
import { lineupOf, type Match, standing } from './Match'
import { activeBonds } from './rules/bonds'
import { heroAtLevel } from './rules/bonuses'

type Count = (match: Match, won: boolean, account: Account) => number

/** What a match adds to each daily task. */
const counts: Record<number, Count> = {
  101: ({ lastFight }) => Number(!!lastFight),
  102: ({ own }) => own.tally.experienceCards,
  104: ({ own }) => own.tally.supplies,
  201: (_, won) => Number(won),
  202: ({ own }) => own.tally.levelUps,
  203: ({ own }) => own.tally.energyCards,
  204: ({ own }) => own.tally.composed,
  301: ({ other }) => other.towers.length - standing(other),
  302: ({ own }) => Number(lineupOf(own).some(({ heroID }) => heroAtLevel(own, heroID) % 10 === 5)),
  304: ({ own }) => own.tally.damage,
  401: (_, won) => Number(won),
  402: ({ own }, won) => Number(won && standing(own) === own.towers.length),
  404: ({ own }) => Number(activeBonds(own).length >= 4),
}

/** Tasks that make progress in matches. */
export const countedTasks = Object.keys(counts).map(Number)

/** The task to win several matches in a row, which begins anew after a defeat. */
const STREAK = 401

/** Counts a match for the player's tasks; true when one has changed. */
export function countTasks(account: Account, match: Match, won: boolean) {
  const changed = account.tasks.filter(task => {
    const before = task.progress
    const isOpen = before < (tasks.get(task.id)?.needed ?? 0)
    if (isOpen && task.id === STREAK && !won) task.progress = 0
    else if (isOpen) task.progress += counts[task.id]?.(match, won, account) ?? 0
    return task.progress !== before
  })
  return changed.length > 0
}
