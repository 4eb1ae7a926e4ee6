import { gainHero } from '../../practice/account/holdings'
import type { Choice } from '../../practice/adventure/actions'
import { EASY, HARD, type Run, type RunEvent } from '../../practice/adventure/state'
import { starsOf, tierOf } from '../../practice/adventure/tables'
import { Mode } from '../../practice/match/Match'
import { draw } from '../../practice/random'
import { heroes } from '../../practice/world'
import { isFight, type KindName, kindNumber } from '../../src/adventure/events/kinds'
import type { Rates } from './fights'
import { playMatch } from './matches'
import { once } from './once'
import { Table } from './Table'

/** The lowest and the highest rank, which set the difficulty of a run. */
const FIRST_LEVEL = 1
const LAST_LEVEL = 46
/** The help that brings more energy each round. */
const ENERGY_HELP = 2

type Info = RunEvent['info']

/** The player's next choice in an event of each kind; nothing when he is done with the event. */
const wishes: Partial<Record<KindName, (info: Info) => Choice | undefined>> = {
  boxLow: takeCard,
  boxMid: takeCard,
  boxHig: takeCard,
  boxLuck: ({ cardOrRuneArray = [] }) =>
    cardOrRuneArray.length ? { talentCardID: Number(cardOrRuneArray.at(-1)) } : undefined,
  warriorShop: ({ runeArray = [] }) => (runeArray.length ? { runeID: runeArray[0] } : undefined),
  equipment: buyEquipment,
  godEquipment: buyEquipment,
  bless: ({ itemList = [], youSelectID }) =>
    youSelectID ? undefined : { blessOrDemonID: itemList[0]?.blessOrDemonID },
  train: ({ freeTrainNum, train = [] }) => (freeTrainNum ? { trainID: train[0]?.trainID } : undefined),
}

function takeCard({ talentCardArray: [card] = [] }: Info) {
  return card ? { talentCardID: card } : undefined
}

function buyEquipment({ equipIDArray: [item] = [] }: Info) {
  return item ? { equipID: item } : undefined
}

const eventsOf = ({ board }: Run) => [...board.values()]

/** Plays a run from its first event to its end. Gives the chapter in which it was lost, or nothing if it was won. */
export function playRun(table: Table, levelId: number, difficulty: number, help = 0): number | undefined {
  const { adventure } = table.account
  const point = adventure.maps[difficulty].cleared + 1
  table.ask(20034, { point, difficulty, flag: 0 })
  if (help) adventure.maps[difficulty].stages.get(point)?.props.add(help)
  const { code } = table.ask(20002, { isGuide: 0, difficulty, point, levelId })
  if (code !== 1) throw new Error(`no run begins at stage ${point}: ${code}`)
  const run = adventure.run as Run
  while (!run.canSettle) {
    const event =
      eventsOf(run).find(({ kind }) => !isFight(kindNumber(kind)) && kind !== 'toNextChapter') ?? eventsOf(run)[0]
    if (isFight(kindNumber(event.kind))) {
      wearAll(table, run)
      table.ask(20008, { eventId: event.id, choice: {} })
      if (!playMatch(table)) {
        table.ask(20017, {})
        return run.chapter
      }
      takeGains(table, run)
    } else if (event.kind === 'toNextChapter') table.ask(20008, { eventId: event.id, choice: {} })
    else visit(table, run, event)
  }
  table.ask(20011, {})
}

function visit(table: Table, run: Run, event: RunEvent) {
  const { id: eventId, kind } = event
  for (;;) {
    const choice = wishes[kind]?.(event.info)
    if (!choice || table.ask(20008, { eventId, choice }).code !== 1) break
  }
  if (eventsOf(run).includes(event)) table.ask(20007, { eventId })
}

/** Takes what a victory has brought. Each third level brings one more card for each round. */
function takeGains(table: Table, run: Run) {
  table.ask(20012, {})
  if (run.levelUp?.isSpecial) table.ask(20060, {})
  else if (run.levelUp) table.ask(20059, { offered: run.levelUp.cards, replacedCardId: 0 })
}

function wearAll(table: Table, { gear, lineup }: Run) {
  for (const bagPosition of [...gear.bag.keys()]) {
    lineup.some(heroId => table.ask(7302, { mode: Mode.adventure, heroId, bagPosition }).code > 0)
  }
}

/** Raises the player to this rank in the adventure, with the heroes and temple levels gained on the way. */
function rise(table: Table, levelId: number) {
  const { account, random } = table
  account.scores.adventure = starsOf(levelId)
  const others = [...heroes.keys()].filter(id => !account.heroes.has(id))
  const gained = Math.round((others.length * (tierOf(levelId) - 1)) / (tierOf(LAST_LEVEL) - 1))
  for (const id of draw(others, gained, random)) gainHero(account, id)
  while (table.ask(8003, {}).code === 1);
}

/** The chapters in which runs were lost, nothing for those that were won, and all turns of their fights. */
const playRuns = once((levelId: number, difficulty: number, runs: number, help: number) => {
  const ends: (number | undefined)[] = []
  const turns: boolean[] = []
  for (let seed = 0; seed < runs; seed++) {
    const table = new Table(seed)
    rise(table, levelId)
    ends.push(playRun(table, levelId, difficulty, help))
    turns.push(...table.turns)
  }
  return { ends, turns }
})

const share = <T>(list: readonly T[], wanted: T) => list.filter(it => it === wanted).length / list.length

const wonRuns = (levelId: number, difficulty: number, runs: number, help = 0) =>
  share(playRuns(levelId, difficulty, runs, help).ends, undefined)

/** Share of runs that players of the lowest rank win at the first attempt. */
export const firstRuns = (runs: number): Rates => new Map([['lowest rank', wonRuns(FIRST_LEVEL, EASY, runs)]])
export const lastRuns = (runs: number): Rates =>
  new Map([
    ['highest rank', wonRuns(LAST_LEVEL, EASY, runs)],
    ['lowest rank, hard map', wonRuns(FIRST_LEVEL, HARD, runs)],
  ])

/** The same as the first ones, with help that was bought for them. */
export const helpedRuns = (runs: number): Rates =>
  new Map([['每回合能量+3', wonRuns(FIRST_LEVEL, EASY, runs, ENERGY_HELP)]])

/** Shares of the chapters in which runs of the lowest rank are lost. */
export function lostRuns(runs: number): Rates {
  const lost = playRuns(FIRST_LEVEL, EASY, runs, 0).ends.filter(end => end !== undefined)
  return new Map([1, 2, 3].map(chapter => [`chapter ${chapter}`, share(lost, chapter)]))
}

/** Share of turns in which a player has to throw a card away, since he can't pay for it. */
export const energyInRuns = (runs: number): Rates =>
  new Map([['adventure', share(playRuns(FIRST_LEVEL, EASY, runs, 0).turns, true)]])
