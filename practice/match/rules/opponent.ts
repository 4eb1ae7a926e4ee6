import { enumx, type HeroEntry } from '../../../src/rules/cards'
import { runes } from '../../world'
import { lineupOf, type Match, type Side } from '../Match'
import { heroAtLevel } from './bonuses'
import { buy } from './supplies'
import { firstRune, heroLevels } from './tables'
import { readHand } from './worth'

const { discard } = enumx.outCardType

/** Stars from which the computer always plays well. */
const EXPERIENCED = 500
/** It never plays worse than with these stars. */
const LEAST = 150
/** Share of the supplies that a computer without stars overlooks. */
const OVERLOOKED = 0.5

/** Decides at random whether the computer makes the best choice this time; the more stars it has, the more often. */
export const isSkilful = ({ stars, random }: Side) => random() < Math.max(stars, LEAST) / EXPERIENCED

/** What the computer does next with its hand: the best card that it can pay, else it throws the poorest one away. */
export function nextUse(match: Match, side: Side): { type: number; cardId: number } | undefined {
  const uses = readHand(match, side)
  const best = uses.find(({ cost }) => cost <= side.record.cur_energy)
  if (best) return { type: best.type, cardId: best.cardId }
  return uses.length ? { type: discard, cardId: uses[uses.length - 1].cardId } : undefined
}

/** Spends the silver on what heroes can use at once, the first hero first; beginners overlook some of it. */
export function shop(match: Match, side: Side) {
  side.offers.forEach(({ type, id }, index) => {
    if (side.random() < OVERLOOKED && !isSkilful(side)) return
    const heroes = type === 'rune' ? [runes.get(firstRune(id)) ?? 0] : lineupOf(side).map(({ heroID }) => heroID)
    if (type !== 'prop') heroes.some(hero => buy(match, side, { index, hero, otherHero: 0, rune: '' }) === 1)
  })
}

/** Puts the toughest heroes in front; false when they stand there already. */
export function lineUp(side: Side) {
  const health = ({ heroID }: HeroEntry) => heroLevels.get(heroAtLevel(side, heroID))?.hp ?? 0
  const wanted = lineupOf(side).toSorted((one, two) => health(two) - health(one))
  const moved = wanted.filter((hero, index) => hero.position !== index + 1)
  wanted.forEach((hero, index) => {
    hero.position = index + 1
  })
  return moved.length > 0
}
