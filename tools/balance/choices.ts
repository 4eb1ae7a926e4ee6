import { Mode } from '../../practice/match/Match'
import { readHand } from '../../practice/match/rules/worth'
import { lineupOf } from '../../practice/others'
import { draw, randomFrom } from '../../practice/random'
import { heroes } from '../../practice/world'
import { type Choose, duel, equals } from './duel'
import type { Rates } from './fights'

const [PLAY, DISCARD] = [1, 2]

/** Plays any card that can be paid for; when there is none, any is thrown away. */
const byChance: Choose = (match, side) => {
  const hand = readHand(match, side)
  const [use] = draw(hand, 1, side.random)
  const [payable] = draw(
    hand.filter(({ type, cost }) => type === PLAY && cost <= side.record.cur_energy),
    1,
    side.random,
  )
  return payable ?? (use && { type: DISCARD, cardId: use.cardId })
}

/** The six cards with which a hero begins where none are picked. */
const firstCards = (heroId: number) => heroes.get(heroId)?.cards.slice(0, 6) ?? []

/** How often a player who chooses his cards wins against an equal one who leaves that to chance. */
export function choiceRates(matches: number): Rates {
  const rateIn = (mode: number, cardsOf?: typeof firstCards) => {
    const won = Array.from({ length: matches }, (_, seed) => {
      const lineup = lineupOf([...heroes.keys()], randomFrom(seed))
      return duel(equals(mode, lineup, seed, cardsOf), { other: byChance })
    })
    return won.filter(Boolean).length / matches
  }
  return new Map([
    ['ranked', rateIn(Mode.pick)],
    ['crazy', rateIn(Mode.crazy, firstCards)],
    ['adventure', rateIn(Mode.adventure, firstCards)],
  ])
}
