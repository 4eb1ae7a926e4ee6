import { EASY } from '../../practice/adventure/state'
import { Mode, Phase } from '../../practice/match/Match'
import { collect } from './chores'
import { actInMatch } from './player'
import { Table } from './Table'
import { wealthOf } from './wealth'

/** Goes on until the player could play his first card, and gives up. */
function surrender(table: Table) {
  const { matches } = table
  while (matches.running?.phase !== Phase.play) {
    if (!matches.running || !actInMatch(table, matches.running)) table.wait()
  }
  table.ask(4015, { mode: matches.running.mode })
}

function fleeFromMatch(table: Table, mode: number) {
  table.ask(3001, { mode, isGuide: 0 })
  surrender(table)
}

/** Everything that a player can begin and give up at once. */
const flights: Record<string, (table: Table) => void> = {
  ranked: table => fleeFromMatch(table, Mode.pick),
  crazy: table => fleeFromMatch(table, Mode.crazy),
  adventure(table) {
    const { adventure } = table.account
    adventure.wanted.push('enemyNormal')
    table.ask(20034, { point: 1, difficulty: EASY, flag: 0 })
    table.ask(20002, { isGuide: 0, difficulty: EASY, point: 1, levelId: 1 })
    const [{ id: eventId }] = adventure.run?.board.values() ?? []
    table.ask(20008, { eventId, choice: {} })
    surrender(table)
    table.ask(20017, {})
  },
  bounty(table) {
    table.ask(3501, { roomType: 0 })
    table.ask(3550, {})
    table.ask(3570, {})
  },
}

/** What can be given up at once and still brings something. */
export const paidFlights = () =>
  Object.entries(flights).flatMap(([name, flight], seed) => {
    const table = new Table(seed)
    const { account } = table
    collect(table)
    const before = wealthOf(account)
    flight(table)
    collect(table)
    return account.winBoxes.length || wealthOf(account) > before ? [name] : []
  })
