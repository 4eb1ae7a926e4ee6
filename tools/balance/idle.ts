import { EASY } from '../../practice/adventure/state'
import { Mode, Phase } from '../../practice/match/Match'
import { collect } from './chores'
import { actInMatch } from './player'
import { Table } from './Table'
import { wealthOf } from './wealth'

/** Watches so many fights without playing a card, and gives up. */
function surrender(table: Table, fights: number) {
  for (;;) {
    const { running } = table.matches
    if (running?.phase === Phase.play && !running.own.finished) {
      const { mode, round } = running
      table.ask(round > fights ? 4015 : 4326, { mode })
      if (round > fights) return
    } else if (!running || !actInMatch(table, running)) table.wait()
  }
}

function fleeFromMatch(table: Table, mode: number, fights: number) {
  table.ask(3001, { mode, isGuide: 0 })
  surrender(table, fights)
}

/** Everything that a player can begin and give up, at once or after some fights. */
const flights: Record<string, (table: Table, fights: number) => void> = {
  ranked: (table, fights) => fleeFromMatch(table, Mode.pick, fights),
  crazy: (table, fights) => fleeFromMatch(table, Mode.crazy, fights),
  adventure(table, fights) {
    const { adventure } = table.account
    adventure.wanted.push('enemyNormal')
    table.ask(20034, { point: 1, difficulty: EASY, flag: 0 })
    table.ask(20002, { isGuide: 0, difficulty: EASY, point: 1, levelId: 1 })
    const [{ id: eventId }] = adventure.run?.board.values() ?? []
    table.ask(20008, { eventId, choice: {} })
    surrender(table, fights)
    table.ask(20017, {})
  },
  bounty(table) {
    table.ask(3501, { roomType: 0 })
    table.ask(3550, {})
    table.ask(3570, {})
  },
}

/** What a minute brings, in medals, to somebody who plays no card and gives up after so many fights. */
function earnedBy(flight: (table: Table, fights: number) => void, fights: number, seed: number) {
  const table = new Table(seed)
  const { account } = table
  // whatever else waits for a new player, and the day's tasks, which may also ask for fights
  collect(table)
  account.tasks = []
  const [before, start] = [wealthOf(account), table.now()]
  flight(table, fights)
  const minutes = Math.max(1, table.now() - start) / 60_000
  for (const box of account.winBoxes) box.unlockedAt = 0
  collect(table)
  return (wealthOf(account) - before) / minutes
}

/** What earns something without being played. */
export const paidFlights = () =>
  [0, 1].flatMap(fights =>
    Object.entries(flights).flatMap(([name, flight], seed) => {
      const earned = Math.round(earnedBy(flight, fights, seed))
      return earned > 0 ? `${name}, given up after ${fights} fights, earns ${earned} medals a minute` : []
    }),
  )
