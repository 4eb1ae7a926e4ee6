import { newDeck } from '../account/decks'
import type { Host } from '../host'
import { constants } from '../world'
import { type Match, Mode, type Offer, type Side } from './Match'
import type { MatchPlan } from './plan'
import { countPiles } from './rules/piles'
import { opponentSide, playerSide } from './rules/sides'

/** Both lineups of the first match. */
const [OWN, OTHER] = [0, 5].map(at => newDeck(constants.cardGroup_defaultInitHero.slice(at, at + 5)))

/** The knight stands behind a hunter, until the player learns to change places. */
const [knight, , hunter] = OWN.heroes
;[knight.position, hunter.position] = [hunter.position, knight.position]

/** The player's cards in the order in which they are drawn: each round deals three and refills three more. */
const CARDS = [
  ...[40301, 20803, 20201, 20704, 20703, 20804],
  ...[20203, 40304, 20303, 20301, 20801, 20702],
  ...[20701, 40303, 20204, 20202, 20304, 20802, 40302, 20302],
]

/** Whether every hero begins with this card. The opponent has no others, which could upset the lesson. */
const isPlain = (card: number) => card % 100 <= 4

/**
 * Energy at the beginning of the first round. It pays for all its cards, since none can be thrown away yet, and what is
 * left is too little for those of the second one, so that the player learns to discard.
 */
const ENERGY = 13

const OFFERS: Offer[] = [
  { id: '10002', type: 'equip', price: 20, bought: false },
  { id: '10006', type: 'equip', price: 20, bought: false },
  { id: 'prop_uplvRune', type: 'prop', price: 20, bought: false },
  { id: '35301', type: 'fetter', price: 20, bought: false },
]

/** The first match of a new player: everybody has the same heroes, cards and supplies. */
export function lessonSides(host: Host): [own: Side, other: Side] {
  const { account, others, random } = host
  const decks = [OWN, newDeck([]), newDeck([])]
  const own = playerSide({ ...account, decks, activeDeck: 1 }, Mode.free, random)
  const other = opponentSide({ ...others[0], deck: OTHER }, Mode.free, random)
  own.drawPile = CARDS.toReversed()
  other.drawPile = other.drawPile.filter(isPlain)
  countPiles(own)
  countPiles(other)
  // nobody changes the opening hand
  own.chosen = other.chosen = true
  return [own, other]
}

/** What the lesson needs in a round that has just begun. */
export function prepareLesson({ own, round }: Match) {
  own.offers = OFFERS.map(offer => ({ ...offer }))
  if (round === 1) own.record.cur_energy = ENERGY
}

/** The player wins the lesson in the second round, unless the plan wants something else. */
export const lessonPlan = (plan: MatchPlan): MatchPlan => ({
  ...plan,
  outcome: plan.outcome ?? 'win',
  rounds: plan.rounds ?? 2,
})
