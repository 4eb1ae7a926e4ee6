/*
 * Builds a complete account, either with just the starting heroes or filled with two months of
 * invented play. Both begin as the same blank account; the second path then overwrites its plain
 * fields and adds possessions on top, drawing from the random source passed in. The order counts:
 * wallet, cups, streak and heroes must be in place before the steps that add to them or read them.
 */
import { earlierClears } from '../adventure/records'
import { newAdventure } from '../adventure/state'
import { Currency } from '../amounts'
import { between, draw, type Random } from '../random'
import { constants, gloryRoad, heroes, runes } from '../world'
import type { Account } from './account'
import { dayOf, freshCounts } from './days'
import { newDeck } from './decks'
import { gain, gainHero } from './holdings'
import { addMail, letters } from './mails'
import { addWinBox, BOX_VIDEOS } from './winBoxes'

const HOUR = 3_600_000
const DAY = 24 * HOUR
const TUTORIAL_OVER = 999

interface Start {
  newcomer: boolean
  now: number
  random: Random
}

/** A player in the middle of the game, or one who opens it for the first time. */
export function createAccount({ newcomer, now, random }: Start): Account {
  const account = freshAccount(now)
  // The first two decks are built from this same list, so gaining all of it makes the player own
  // the heroes in them.
  for (const id of constants.cardGroup_defaultInitHero) gainHero(account, id)
  if (!newcomer) playFor60Days(account, now, random)
  return account
}

function freshAccount(now: number): Account {
  // The first deck gets entries 0 to 4 of the list, the second 5 to 9; a third deck starts empty.
  const [first, second] = [0, 5].map(at => constants.cardGroup_defaultInitHero.slice(at, at + 5))
  return {
    uid: 100001,
    openId: '',
    platform: 3,
    nickName: '',
    nameChanges: 0,
    head: '0',
    sex: 0,
    age: 0,
    createdAt: now,
    deleting: false,
    inviter: 0,
    traditional: false,
    step: 0,
    equipStep: 0,
    explained: [0, 0, 0, 0, 0],
    wallet: new Map([
      [Currency.gold, 1000],
      [Currency.dust, 500],
      [Currency.medal, 100],
      [Currency.ticket, 50],
      [Currency.glory, 0],
    ]),
    bag: new Map(),
    bagSlots: 25,
    heroes: new Map(),
    cards: new Set(),
    runes: new Set(),
    skins: new Map(),
    wornSkins: new Map(),
    decks: [newDeck(first), newDeck(second), newDeck([])],
    activeDeck: 1,
    boughtDecks: 0,
    deckProps: new Set(),
    deckPropUses: [0, 0, 0, 0],
    frame: 0,
    frames: new Set(),
    tower: 0,
    towers: new Set(),
    emoteBar: [200001, 200002, 200003, 0],
    emotes: new Set([200001, 200002, 200003, 200004]),
    blocked: new Set(),
    scores: { ranked: 0, crazy: 0, adventure: 0, wins: 0 },
    winStreak: 0,
    fights: 0,
    pickWins: 0,
    seasons: [],
    suggestedLineups: ['初次启航', '元素潮汐', '节气轮转'],
    adventureDifficulty: 0,
    adventure: newAdventure(),
    stagePropUses: [0, 0, 0, 0, 0],
    templeLevels: 0,
    cups: 0,
    gloryClaims: new Map(),
    privilegeClaims: new Map(),
    privilege: false,
    adFree: { season: false, forever: false },
    mails: [],
    tasks: [101, 201, 301, 401].map(id => ({ id, progress: 0, claimed: false, replaced: false })),
    winBoxes: [],
    boxVideos: BOX_VIDEOS,
    loginDays: 0,
    loginDayOpen: true,
    gift: { videos: 0, claimed: [], today: false },
    giftPacks: new Set(),
    invited: [],
    inviteClaims: new Set(),
    giftCodes: new Set(),
    payments: new Set(),
    day: dayOf(now),
    today: freshCounts(),
    offers: { limited: [105105, 106003, 107005], emotes: [200006, 200007, 200008] },
  }
}

/** The player has seen this result already. */
const lastSeason = {
  sid: 1,
  crazyRank: 28,
  crazyLevel: 236,
  adventureRank: 41,
  adventureLevel: 88,
  starRank: 35,
  starLevel: 512,
  looked: 1,
}

/** What two months of play leave behind. */
function playFor60Days(account: Account, now: number, random: Random) {
  // Whole values are replaced, not merged: gold becomes 48,650, not 1,000 more. This has to come
  // before the gains below, since a wallet put in later would discard anything added to the old
  // one.
  Object.assign(account, {
    nickName: '守灯人',
    nameChanges: 1,
    head: '120801',
    age: 20,
    createdAt: now - 60 * DAY,
    step: TUTORIAL_OVER,
    equipStep: TUTORIAL_OVER,
    explained: [3, 2, 5, 8, 4],
    wallet: new Map([
      [Currency.gold, 48_650],
      [Currency.dust, 12_480],
      [Currency.medal, 3_260],
      [Currency.ticket, 420],
      [Currency.glory, 1_850],
    ]),
    scores: { ranked: 430, crazy: 210, adventure: 96, wins: 168 },
    winStreak: 2,
    fights: 301,
    pickWins: 24,
    seasons: [lastSeason],
    adventureDifficulty: 1,
    adventure: newAdventure(12),
    templeLevels: 8,
    cups: 1_620,
    loginDays: 7,
    loginDayOpen: false,
  } satisfies Partial<Account>)

  const buyable = [...heroes.values()].filter(line => line.prices.length)
  for (const { id } of draw(buyable, 16, random)) gainHero(account, id)
  // Covers the starting heroes as well as the drawn ones. Setting a key that the map already has
  // doesn't prolong the iteration.
  for (const id of account.heroes.keys()) {
    account.heroes.set(id, between(2, 5, random))
    for (const card of heroes.get(id)?.cards ?? []) if (random() < 0.7) account.cards.add(card)
  }
  // Depends on the heroes gained above; about three in ten of their runes are added.
  for (const [rune, hero] of runes) if (account.heroes.has(hero) && random() < 0.3) account.runes.add(rune)

  const packs = [100301, 100401, 100302, 100101, 100111, 100701, 100703, 100704]
  // None of these may be among the account's offers. The frame and the last emote set below come
  // from this list, so the player owns what he wears.
  const finery = [105109, 105106, 106001, 107001, 107002, 200005, 200009]
  for (const id of packs) gain(account, { id, count: between(1, 5, random) })
  for (const id of finery) gain(account, { id, count: 1 })
  account.wornSkins.set(120801, '1')
  account.frame = 107002
  account.emoteBar = [200001, 200002, 200003, 200009]

  // With 1,620 cups the limit is 1,220: an entry with 1,000 before it and a cost of 200 is marked
  // as claimed, one that ends at 1,300 isn't.
  for (const { id, before, cost } of gloryRoad) if (before + cost <= account.cups - 400) account.gloryClaims.set(id, 1)
  account.tasks[0].progress = 1
  // the streak is of today
  account.tasks[1].progress = account.tasks[3].progress = account.winStreak
  // Its unlocking time has been running for four hours. The two boxes after it queue behind the
  // latest unlock time, so the order of the calls sets the order of unlocking.
  addWinBox(account, 1, now - 4 * HOUR)
  addWinBox(account, 2, now)
  addWinBox(account, 3, now)
  account.invited = [{ uid: 100207, head: '110101' }]
  for (const letter of letters) addMail(account, letter, now - letter.daysAgo * DAY)
  // Needs the adventure put in above; the number of clears must equal the number of stages cleared
  // on the easy map.
  account.adventure.clears = earlierClears(account, now)
}
