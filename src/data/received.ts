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
  /** The state of the run has been told. */
  isRead = false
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
  /** Its blessings and pacts. */
  blessArr: number[] = []
  demonArr: number[] = []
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
  /** How often each was bought. */
  propsUseTime = [0, 0, 0, 0, 0]
  /** How long a lineup is protected. */
  protectedBase = 0
}

/** What the tutorial's text box says, in pieces of different colours. */
export interface GuideText {
  text: string[]
  color: string[]
  /** The side of the box that points at something. */
  flag?: 'up' | 'down'
  /** The strip under the box: left out, or with a picture in place of its text. */
  hideTips?: boolean
  imgTips?: boolean
  tipsImage?: string
}

/** A step of the tutorial. */
export interface GuideStep {
  id?: string
  /** What the screens have to do. */
  scene?: string
  /** Where it plays; the step from which a player goes on who comes back into the match, or finds it gone. */
  toStep?: { scene: 'rankFight' | 'main'; fightTo?: string; errorTo?: string }

  // What the player is to do

  /** Cards and hero, race or profession that it is about. */
  necessary?: Id | Id[]
  necessaryHero?: Id
  /** It waits for a card to be played ("outcard") or thrown away ("throwcard"). */
  mustbe?: string
  /** The player plays freely. */
  auto?: boolean
  /** The sign that ends it; "click" is a tap on the overlay. */
  doNext?: string
  /** Tells the analytics that it has ended. */
  buriedPoint?: string
  /** Signs that show it anew, and the step that the hand's reminder shows. */
  repeatRule?: string[]
  repeat?: string

  // What the overlay shows

  /** It has something to show. */
  content?: boolean
  text?: GuideText
  /** Where the middle of the text box stands, as a fraction of the height. */
  point?: number
  fingerScale?: number
  /** Every press goes through to the screens beneath, and nothing of the overlay can be tapped. */
  through?: boolean
  noTigger?: boolean
  /** All of it can be tapped, not only the hole. */
  screenTigger?: boolean
  /** A tap closes it. */
  triggerRemove?: boolean
}
