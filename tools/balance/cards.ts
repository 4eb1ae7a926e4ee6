import { newDeck } from '../../practice/account/decks'
import { gainHero } from '../../practice/account/holdings'
import { Mode } from '../../practice/match/Match'
import { cardTable } from '../../practice/match/rules/tables'
import { worthOfCard } from '../../practice/match/rules/worth'
import type { Requests } from '../../practice/messages'
import { draw } from '../../practice/random'
import type { RequestId } from '../../practice/wire/catalogue'
import { heroes } from '../../practice/world'
import type { CardRow } from '../../src/rules/cards'
import type { Rates } from './fights'
import { playMatch } from './matches'
import { Table } from './Table'

const USE_CARD = 4003
const [EXPERIENCE, ENERGY] = ['1', '2']
/** Experience by which cards may differ without one being better. */
const ALIKE = 10

/** Pairs a hero's own card with the plain one of the same kind that the hero has from the start. */
function comparable(cardId: number, [energy, , experience, army]: readonly number[]): [CardRow, CardRow][] {
  const row = cardTable.get(cardId)
  const [keyword] = String(row?.cardKeyWord).split('|')
  const plain = cardTable.get({ [EXPERIENCE]: experience, [ENERGY]: energy }[keyword] ?? 0)
  return row && plain && cardId > army ? [[row, plain]] : []
}

/** A table that reports every card just before it is played. */
class WatchedTable extends Table {
  onPlay?: () => void

  override ask<Id extends RequestId>(id: Id, request: Requests[Id]) {
    if (id === USE_CARD) this.onPlay?.()
    return super.ask(id, request)
  }
}

/** How often a hero's own card would be worth more than the plain one, compared whenever a card is played. */
export function cardRates(matches: number): Rates {
  const tally = new Map<CardRow, number[]>()
  for (let seed = 0; seed < matches; seed++) {
    const table = new WatchedTable(seed, false)
    const lineup = draw(heroes.keys(), 5, table.random)
    for (const id of lineup) gainHero(table.account, id)
    table.account.decks[0] = newDeck(lineup)
    table.onPlay = () => {
      const { running } = table.matches
      if (!running) return
      for (const cards of lineup.map(hero => heroes.get(hero)?.cards ?? [])) {
        for (const [row, plain] of cards.flatMap(card => comparable(card, cards))) {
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
