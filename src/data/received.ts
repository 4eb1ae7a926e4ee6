import { AdventureTables, RuneTables } from './catalogues'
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

export class RoomRecord {
  /** 1 crazy, 2 free or tutorial, 3 crazy friend, 4 bounty, 5 legend, 6 adventure, 7 ranked, 8 friend; 0: no room yet. */
  model = 0
  /** A tutorial match. */
  isGuide = false
  /** Seconds left to play cards. */
  operationTime = 0
  /** 1: the next hand dealt is offered for choice. */
  selectCards = 0
  /** Universal tickets for drawing the opening hand again, and how often that may be done. */
  refreshCost = 0
  refreshTime = 1
  /** Cost and number of further rewards at the end of an adventure fight. */
  multipleCost = 3
  multipleNumber = 2
  supplySelectMaxNumber = 3
  /** Universal tickets for other choices at an adventure level-up. */
  adventureLevelUpRefreshCost = 1
  /** Cells of the own and of the opposing heroes, and the place of each hero before it was moved. */
  selfPosArr: BoardCell[] = []
  enemyPosArr: BoardCell[] = []
  defaultPosition: number[] = []
  /** Equipment in the bag by position; empty places hold 0 or nothing. */
  equipArr: Keyed<number | string> = {}
  /** Hit points of the towers: 1 and 2 are the small ones, 3 the big one. */
  selfTowerHp: Keyed<number> = {}
  enemyTowerHp: Keyed<number> = {}
  /** Levels of the heroes on the board, and their experience added up by race and by profession. */
  selfHeroLevel: Keyed<number> = {}
  enemyHeroLevel: Keyed<number> = {}
  selfHeroLevelArr: Keyed<number> = {}
  enemyHeroLevelArr: Keyed<number> = {}
  /** How the ended match came out, for its result panel. */
  fightResultData?: unknown
  /** What the own heroes did in the running fight phase. */
  statistical: Keyed<HeroStatistics> = {}

  /** Forgets the match. */
  clear() {
    this.fightResultData = undefined
  }
}

export class BountyRecord {
  /** Percentage of the players who have fewer wins. */
  overstep = 0
  /** The lineup, and the heroes on offer. */
  bountyHero: LineupHero[] = []
  choiceHero: LineupHero[] = []
}

export class RuneRecord extends RuneTables {
  /** Currency and price of making one. */
  make_type = 0
  make_cost = 0

  /** From a currency id and an amount joined by "|"; an empty value changes nothing. */
  setMake(value?: string) {
    if (value) [this.make_type, this.make_cost = 0] = value.split('|').map(Number)
  }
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
  /** Highest difficulty that may be tried, 0 to 2. */
  changeManIndex = 0
  /** Queries about lineups left, and those that a video adds. */
  autoQueryTime = 0
  videoAddQueryTime = 0
  /** Silver coins of the run. */
  money = 0
  /** 0: the lineup is dead. */
  alive = 1
  /** 1: the run may be settled. */
  haveResultReward = 0
  /** Added to the price of all equipment sold. */
  extraPrice = 0
  /** The shared strategy that the run follows. */
  rookieId = ''
  suggestData?: unknown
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
  /** The overlay has something to show. */
  content?: boolean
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

  /** The current step belongs to this scene. */
  includes(_scene: string): boolean {
    return false
  }

  /** Ends the tutorial when its step does not exist any more. */
  check() {}
}
