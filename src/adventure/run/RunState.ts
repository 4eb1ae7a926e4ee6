import type { Id } from '../../data/ids'
import type { Keyed } from '../../data/keyed'
import type { RunHero } from '../../data/player'
import type { BoardEvent } from '../events/EventInfo'
import type { ClearRecord } from './ClearRecord'

/** What of the adventure begins anew with each run. */
export class RunState {
  /** 1 the lineup is being chosen, 2 under way, 3 may be ended, 4 over. */
  status = 1
  /** 0: the lineup is dead. */
  alive = 1
  /** A video was watched for a revival that the server has not confirmed yet. */
  isReviving = false
  /** Difficulty, a level of the ranks. */
  levelID = 0
  /** A guided run. */
  isGuide = 0
  /** The player has asked for the adventure; the answer to the room check leads there. */
  queryIn = false
  /** The server has told of a run. */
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

  /** Chapter from 1; its events left and in all; those on the board by place. */
  chapterIndex = 1
  eventNumber = 0
  eventAllNumber = 0
  eventArr: (BoardEvent | undefined)[] = []
  /** Refreshes done, which all share one price. */
  refresh_time = 0
  /** The server has not answered yet what the player does with an event. */
  isActing = false
  /** Runes for the start are still to be chosen. */
  needSelectRune = 0
  /** 1: the run may be settled. */
  haveResultReward = 0
  /** The latest login after which the server has told of the run as still open; its amounts hold nothing of the end. */
  openSince?: number

  /** The shared strategy that the run follows, and its record once it has arrived. */
  rookieId = ''
  suggestData?: ClearRecord

  /** Clears by difficulty. */
  mhCrossNumberList: number[] = []
  /** Queries about lineups left, and those that a video adds. */
  autoQueryTime = 0
  videoAddQueryTime = 0
}
