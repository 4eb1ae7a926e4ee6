/*
 * Builds one player's half of a match, with the record, piles, gear and towers that the other
 * rules then change in place. An account or the data of another player is first brought to the
 * same shape, and newSide adds the starting state common to both. Heroes and cards come last,
 * through field: at once from a deck, or, where heroes are picked, when fieldPicks hands them
 * over. Until then such a side has an empty draw pile.
 */
import { CardPlayerVO } from '../../../src/rules/cards'
import type { Account, DeckHero } from '../../account/account'
import { runDeck } from '../../account/bounty'
import { cardSlots, deckAt } from '../../account/decks'
import type { OtherPlayer } from '../../others'
import { draw, type Random, randomFrom } from '../../random'
import { Mode, type Side } from '../Match'
import { countBonds } from './bonds'
import { countPiles, noNews } from './piles'
import { pickCards } from './tables'

const MOST_ENERGY = 30
/** Energy before the first round brings its own. */
const FIRST_ENERGY = 2
const MOST_LASTING_REFILLS = 10
/**
 * Hit points of each tower. startRound takes the first value above 0 as the current one: [0, 4,
 * 20] gives 4. Each side gets its own copy.
 */
const TOWERS = [10, 10, 20]

type Person = Pick<
  Side,
  'uid' | 'nickName' | 'head' | 'stars' | 'frame' | 'tower' | 'skins' | 'pool' | 'cardsOf' | 'props'
>

/**
 * Draws one number from `random` to seed the side's own generator. `finished` starts as true, so
 * buy refuses until startRound clears it.
 */
export function newSide(person: Person, random: Random): Side {
  const record = Object.assign(new CardPlayerVO(), {
    uid: person.uid,
    cur_energy: FIRST_ENERGY,
    max_energy: MOST_ENERGY,
    cardRoom_foreverAddCardNum_max: MOST_LASTING_REFILLS,
    towerNumber: TOWERS.length,
    towerMaxNumber: TOWERS.length,
  })
  return {
    ...person,
    ready: false,
    loaded: 0,
    record,
    drawPile: [],
    discardPile: [],
    removed: [],
    news: noNews(),
    gear: { worn: new Map(), bag: new Map() },
    wornBefore: new Map(),
    runes: new Map(),
    offers: [],
    silver: 0,
    refreshes: 0,
    gains: [],
    perRound: { energy: 0, refills: 0 },
    towers: [...TOWERS],
    chosen: false,
    redraws: 1,
    finished: true,
    tally: { experienceCards: 0, energyCards: 0, supplies: 0, composed: 0, levelUps: 0, damage: 0 },
    random: randomFrom(random() * 2 ** 31),
  }
}

export const identityOf = (account: Account) => ({
  uid: account.uid,
  nickName: account.nickName,
  head: account.head,
  stars: account.scores.ranked,
  frame: account.frame,
  tower: account.tower,
  skins: account.wornSkins,
  pool: account.heroes,
})

/** The player's side, with the active deck or the bounty lineup where no heroes are picked. */
export function playerSide(account: Account, mode: number, random: Random): Side {
  const deck = mode === Mode.bounty ? runDeck(account) : deckAt(account, 0)
  const isPicked = mode === Mode.pick
  const side = newSide(
    {
      ...identityOf(account),
      // Runs only when field asks for the cards. Picked heroes bring those of the table, not the
      // account's; a hero without a row brings none.
      cardsOf: hero => (isPicked ? (pickCards.get(hero) ?? []) : cardSlots(deck, hero, account.cards)),
      props: new Set(),
    },
    random,
  )
  if (!isPicked) field(side, deck?.heroes ?? [])
  return side
}

export function opponentSide({ deck, scores, heroes, ...person }: OtherPlayer, mode: number, random: Random): Side {
  const isPicked = mode === Mode.pick
  const side = newSide(
    {
      ...person,
      stars: scores.ranked,
      frame: 0,
      tower: 0,
      skins: new Map(),
      pool: new Set(heroes),
      cardsOf: hero => (isPicked ? (pickCards.get(hero) ?? []) : cardSlots(deck, hero)),
      props: new Set(),
    },
    random,
  )
  if (!isPicked) field(side, deck.heroes)
  return side
}

/** Gives a side its heroes, and makes the draw pile of their cards. */
export function field(side: Side, lineup: readonly DeckHero[]) {
  // Every fielded hero starts with an entry of 0 in `expArray`; moveSoul refuses heroes without
  // one. Drawing as many cards as there are shuffles them all, and countPiles must follow because
  // it reads the new pile's length.
  const { record, random } = side
  record.fightHeroVOS = lineup.map(({ heroId, position }) => ({ heroID: heroId, position }))
  record.expArray = Object.fromEntries(lineup.map(({ heroId }) => [heroId, 0]))
  const cards = lineup.flatMap(({ heroId }) => side.cardsOf(heroId).filter(Boolean))
  side.drawPile = draw(cards, cards.length, random)
  countPiles(side)
  countBonds(side)
}
