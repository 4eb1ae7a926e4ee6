/*
 * Builds the records of won runs and answers the requests that list, share or look them up. The
 * player's own records stay in the account's list of clears, newest first, and sharing one only
 * notes its id in a set beside them. Strategies of other players are never stored: they are worked
 * out again for each request from a seed that depends on the lineup, so a record id sent with one
 * answer can still be found by a later request.
 */
import type { Account } from '../account/account'
import type { Host } from '../host'
import { wornList } from '../match/rules/gear'
import { firstRune, runeTable } from '../match/rules/tables'
import type { Replies } from '../messages'
import { between, draw, type Random, randomFrom } from '../random'
import { constants, heroes } from '../world'
import { equipmentOf } from './events'
import { type Clear, EASY, type Run } from './state'
import { blessings, cardsOf, pacts } from './tables'

const DAY = 86_400_000
const MOST_STRATEGIES = 8
const PAGE = 5
const RECENT = 10
const OLDEST_LEVEL = 1

/**
 * Sorts a copy by number, so the order of the heroes doesn't matter and the run keeps its own: 30,
 * 4, 12 gives "4|12|30".
 */
const keyOf = (lineup: readonly number[]) => [...lineup].sort((a, b) => a - b).join('|')

/** A seed that depends on the text alone. */
const seedOf = (text: string) => [...text].reduce((seed, letter) => (seed * 31 + letter.charCodeAt(0)) | 0, 7)

/** Strategies shared for a lineup, the player's own first. A lineup always has the same ones, and many have none. */
function strategiesOf({ account, others, now }: Host, lineup: string): Clear[] {
  // The lineup must be in the form that keyOf gives, as both the seed and the comparison with own
  // clears use its text.
  const random = randomFrom(seedOf(lineup))
  // A result below zero counts as none.
  const count = Math.max(0, between(-3, MOST_STRATEGIES, random))
  const ids = lineup.split('|').map(Number)
  // One unknown hero empties the whole answer, own clears included.
  if (ids.some(id => !heroes.has(id))) return []
  // Each entry is a day older than the one before, so the last is the oldest; worldFirst relies on
  // this order.
  const made = draw(others, count, random).map((other, index) => ({
    ...strategy(ids, random),
    recordId: `${lineup}#${index}`,
    uid: other.uid,
    author: other.nickName,
    time: account.createdAt - index * DAY,
  }))
  const own = account.adventure.clears.filter(clear => account.adventure.shared.has(clear.recordId))
  // Clears dated later than the present clock are held back.
  return [...own.filter(clear => keyOf(clear.heroes) === lineup && clear.time <= now()), ...made]
}

/**
 * The fields are drawn in the order written here from one seeded source, so moving or adding a
 * draw changes the strategies of every lineup.
 */
const strategy = (lineup: number[], random: Random) => ({
  heroes: lineup,
  cards: draw(cardsOf(lineup), 20, random),
  blessings: draw(blessings, 3, random),
  demons: draw(pacts, 1, random),
  equips: lineup.flatMap(heroId =>
    draw(equipmentOf(random() < 0.5), 2, random).map(({ equipID }) => ({ heroId, equipId: equipID })),
  ),
  runes: draw(lineup, 3, random).flatMap(heroId =>
    draw(heroes.get(heroId)?.runes ?? [], 1, random).map(runeId => ({
      heroId,
      runeId,
      runeLevel: between(1, 3, random),
    })),
  ),
  hot: between(0, 900, random),
  sign: 1,
  levelId: between(1, 30, random),
})

/** Name of the player who was the first to clear a run with a lineup; empty when nobody has. */
export const worldFirst = (host: Host, lineup: readonly number[]) =>
  strategiesOf(host, keyOf(lineup)).at(-1)?.author ?? ''

/**
 * Counts clears that aren't shared too, unlike worldFirst. Settling a run asks this before it
 * stores the new clear, which would otherwise match itself.
 */
export const hasCleared = ({ account }: Host, lineup: readonly number[]) =>
  account.adventure.clears.some(clear => keyOf(clear.heroes) === keyOf(lineup))

/** The record of a run that was won. */
export const clearOf = ({ account, now }: Host, run: Run): Clear => ({
  recordId: `${account.uid}-${now()}-${account.adventure.clears.length}`,
  uid: account.uid,
  author: account.nickName,
  heroes: run.lineup,
  cards: run.cards,
  blessings: run.blessings,
  demons: run.pacts,
  time: now(),
  equips: wornList(run.gear.worn),
  runes: [...run.runes].map(([heroId, rune]) => ({
    heroId,
    runeId: firstRune(rune),
    runeLevel: runeTable.get(rune)?.runeLv ?? 1,
  })),
  hot: 0,
  sign: run.difficulty,
  levelId: run.levelId,
})

/** The records of stages that an account has cleared when it begins, the newest first. */
export function earlierClears({ adventure, heroes: owned, nickName, uid }: Account, now: number): Clear[] {
  // Seeded with the uid, so that the same account and heroes give the same records.
  const random = randomFrom(uid)
  // One record for each cleared stage of the easy map, the first dated one day before now, the
  // second two days.
  return Array.from({ length: adventure.maps[EASY].cleared }, (_, index) => ({
    ...strategy(draw([...owned.keys()], 5, random), random),
    recordId: `${uid}-${index}`,
    uid,
    author: nickName,
    time: now - (index + 1) * DAY,
    hot: 0,
    levelId: OLDEST_LEVEL,
  }))
}

const shared = (clear: Clear) => ({ ...clear, oldDifficulty: OLDEST_LEVEL })

export const ownClears = ({ account }: Host): Replies[20016] => ({
  records: account.adventure.clears.slice(0, RECENT).map(clear => {
    // The four named fields are taken out only to keep them from the answer.
    const { uid, author, hot, sign, ...own } = shared(clear)
    return own
  }),
})

export const ownStrategies = ({ account: { adventure } }: Host): Replies[20049] => ({
  records: adventure.clears.filter(({ recordId }) => adventure.shared.has(recordId)).map(shared),
})

/** Shares a clear with others; gives the code of the answer. */
export function share({ account: { adventure } }: Host, recordId: string) {
  // An unknown record gives -1, a full set -2. Below the limit, sharing a record again changes
  // nothing and gives 1.
  if (!adventure.clears.some(clear => clear.recordId === recordId)) return -1
  if (adventure.shared.size >= constants.adv_share_max_count) return -2
  adventure.shared.add(recordId)
  return 1
}

/** A page of the strategies for a lineup, of one author or of all. */
export function strategies(host: Host, page: number, author: number, lineup: string): Replies[20051] {
  // An author of 0 means everybody. Filtering comes before paging, and pages count from 0, so page
  // 1 holds the sixth to tenth match.
  const found = strategiesOf(host, lineup).filter(({ uid }) => !author || uid === author)
  return { page, records: found.slice(page * PAGE, (page + 1) * PAGE).map(shared) }
}

export function strategyOf(host: Host, recordId: string): Replies[20055] {
  const lineup = host.account.adventure.run?.lineup ?? []
  // Searches only the strategies for the lineup of the run under way; an id that belongs to
  // another lineup gives -1.
  const found = strategiesOf(host, keyOf(lineup)).find(clear => clear.recordId === recordId)
  return found ? { code: 1, ...shared(found) } : { code: -1 }
}

/** Lineups that others use most. */
export const popularLineups = ({ others }: Host, page: number): Replies[20056] => ({
  page,
  lineups: [...others]
    .sort((one, two) => two.popularity - one.popularity)
    .slice(page * PAGE, (page + 1) * PAGE)
    .map(({ deck, popularity }) => ({ lineup: deck.heroes.map(({ heroId }) => heroId).join('|'), hot: popularity })),
})
