import { isFight, type KindName, kindNumber } from '../../src/adventure/events/kinds'
import type { Host } from '../host'
import { equipment, nextRune } from '../match/rules/tables'
import type { Replies } from '../messages'
import { draw, type Random } from '../random'
import { heroes } from '../world'
import type { Run, RunEvent } from './state'
import { blessings, CHAPTERS, cardsOf, giftsOf, opponentsOf, pacts, removalsOf, trainings } from './tables'

/** Number of events that lie on the board at a time. */
const PLACES = 4
const FIGHTS = 2
/** Each of these comes once in a run. */
const OTHERS: KindName[] = [
  'boxLow',
  'boxMid',
  'boxHig',
  'boxLuck',
  'bless',
  'demon',
  'gate',
  'forgetWater',
  'train',
  'trade',
  'equipment',
  'godEquipment',
  'wiseShop',
  'warriorShop',
]

const DIVINE = 6
const BASIC = 1
const EXCHANGES = 2

// What events hold

/** Equipment that is not composed of other pieces: merchants sell it, and opponents leave it behind. */
export const equipmentOf = (isDivine: boolean) =>
  [...equipment.values()].filter(row => row.equipType === (isDivine ? DIVINE : BASIC) && !row.equipBelong)

/** Runes of the lineup's heroes, without those that have reached their highest level in this run. */
export const runesFor = ({ lineup, runes }: Run) =>
  lineup
    .flatMap(id => heroes.get(id)?.runes ?? [])
    .filter(rune => [...runes.values()].every(used => used !== top(rune)))

function top(rune: string): string {
  const next = nextRune(rune)
  return next ? top(next) : rune
}

const choices = (offers: readonly number[], run: Run, random: Random) => ({
  itemList: draw(offers, 3, random).map(blessOrDemonID => ({
    blessOrDemonID,
    deleteCardNum: removalsOf(blessOrDemonID),
    talentCardArray: draw(cardsOf(run.lineup), giftsOf(blessOrDemonID), random),
  })),
})

const shelf = (isDivine: boolean, random: Random) => ({
  hasBuyNum: 0,
  equipIDArray: draw(equipmentOf(isDivine), 6, random).map(({ equipID }) => equipID),
})

/** Draws an opponent who isn't on the board yet, as long as there is one. */
const fight = (kind: KindName) => (run: Run, random: Random) => {
  const present = [...run.board.values()].map(({ info }) => info.enemyID)
  const all = opponentsOf(run.chapter, kind)
  const others = all.filter(({ enemyID }) => !present.includes(enemyID))
  const [{ enemyID }] = draw(others.length ? others : all, 1, random)
  return { enemyID, ...(kind === 'enemyNormal' && { isCanRefresh: 1 }) }
}

const cards = (run: Run, count: number, random: Random) => draw(cardsOf(run.lineup), count, random)

const infos: Partial<Record<KindName, (run: Run, random: Random) => RunEvent['info']>> = {
  bossNormal: fight('bossNormal'),
  bossFinal: fight('bossFinal'),
  enemyNormal: fight('enemyNormal'),
  boxLow: (run, random) => ({ changeNum: 0, talentCardArray: cards(run, 1, random) }),
  boxMid: (run, random) => ({ changeNum: 1, talentCardArray: cards(run, 3, random) }),
  boxHig: (run, random) => ({ changeNum: 0, talentCardArray: cards(run, 3, random) }),
  boxLuck: (run, random) => ({
    changeNum: 1,
    cardOrRuneArray: [...cards(run, 2, random), ...draw(runesFor(run), 1, random).map(Number)],
  }),
  bless: (run, random) => choices(without(blessings, run.blessings), run, random),
  demon: (run, random) => choices(without(pacts, run.pacts), run, random),
  forgetWater: () => ({ hasDeleteCardNum: 0 }),
  train(run, random) {
    const classes = run.lineup.flatMap(id => [heroes.get(id)?.race, heroes.get(id)?.profession])
    const fitting = [...trainings.values()].filter(({ trainBelong }) => classes.includes(trainBelong))
    return {
      freeTrainNum: 1,
      train: draw(fitting, 3, random).map(({ trainID }) => ({ trainID, hasTrainNum: 0 })),
    }
  },
  trade: () => ({ surplusExchangeNum: EXCHANGES }),
  equipment: (run, random) => shelf(run.isDivine, random),
  godEquipment: (_, random) => shelf(true, random),
  cardShop: (run, random) => ({ hasBuyNum: 0, talentCardArray: cards(run, 3, random) }),
  wiseShop: (run, random) => ({ hasBuyNum: 0, talentCardArray: cards(run, 3, random) }),
  warriorShop: (run, random) => ({ hasBuyNum: 0, runeArray: draw(runesFor(run), 3, random) }),
}

const without = (all: readonly number[], held: readonly number[]) => all.filter(id => !held.includes(id))

export const newInfo = (run: Run, kind: KindName, random: Random) => infos[kind]?.(run, random) ?? {}

function newEvent(run: Run, wanted: KindName, random: Random): RunEvent {
  const kind = run.isDivine && wanted === 'equipment' ? 'godEquipment' : wanted
  return { id: `${run.stage}-${++run.eventCount}`, kind, info: newInfo(run, kind, random) }
}

// Chapters and their board

/** Events that appear only when no opponent is left on the board. */
const LAST: KindName[] = ['bossNormal', 'bossFinal', 'toNextChapter']

/** Number of events in a list; the way to the next chapter doesn't count as one. */
const counted = (kinds: readonly KindName[]) => kinds.filter(kind => kind !== 'toNextChapter').length

export const eventsLeft = ({ board, waiting }: Run) =>
  counted([...[...board.values()].map(({ kind }) => kind), ...waiting])

/** All kinds of events in random order; each chapter of a run takes its share from the front. */
export const shuffledKinds = (random: Random) => draw(OTHERS, OTHERS.length, random)

export function startChapter(host: Host, run: Run, chapter: number) {
  const { random } = host
  const share = Math.ceil(run.kinds.length / (CHAPTERS - chapter + 1))
  const events = [...run.kinds.splice(0, share), ...Array<KindName>(FIGHTS).fill('enemyNormal')]
  const end: KindName[] = chapter < CHAPTERS ? ['bossNormal', 'toNextChapter'] : ['bossFinal']
  run.chapter = chapter
  run.waiting = [...draw(events, events.length, random), ...end]
  run.eventsAll = counted(run.waiting)
  run.board.clear()
  for (let place = 0; place < PLACES; place++) fill(host, run, place)
}

/** Puts the next event into a place of the board, unless none is left or it has to wait. */
function fill({ account, random }: Host, run: Run, place: number) {
  const [next] = run.waiting
  const wanted = account.adventure.wanted.shift()
  const isOpposed = [...run.board.values()].some(({ kind }) => isFight(kindNumber(kind)))
  if (!wanted && (!next || (LAST.includes(next) && isOpposed))) return
  if (wanted) run.eventsAll += counted([wanted])
  else run.waiting.shift()
  const event = newEvent(run, wanted ?? next, random)
  run.board.set(place, event)
  return event
}

const placeOf = ({ board }: Run, id: string) => [...board].find(([, event]) => event.id === id)?.[0]

const told = (position: number, { id, kind, info }: RunEvent) => ({
  position,
  eventId: id,
  type: kindNumber(kind),
  info: Object.keys(info).length ? info : '',
})

const onBoard = ({ board }: Run) => [...board].map(([place, event]) => told(place, event))

export const chapterStart = (run: Run): Replies[20010] => ({ ...chapterOf(run), events: onBoard(run) })

export const chapterOf = (run: Run) => ({ chapter: run.chapter, eventsLeft: eventsLeft(run), eventsAll: run.eventsAll })

export function tellBoard({ push }: Host, run: Run, gate = 0) {
  push(20005, { events: onBoard(run), gate })
  // the client asks for these counts after a single new event, but not after a whole board
  push(20019, { code: 1, ...chapterOf(run) })
}

/** Takes a finished event off the board and puts the next one in its place, if one is left. */
export function finish(host: Host, run: Run, event: RunEvent) {
  const place = placeOf(run, event.id)
  if (place === undefined) return
  run.board.delete(place)
  const next = fill(host, run, place)
  if (next) host.push(20006, told(place, next))
  else tellBoard(host, run)
}

/** Behind a gate every event is a new one; only fights and the way to the next chapter keep their kind. */
export function passGate(host: Host, run: Run, gate: RunEvent) {
  const place = placeOf(run, gate.id)
  if (place !== undefined) run.board.delete(place)
  const others = draw(
    OTHERS.filter(kind => kind !== 'gate'),
    run.board.size,
    host.random,
  )
  for (const [place, { kind }] of run.board) {
    const other = others.pop() ?? kind
    const stays = isFight(kindNumber(kind)) || LAST.includes(kind)
    run.board.set(place, newEvent(run, stays ? kind : other, host.random))
  }
  if (place !== undefined) fill(host, run, place)
  tellBoard(host, run, 1)
}
