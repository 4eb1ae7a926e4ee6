import rewardRows from '../../assets/tables/excel_money210914.json'
import { amountOf, Currency } from '../amounts'
import { draw, type Random } from '../random'
import { heroes } from '../world'
import type { Account, BountyRun, Deck } from './account'
import { newDeck } from './decks'
import { gain } from './holdings'

const HEROES = 5
const CARDS = 6
const OFFERED = 3
export const DEFEATS = 3
const MOST_WINS = Math.max(...rewardRows.map(({ winCount }) => winCount))

export function startRun(random: Random): BountyRun {
  const run = { heroes: [], heroOffer: [], cardOffer: { hero: 0, cards: [] }, wins: 0, losses: 0, videos: 1 }
  return offer({ ...run, givenUp: false }, random)
}

/** Offers the next choice: heroes until there are five, then cards for one hero after the other. */
function offer(run: BountyRun, random: Random): BountyRun {
  const taken = run.heroes.map(({ id }) => id)
  const hero = run.heroes.length === HEROES ? run.heroes.find(({ cards }) => cards.length < CARDS) : undefined
  const cards = heroes.get(hero?.id ?? 0)?.cards.filter(card => !hero?.cards.includes(card)) ?? []
  run.heroOffer = draw(
    run.heroes.length < HEROES ? [...heroes.keys()].filter(id => !taken.includes(id)) : [],
    OFFERED,
    random,
  )
  run.cardOffer = { hero: hero?.id ?? 0, cards: draw(cards, OFFERED, random) }
  return run
}

/** Takes a hero on offer; gives the code of a refusal. */
export function chooseHero(run: BountyRun, id: number, random: Random) {
  if (run.heroes.some(hero => hero.id === id)) return -4
  if (!run.heroOffer.includes(id)) return -1
  run.heroes.push({ id, cards: [] })
  offer(run, random)
}

/** Takes a card; false when it is not on offer. */
export function chooseCard(run: BountyRun, heroId: number, cardId: number, random: Random) {
  const { cards, hero } = run.cardOffer
  if (hero !== heroId || !cards.includes(cardId)) return false
  run.heroes.find(({ id }) => id === heroId)?.cards.push(cardId)
  offer(run, random)
  return true
}

export function chooseAllCards(run: BountyRun, random: Random) {
  while (run.cardOffer.cards.length) chooseCard(run, run.cardOffer.hero, run.cardOffer.cards[0], random)
}

/** The code of a refusal, if the run isn't ready for a match. */
export function judgeRun({ bounty: run }: Account) {
  if (!run || run.givenUp || run.heroes.length < HEROES || run.cardOffer.hero) return -8
  if (run.losses >= DEFEATS) return -10
  if (run.wins >= MOST_WINS) return -11
}

/** The lineup of the run as a deck. */
export function runDeck({ bounty: run }: Account): Deck {
  const lineup = run?.heroes ?? []
  return { ...newDeck(lineup.map(({ id }) => id)), cards: new Map(lineup.map(({ cards, id }) => [id, cards])) }
}

export function countBounty({ bounty: run }: Account, won: boolean) {
  if (run) run[won ? 'wins' : 'losses']++
}

export const canRevive = ({ losses, videos }: BountyRun) => losses >= DEFEATS && videos > 0

/** Ends the run and gives its reward; returns the code of the answer. */
export function claimRun(account: Account) {
  const run = account.bounty
  if (!run) return -1
  if (!run.givenUp && run.losses < DEFEATS && run.wins < MOST_WINS) return -3
  const row = rewardRows.find(({ winCount }) => winCount === run.wins)
  if (row) {
    gain(account, { id: Currency.gold, count: row.gold_0 })
    gain(account, { id: Currency.dust, count: row.dust_0 })
    gain(account, amountOf(row.item_0))
    account.cups += row.cup_0
  }
  account.bounty = undefined
  return 1
}
