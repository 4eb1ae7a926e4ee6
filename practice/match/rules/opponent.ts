import { crCalOutCardCost, enumx, type HeroEntry } from '../../../src/rules/cards'
import { runes } from '../../world'
import { lineupOf, type Match, type Side } from '../Match'
import { heroAtLevel } from './bonuses'
import { optionsOf } from './cards'
import { buy } from './supplies'
import { cardTable, firstRune, heroLevels } from './tables'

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

/** Spends the silver on what heroes can use at once, the first hero first. */
export function shop(match: Match, side: Side) {
  side.offers.forEach(({ type, id }, index) => {
    const heroes = type === 'rune' ? [runes.get(firstRune(id)) ?? 0] : lineupOf(side).map(({ heroID }) => heroID)
    if (type !== 'prop') heroes.some(hero => buy(match, side, { index, hero, otherHero: 0, rune: '' }) === 1)
  })
}

/** Puts the toughest heroes in front; false when they stand there. */
export function lineUp(side: Side) {
  const health = ({ heroID }: HeroEntry) => heroLevels.get(heroAtLevel(side, heroID))?.hp ?? 0
  const wanted = lineupOf(side).toSorted((one, two) => health(two) - health(one))
  const moved = wanted.filter((hero, index) => hero.position !== index + 1)
  wanted.forEach((hero, index) => {
    hero.position = index + 1
  })
  return moved.length > 0
}
