import { newDeck } from '../../practice/account/decks'
import { EASY } from '../../practice/adventure/state'
import { amountOf, Currency } from '../../practice/amounts'
import { Mode } from '../../practice/match/Match'
import { lineupOf } from '../../practice/others'
import { rankOf } from '../../practice/world'
import { collect, unpack } from './chores'
import { playMatch } from './matches'
import { playRun } from './runs'
import { Table } from './Table'
import { countUsable, wishesOf } from './wishes'

const MINUTE = 60_000
const HOUR = 60 * MINUTE
const DAY = 24 * HOUR

const DAYS = 28
const SITTING = 15 * MINUTE
/** Between two sittings, in which boxes unlock. */
const BREAK = 4 * HOUR
/** For which a player looks at each hand. */
const THINKING = MINUTE / 2
/** Each sitting of this number is an adventure, which takes longer. */
const ADVENTURE = 4

/** Days without a purchase after which a player takes a currency for useless. */
const PATIENCE = 14
/** Share of purchases that may bring nothing of use, since most of what a pack holds is left to chance. */
const UNLUCKY = 1 / 3
/** The first day on which there may be nothing left to buy. */
const SATED = 21

const currencies = ['gold', 'dust', 'medal', 'ticket', 'glory'] as const

interface Purse {
  /** Days on which something was bought. */
  bought: number[]
  /** Number of purchases that brought nothing of use. */
  vain: number
  /** The first day on which there was nothing left to buy. */
  sated: number
}

/**
 * A newcomer who plays every day and watches no videos. He saves for his first hero, and then buys whatever he can, the
 * cheapest things first.
 */
function live(minutes: number, seed: number) {
  const table = new Table(seed)
  const { account, random } = table
  const { adventure, heroes, scores } = account
  const start = table.now()
  const today = () => 1 + Math.floor((table.now() - start) / DAY)
  const purses = new Map(currencies.map((name): [string, Purse] => [name, { bought: [], vain: 0, sated: Infinity }]))
  let firstHero = Infinity

  function spend() {
    collect(table)
    for (const name of currencies) while (buyCheapest(name));
  }

  function buyCheapest(name: (typeof currencies)[number]) {
    const purse = purses.get(name) as Purse
    const id = Currency[name]
    const costOf = ({ price }: { price: string }) => amountOf(price).count
    const wishes = wishesOf(table).filter(({ price }) => amountOf(price).id === id)
    if (!wishes.length) purse.sated = Math.min(purse.sated, today())
    const [wish] = wishes
      .filter(({ isHero }) => isHero || firstHero <= DAYS)
      .sort((one, two) => costOf(one) - costOf(two))
    if (!wish || costOf(wish) > (account.wallet.get(id) ?? 0)) return false
    const before = countUsable(account)
    if (wish.buy().code !== 1) throw new Error(`${wish.price} is refused`)
    unpack(table)
    purse.bought.push(today())
    if (countUsable(account) <= before) purse.vain++
    if (wish.isHero) firstHero = Math.min(firstHero, today())
    return true
  }

  /** Lets the time go by that the last hands have taken, and looks at what they have brought. */
  function rest() {
    table.pass(table.turns.splice(0).length * THINKING)
    spend()
  }

  function playMatches() {
    const end = table.now() + SITTING
    for (let match = 0; table.now() < end; match++) {
      account.decks[0] = newDeck(lineupOf([...heroes.keys()], random))
      table.ask(3001, { mode: match % 2 ? Mode.crazy : Mode.pick, isGuide: 0 })
      playMatch(table)
      rest()
    }
  }

  function playAdventure() {
    table.ask(20035, { difficulty: EASY, island: adventure.maps[EASY].cleared })
    playRun(table, rankOf(scores.adventure).levelID, EASY)
    rest()
  }

  let time = 0
  for (let day = 1, sitting = 1; day <= DAYS; day++) {
    spend()
    for (time += minutes * MINUTE; time > 0; sitting++) {
      const began = table.now()
      if (sitting % ADVENTURE) playMatches()
      else playAdventure()
      time -= table.now() - began
      table.pass(BREAK)
      spend()
    }
    table.pass(start + day * DAY - table.now())
  }
  return { purses, firstHero }
}

/** What is wrong with four weeks at so many minutes a day. */
export function lifeFaults(minutes: number, seed: number) {
  const { firstHero, purses } = live(minutes, seed)
  const faults = firstHero > 1 ? [`the first hero comes on day ${firstHero}`] : []
  for (const [name, { bought, sated, vain }] of purses) {
    if (vain > bought.length * UNLUCKY)
      faults.push(`${vain} of ${bought.length} purchases with ${name} bring nothing of use`)
    if (sated < SATED) faults.push(`there is nothing left to buy with ${name} from day ${sated} on`)
    const days = [1, ...bought, Math.min(sated, DAYS)]
    for (const [index, day] of days.entries()) {
      const last = days[index - 1]
      if (day - last > PATIENCE) faults.push(`${name} buys nothing from day ${last} to day ${day}`)
    }
  }
  return faults.map(fault => `at ${minutes} min a day ${fault}`)
}
