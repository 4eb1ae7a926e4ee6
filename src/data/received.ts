import { game } from '../framework/game'
import { AdventureTables } from './catalogues'
import type { Id } from './ids'
import type { Keyed } from './keyed'
import type { LineupHero } from './player'

/** What messages and the server's constants fill of the records that other rooms build on: these extend the classes below. */

/** A cell of the fight board. */
export interface BoardCell {
  x: number
  y: number
}

/** What a hero did in a fight phase: damage of the types 1 to 3 (physical, magical, true) and healing. */
export interface HeroStatistics {
  hid: number
  hurt1: number
  hurt2: number
  hurt3: number
  cure: number
  lv: number
}

export class BountyRecord {
  /** Percentage of the players who have fewer wins. */
  overstep = 0
  /** The lineup, and the heroes on offer. */
  bountyHero: LineupHero[] = []
  choiceHero: LineupHero[] = []
}

export class AdventureRecord extends AdventureTables {
  /** The run's lineup, and its equipment by bag position. */
  adventureFightHero: LineupHero[] = []
  equipArr: Keyed<number | string> = {}
  /** Free refreshes of a run; price of the first paid one and of each further one, in universal tickets. */
  free_refresh_time = 0
  refresh_base_cost = 0
  refresh_ladder_cost = 0
  /** Records that a player may share. */
  share_max = 0
  templeUnlockNumber = 0
  /** Trainings taken. */
  trainArr: number[] = []
  /** Highest difficulty that may be tried, 0 to 2. */
  changeManIndex = 0
  /** Queries about lineups left, and those that a video adds. */
  autoQueryTime = 0
  videoAddQueryTime = 0
  /** Silver coins of the run. */
  money = 0
  /** The player has asked for the adventure; the answer to the room check leads there. */
  queryIn = false
  /** 0: the lineup is dead. */
  alive = 1
  /** 1: the run may be settled. */
  haveResultReward = 0
  /** Added to the price of all equipment sold. */
  extraPrice = 0
  /** The shared strategy that the run follows. */
  rookieId = ''
  suggestData?: unknown
  chapterIndex = 0
  /** A guided run. */
  isGuide = 0

  /** Asks for the maps of both difficulties and for the run. */
  queryRoom() {
    for (const id of [20032, 20036]) for (const difficulty of [1, 2]) game.server.send(id, difficulty)
    game.server.send(20001)
  }
}

export class AdventureMapRecord {
  /** Price of changing the lineup of a point. */
  refreshGoldCost = 0
  refreshUsCost = 0
  /** Rewards of the map's loop. */
  loopReward?: unknown[]
}

/** An item that helps at a point of the map. */
export interface PointProp {
  value: number
  /** Currency id and amount joined by "|". */
  price: string
  unlockStage: number
}

export class AdventurePointRecord {
  props: Keyed<PointProp> = {}
  /** How long a lineup is protected. */
  protectedBase = 0
}

/** A step of the tutorial, as far as other rooms need it. */
export interface GuideStep {
  id?: string
  /** What the screens have to do. */
  scene?: string
  /** The overlay has something to show. */
  content?: boolean
  /** Cards and hero, race or profession that it is about. */
  necessary?: Id | Id[]
  /** It waits for a card to be played ("outcard") or thrown away ("throwcard"). */
  mustbe?: string
  /** The player plays freely. */
  auto?: boolean
  necessaryHero?: Id
  /** The sign that ends it. */
  doNext?: string
  repeat?: string
}

/** How far the player is in the tutorial. */
export class GuideRecord {
  readonly PVP = 2
  route = 0
  /** 0: the first match; 999: over. */
  step = 999
  equipStep = 999

  get inGuide(): boolean {
    return this.step !== 999
  }

  /** The current step, if there is one. */
  get data(): GuideStep | undefined {
    return this.getDataByStep(this.step)
  }

  getDataByStep(_step: number): GuideStep | undefined {
    return undefined
  }

  get scene(): string | undefined {
    return this.data?.scene
  }

  /** From here on the first match is over, and the supplies can be closed. */
  get endStep(): number {
    return 999
  }
  get closeSupplyStep(): number {
    return 999
  }

  /** From here on the client reports by itself that it is ready for the next round. */
  get autoReady(): boolean {
    return false
  }

  /** Cards can be thrown away by now. */
  get openThrowGuide(): boolean {
    return true
  }

  /** Tells the server of the step. */
  save(_step: number) {}

  /** Something has happened; the current step may have waited for it. */
  next(_sign: string) {}

  /** Goes to the step that the current one names for a player who comes back into a room or a scene. */
  toStep(_inRoom: boolean, _scene: string) {}

  /** Leads a player who has just logged in to where the current step plays. */
  toScene(_inRoom: boolean) {}

  /** The current step belongs to this scene. */
  includes(_scene: string): boolean {
    return false
  }

  /** Ends the tutorial when its step does not exist any more. */
  check() {}
}
