import type { BlessOffer, EventInfo, TrainOffer } from '../../src/adventure/events/EventInfo'
import type { KindName } from '../../src/adventure/events/kinds'
import type { Gear } from '../match/Match'
import type { Replies } from '../messages'

/** The difficulties, as messages number them. */
export const EASY = 1
export const HARD = 2

export interface Stage {
  lineup: number[]
  /** Whether the lineup is as the server has drawn it; a clear then brings twice as many boxes. */
  isDrawn: boolean
  /** When the lineup was set, from which its protection counts; milliseconds since 1970. */
  since: number
  /** Heroes who stay when the lineup is drawn anew. */
  locked: number[]
  /** Help bought for the next run, by number. */
  props: Set<number>
}

/** One difficulty of the map. */
export interface Progress {
  /** The highest stage cleared. */
  cleared: number
  /** Last stages of the islands whose box was taken. */
  boxes: number[]
  stages: Map<number, Stage>
}

/** An event on the board or still to come. */
export interface RunEvent {
  id: string
  kind: KindName
  info: EventInfo & { itemList?: BlessOffer[]; train?: TrainOffer[] }
}

/** What a fight has brought and the player has not taken yet. */
interface FightGains {
  silver: number
  equipId: number
  runeId: string
}

/** A new level whose reward is open: silver and a card or, if special, a card to remove or one more refill a round. */
export interface LevelUp {
  silver: number
  cards: number[]
  isSpecial: boolean
}

export interface Run {
  difficulty: number
  stage: number
  levelId: number
  guided: boolean
  boxRate: number

  /** Heroes by place, and what they have. */
  lineup: number[]
  cards: number[]
  runes: Map<number, string>
  gear: Gear
  silver: number
  exp: number
  trainings: number[]
  blessings: number[]
  pacts: number[]
  /** Energy and cards that each round of a fight brings on top. */
  energy: number
  refills: number
  /** Whether all equipment comes from the master smith. */
  isDivine: boolean

  alive: boolean
  /** Whether a fight was played to its end; without one, giving up brings no box. */
  hasFought: boolean
  chapter: number
  /** Events of the chapter: all of them, those to come, and those on the board by place. */
  eventsAll: number
  waiting: KindName[]
  board: Map<number, RunEvent>
  /** Kinds of events that later chapters will bring. */
  kinds: KindName[]
  /** Number of events so far; their ids are made of it. */
  eventCount: number
  refreshes: number
  /** Id of the event whose fight is under way. */
  fighting?: string

  gains?: FightGains
  levelUp?: LevelUp
  /** Runes for the start, and how many of them are still to be chosen. */
  runeOffer: string[]
  runesToChoose: number
  canSettle: boolean
  /** Record of the strategy that the player follows; empty for none. */
  strategyId: string
}

/** A run that was won. */
export interface Clear {
  recordId: string
  uid: number
  author: string
  heroes: number[]
  cards: number[]
  blessings: number[]
  demons: number[]
  time: number
  equips: { heroId: number; equipId: number }[]
  runes: { heroId: number; runeId: string; runeLevel: number }[]
  hot: number
  sign: number
  levelId: number
}

/** All that the server knows of the player's adventure. */
export interface Adventure {
  maps: Record<number, Progress>
  run?: Run
  /** The last run that was settled. */
  ended?: Run
  /** The player's own clears, the newest first, and those that are shared. */
  clears: Clear[]
  shared: Set<string>
  /** Kinds of events that a test wants to come next. */
  wanted: KindName[]
  /** The last request that cost or gave something. `isLost`: after a new sign-in its answer may be unknown. */
  last?: { request: string; answer: Replies[keyof Replies]; isLost: boolean }
}

const newProgress = (cleared: number, boxes: number[]): Progress => ({ cleared, boxes, stages: new Map() })

/** `cleared` is the number of easy stages that the player has cleared. */
export const newAdventure = (cleared = 0): Adventure => ({
  maps: { [EASY]: newProgress(cleared, cleared > 10 ? [10] : []), [HARD]: newProgress(0, []) },
  clears: [],
  shared: new Set(),
  wanted: [],
})
