import type { Id } from '../../data/ids'
import type { Keyed } from '../../data/keyed'
import type { RunHero } from '../../data/player'
import type { BoardEvent } from '../events/EventInfo'
import type { ClearRecord } from './ClearRecord'

/** The part of the adventure that begins anew with each run. */
export class RunState {
  /** 1 the lineup is being chosen, 2 under way, 3 may be ended, 4 over. */
  status = 1
  /** 0: the lineup is dead. */
  alive = 1
  /** Difficulty, a level of the ranks. */
  levelID = 0
  /** 1: a guided run. */
  isGuide = 0
  /** The player wants to enter the adventure. The room check comes first; its answer takes him there. */
  queryIn = false
  /** Whether a run is under way, as the server has told it last. */
  inRoom = false

  /** The lineup, and the bag by position. */
  adventureFightHero: RunHero[] = []
  equipArr: Keyed<Id> = {}
  /** Trainings, blessings and pacts taken. */
  trainArr: number[] = []
  blessArr: number[] = []
  demonArr: number[] = []
  /** Silver coins, and what every piece of equipment sells for on top of its price. */
  money = 0
  extraPrice = 0
  exp = 0

  /** The chapter, counted from 1; the number of its events left, and in all; the events on the board by place. */
  chapterIndex = 1
  eventNumber = 0
  eventAllNumber = 0
  eventArr: (BoardEvent | undefined)[] = []
  /** Number of refreshes done, which sets the price of the next one. */
  refresh_time = 0
  /** The server has not answered the player's last action on an event yet. */
  isActing = false
  /** Ids of events that the server was asked to close, exchange or leave behind. They take no taps until it has. */
  asked = new Set<string>()
  /** Number of runes that are still to be chosen for the start. */
  needSelectRune = 0
  /** 1: the run may be settled. */
  haveResultReward = 0
  /**
   * Number of the latest login after which the server told of the run as still open. The amounts of that login don't
   * include what the end of the run brings.
   */
  openSince?: number
  /** Number of the latest login after which the server told of the run, or that there is none. */
  toldSince?: number

  /** The shared strategy that the run follows, and its record once it has arrived. */
  rookieId = ''
  suggestData?: ClearRecord

  /** Clears by difficulty. */
  mhCrossNumberList: number[] = []
  /** Number of queries about lineups that are left, and how many a video adds. */
  autoQueryTime = 0
  videoAddQueryTime = 0
}
