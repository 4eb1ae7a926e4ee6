import { gain } from '../account/holdings'
import { addMail } from '../account/mails'
import { addWinBox } from '../account/winBoxes'
import { Currency } from '../amounts'
import type { Host } from '../host'
import { Mode } from '../match/Match'
import { goOn } from '../match/timers'
import type { Replies, Requests } from '../messages'
import { draw } from '../random'
import { constants, heroes, rankOf } from '../world'
import { chapterStart, eventsLeft, shuffledKinds, startChapter } from './events'
import { costOfRefresh, gainRune, payRefresh } from './holdings'
import { clearOf, hasCleared, worldFirst } from './records'
import { boxRateOf, stageAt } from './stages'
import type { Run, Stage } from './state'
import { CHAPTERS, rewardOf, starsOf, tierOf } from './tables'

/** Number of cards that each hero brings into a run. */
const CARDS = 4
const RUNES_ON_OFFER = 4

/** Help that can be bought for a stage, by number. */
const Prop = { silver: 1, energy: 2, refills: 3, divine: 4, runes: 5 } as const

/** Rewards of runs that bring no stars have ids that are higher by this number. */
const WITHOUT_STARS = 100
const GOLD = 300
const [WON, LOST] = [3, 2] as const

const PROTECTED_BELOW = 50
const STARS_LOST = 5

/** Begins a run at a stage; gives the code of the answer. */
export function startRun(host: Host, { isGuide, difficulty, point, levelId }: Requests[20002]) {
  const { account } = host
  const { adventure } = account
  const stage = stageAt(host, difficulty, point)
  if (adventure.run) return -1
  if (!stage || !tierOf(levelId) || starsOf(levelId) > account.scores.adventure) return -2
  adventure.run = newRun(host, stage, { difficulty, stage: point, levelId, guided: isGuide === 1 })
  const stages = Object.values(adventure.maps).flatMap(map => [...map.stages.values()])
  for (const prop of stage.props) {
    // only the first use is free, so what other stages have got free of charge goes with it
    if (!account.stagePropUses[prop - 1]++) for (const { props } of stages) props.delete(prop)
  }
  stage.props.clear()
  host.push(20010, chapterStart(adventure.run))
  return 1
}

const propValue = (props: ReadonlySet<number>, prop: number) =>
  props.has(prop) ? constants.adv_prop[String(prop) as '1'].value : 0

function newRun(host: Host, stage: Stage, place: Pick<Run, 'difficulty' | 'stage' | 'levelId' | 'guided'>): Run {
  const { lineup, props } = stage
  const run: Run = {
    ...place,
    boxRate: boxRateOf(stage),
    lineup: [...lineup],
    cards: lineup.flatMap(id => heroes.get(id)?.cards.slice(0, CARDS) ?? []),
    runes: new Map(),
    gear: { worn: new Map(), bag: new Map() },
    silver: propValue(props, Prop.silver),
    exp: 0,
    trainings: [],
    blessings: [],
    pacts: [],
    energy: propValue(props, Prop.energy),
    refills: propValue(props, Prop.refills),
    isDivine: props.has(Prop.divine),
    alive: true,
    hasFought: false,
    chapter: 1,
    eventsAll: 0,
    waiting: [],
    board: new Map(),
    kinds: shuffledKinds(host.random),
    eventCount: 0,
    refreshes: 0,
    runeOffer: [],
    runesToChoose: propValue(props, Prop.runes),
    canSettle: false,
    strategyId: '',
  }
  if (run.runesToChoose) offerRunes(host, run)
  startChapter(host, run, 1)
  return run
}

// Runes for the start

function offerRunes({ random }: Host, run: Run) {
  const owners = draw(run.lineup, RUNES_ON_OFFER, random)
  run.runeOffer = owners.flatMap(id => draw(heroes.get(id)?.runes ?? [], 1, random))
}

export function chooseRunes(run: Run, runes: readonly string[]): Replies[20042] {
  if (!run.runesToChoose) return { code: -3 }
  if (runes.length !== run.runesToChoose || new Set(runes).size < runes.length) return { code: -1 }
  if (runes.some(rune => !run.runeOffer.includes(rune))) return { code: -2 }
  for (const rune of runes) gainRune(run, rune)
  run.runesToChoose = 0
  run.runeOffer = []
  return { code: 1, runes }
}

export function refreshRunes(host: Host, run: Run): Replies[20043] {
  if (!run.runesToChoose) return { code: -1 }
  if (!payRefresh(host, run)) return { code: -2 }
  offerRunes(host, run)
  return { code: 1, runes: run.runeOffer, cost: costOfRefresh(run) }
}

/** The whole run, as the client mirrors it. */
export const runState = (run: Run): Replies[20001] => ({
  code: 1,
  status: 2,
  alive: Number(run.alive),
  heroes: run.lineup,
  chapter: run.chapter,
  eventsLeft: eventsLeft(run),
  trainings: run.trainings,
  blessings: run.blessings,
  demons: run.pacts,
  cards: run.cards,
  canSettle: Number(run.canSettle),
  claimed: 0,
  coins: run.silver,
  guide: Number(run.guided),
  exp: run.exp,
  stage: run.stage,
  type: run.difficulty,
  eventsAll: run.eventsAll,
  needSelectRune: run.runesToChoose,
  runes: run.runeOffer,
  extraPrice: 0,
  refreshes: run.refreshes,
  strategyId: run.strategyId,
  levelId: run.levelId,
})

// The end

function endRun({ account, matches }: Host) {
  account.adventure.run = undefined
  const { running } = matches
  if (running?.mode !== Mode.adventure) return
  goOn(running)
  matches.running = undefined
}

/** Gives boxes as long as there is room; returns their number. */
const giveBoxes = ({ account, now }: Host, type: typeof WON | typeof LOST, count: number) =>
  Array.from({ length: count }, () => addWinBox(account, type, now())).filter(Boolean).length

const FRAME = 107008

/** Whoever is the first in the world to clear the adventure with a lineup gets a head frame, once, by mail. */
function frameWorldFirst({ account, now, push }: Host) {
  const isSent = account.mails.some(({ attachments }) => attachments.some(({ id }) => id === FRAME))
  if (isSent || account.frames.has(FRAME)) return
  const text = '你是第一个走出海沟的人，这个相框属于你。'
  addMail(account, { title: '世界首通', text, attachments: [{ id: FRAME, count: 1 }] }, now())
  push(2700, {})
}

/** Ends a run that was won, and gives its rewards. */
export function settle(host: Host, run: Run): Replies[20011] {
  const { account } = host
  const { adventure } = account
  if (!run.canSettle) return { code: -3 }
  const map = adventure.maps[run.difficulty]
  const isFirst = run.stage > map.cleared
  const isBelowRank = tierOf(run.levelId) < tierOf(rankOf(account.scores.adventure).levelID)
  const isWorldFirst = !hasCleared(host, run.lineup) && !worldFirst(host, run.lineup)
  const bringsStars = isFirst && !isBelowRank
  const rewardId = tierOf(run.levelId) + (bringsStars ? 0 : WITHOUT_STARS)
  const { goldStarNum: stars = 0, cupNum: cups = 0, advBoxNum = 0 } = rewardOf(rewardId) ?? {}
  const boxes = advBoxNum * run.boxRate
  // 0 tells the player that there was no room for all of them
  const boxGiven = Number(giveBoxes(host, WON, boxes) === boxes)
  const clear = clearOf(host, run)
  if (isWorldFirst) frameWorldFirst(host)

  map.cleared = Math.max(map.cleared, run.stage)
  account.adventureDifficulty = Math.max(account.adventureDifficulty, run.difficulty)
  account.scores.adventure += stars
  account.cups += cups
  gain(account, { id: Currency.gold, count: GOLD })
  adventure.clears.unshift(clear)
  adventure.ended = run
  endRun(host)
  return {
    code: 1,
    boxGiven,
    rewardId,
    cupRate: 1,
    firstClear: Number(isFirst),
    stars,
    worldFirst: Number(isWorldFirst),
    guide: Number(run.guided),
    cups,
    boxRate: run.boxRate,
    gold: GOLD,
    recordId: clear.recordId,
  }
}

/**
 * Gives up a run: the player gets gold for each chapter that he has finished and, after a fight that he has played to its
 * end, a consolation box.
 */
export function giveUp(host: Host, run: Run): Replies[20017] {
  const { scores } = host.account
  const boxesDue = Number(run.hasFought)
  const boxesGiven = giveBoxes(host, LOST, boxesDue)
  const gold = (GOLD / CHAPTERS) * (run.chapter - 1)
  const starsDue = Math.min(STARS_LOST, scores.adventure)
  const starsLost = scores.adventure < PROTECTED_BELOW ? 0 : starsDue
  scores.adventure -= starsLost
  gain(host.account, { id: Currency.gold, count: gold })
  endRun(host)
  return { code: 1, boxesDue, boxesGiven, guide: Number(run.guided), cups: 0, starsDue, starsLost, gold }
}
