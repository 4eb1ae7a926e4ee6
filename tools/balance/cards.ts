import { newDeck } from '../../practice/account/decks'
import { gainHero } from '../../practice/account/holdings'
import { Mode } from '../../practice/match/Match'
import { cardTable } from '../../practice/match/rules/tables'
import { worthOfCard } from '../../practice/match/rules/worth'
import type { Requests } from '../../practice/messages'
import { lineupOf } from '../../practice/others'
import { draw } from '../../practice/random'
import type { RequestId } from '../../practice/wire/catalogue'
import { heroes } from '../../practice/world'
import type { CardRow } from '../../src/rules/cards'
import type { Rates } from './fights'
import { playMatch } from './matches'
import { Table } from './Table'

const USE_CARD = 4003
const ENERGY = '2'
/** Experience by which cards may differ without one being better. */
const ALIKE = 10

/**
 * Pairs each card that a hero can have with a plain one that he has from the start: energy cards with the first of
 * those, all others with the first one that costs energy.
 */
function comparable(cards: readonly number[]): [CardRow, CardRow][] {
  const [energy, , experience, ...others] = cards.flatMap(id => cardTable.get(id) ?? [])
  return others.map(row => [row, String(row.cardKeyWord) === ENERGY ? energy : experience])
}

/** A table that reports every card just before it is played. */
class WatchedTable extends Table {
  onPlay?: () => void

  override ask<Id extends RequestId>(id: Id, request: Requests[Id]) {
    if (id === USE_CARD) this.onPlay?.()
    return super.ask(id, request)
  }
}

/** How often a card would be worth more than the plain one, each less its price, compared whenever a card is played. */
export function cardRates(matches: number): Rates {
  const tally = new Map<CardRow, number[]>()
  for (let seed = 0; seed < matches; seed++) {
    const table = new WatchedTable(seed, false)
    // some cards are for heroes of one race, others for a mixed lineup
    const lineup = seed % 2 ? lineupOf([...heroes.keys()], table.random) : draw(heroes.keys(), 5, table.random)
    for (const id of lineup) gainHero(table.account, id)
    table.account.decks[0] = newDeck(lineup)
    table.onPlay = () => {
      const { running } = table.matches
      if (!running) return
      for (const cards of lineup.map(hero => heroes.get(hero)?.cards ?? [])) {
        for (const [row, plain] of comparable(cards)) {
          const gain = worthOfCard(running, running.own, row) - worthOfCard(running, running.own, plain)
          const signs = tally.get(row) ?? []
          tally.set(row, signs)
          signs.push(Math.abs(gain) > ALIKE ? Math.sign(gain) : 0)
        }
      }
    }
    table.ask(3001, { mode: Mode.crazy, isGuide: 0 })
    playMatch(table)
  }
  const shareOf = (signs: number[]) => (1 + signs.reduce((sum, sign) => sum + sign, 0) / signs.length) / 2
  return new Map([...tally].map(([{ cardID, cardName }, signs]) => [`${cardName} ${cardID}`, shareOf(signs)]))
}
