import { crCalOutCardCost, enumx } from '../../src/rules/cards'
import { optionsOf } from './cards'
import { lineupOf, type Match, type Side } from './Match'
import { buy } from './supplies'
import { cardTable } from './tables'

const { playCard, discard } = enumx.outCardType
const GIVES_ENERGY = 1

/** What the computer does next with its hand: the dearest card it can pay, else energy, else it throws one away. */
export function nextUse(match: Match, side: Side): { type: number; cardId: number } | undefined {
  const cards = side.record.handCardArray.flatMap(({ cardID }) => {
    const row = cardTable.get(cardID)
    return row ? { cardId: cardID, givesEnergy: row.typeEn === GIVES_ENERGY, cost: costOf(match, side, cardID) } : []
  })
  const payable = cards.filter(({ givesEnergy, cost }) => !givesEnergy && cost <= side.record.cur_energy)
  const [dearest] = payable.sort((one, two) => two.cost - one.cost)
  const card = dearest ?? cards.find(({ givesEnergy }) => givesEnergy)
  if (card) return { type: playCard, cardId: card.cardId }
  return cards.length ? { type: discard, cardId: cards[0].cardId } : undefined
}

function costOf(match: Match, side: Side, cardId: number) {
  const row = cardTable.get(cardId)
  return row ? crCalOutCardCost(optionsOf(match, side, row, playCard)) : 0
}

/** Spends the silver on what heroes can wear at once, the first hero first. */
export function shop(match: Match, side: Side) {
  side.offers.forEach(({ type, id }, index) => {
    const owner = lineupOf(side).find(({ heroID }) => type !== 'rune' || id.startsWith(String(heroID).slice(1, 4)))
    const heroes = type === 'prop' ? [] : lineupOf(side).filter(hero => type !== 'rune' || hero === owner)
    heroes.some(({ heroID: hero }) => buy(match, side, { index, hero, otherHero: 0, rune: '' }) === 1)
  })
}
