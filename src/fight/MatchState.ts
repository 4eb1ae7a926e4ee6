import type { Keyed } from '../data/keyed'
import type { LineupHero } from '../data/player'
import type { Cell } from '../data/rows'
import type { ShownBuff } from '../rules/cardRoom/shownBuffs'
import type { FightResult } from './result'

/** Somebody in a friend's room, or waiting for the fight. */
export interface RoomPlayer {
  id: number
  nickName: string
  headUrl: string
  star_number: number
  headIndex: number
  towerIndex: number
  readyState: number // 1: ready
  loadProgress: number
}

export interface SupplyOffer {
  id: string
  type: string // "equip", "fetter", "rune" or "prop"
  price: number
  status?: number // 1: bought
}

/** What a room knows of one match; the next match starts with a new one. */
export class MatchState {
  /** A match is running; without one most of its messages mean nothing. */
  isFight = false
  playerArr: RoomPlayer[] = []
  /** Heroes of both sides, for loading. */
  heroIDArr: LineupHero[] = []
  round = 0
  /** Seconds left to play cards. */
  operationTime = 0
  /** 1: the own opening hand is chosen. */
  selfChooseEnd = 0

  /** Hit points of the towers: 1 and 2 are the small ones, 3 the big one. */
  selfTowerHp: Keyed<number> = {}
  enemyTowerHp: Keyed<number> = {}
  /** Their strength, as the server tells it to who comes back. */
  selfTowerAttack = 0
  enemyTowerAttack = 0

  /** The own cards: in hand, to be drawn, discarded, and out of the match. */
  handCardArr: Cell[] = []
  selfCardHeapArr: number[] = []
  selfDiscardHeapArr: number[] = []
  selfThrowCardHeapArr: number[] = []
  /** Cards that each side has played, in their order. */
  selfOutCardMemeryArr: number[] = []
  enemyOutCardMemeryArr: number[] = []
  /** 1: the opponent's opening hand is chosen. */
  enemyChooseEnd = 0

  /** Experience and levels of the heroes, and experience added up by race and by profession. */
  selfHeroExpArr: Keyed<number> = {}
  enemyHeroExpArr: Keyed<number> = {}
  selfHeroLevel: Keyed<number> = {}
  enemyHeroLevel: Keyed<number> = {}
  selfHeroLevelArr: Keyed<number> = {}
  enemyHeroLevelArr: Keyed<number> = {}

  /** Card buffs as the buff columns show them, and the hero attributes among them. */
  selfBuffArr: ShownBuff[] = []
  enemyBuffArr: ShownBuff[] = []
  selfHeroAddAttr: ShownBuff[] = []
  enemyHeroAddAttr: ShownBuff[] = []
  /** Elements of each side: 1 thunder, 2 earth, 3 water, 4 fire. */
  selfElements: Keyed<number> = {}
  enemyElements: Keyed<number> = {}
  /** Own energy. */
  curPower = 0
  allPower = 0

  /** What is for sale, the money for it, and how often the offer may be drawn again. */
  supplylist: SupplyOffer[] = []
  supplyMoney = 0
  supplyRefreshTime = 1
  /** 1: equipment is chosen, where the server offers that. */
  equipChooseEnd = 0
  /** What a tap on quick buying may still buy. */
  queryTime = 0
  /** How often the opening hand may be drawn again. */
  refreshTime = 1
  /** Equipment in the bag by position; empty places hold 0 or nothing. */
  equipArr: Keyed<number | string> = {}

  /** The own player stands above on the server's board: cells change sides. */
  reverseTransform = false
  /** How the match came out, for its result panel. */
  fightResultData?: FightResult

  /** Players in the room. */
  get playerNumber() {
    return this.playerArr.length
  }
}
