import type { Keyed } from '../data/keyed'
import type { LineupHero } from '../data/player'
import type { Cell } from '../data/rows'
import type { ShownBuff } from '../rules/cardRoom/shownBuffs'
import type { FightResult } from './result'

/** A player in a friend's room, or in a match that is loading. */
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

/** State of a room that lasts for one match; the next match starts with a new one. */
export class MatchState {
  /** Whether a match is running; otherwise most of its messages are ignored. */
  isFight = false
  playerArr: RoomPlayer[] = []
  /** Heroes of both sides, for loading. */
  heroIDArr: LineupHero[] = []
  round = 0
  /** The round has begun, but its first hand is yet to be dealt. */
  roundStart = false
  /** 1: the next cards dealt are those from which the opening hand is chosen. */
  selectCards = 0
  /** Seconds left to play cards. */
  operationTime = 0
  /** 1: this player's opening hand is chosen. */
  selfChooseEnd = 0

  /** Health of the towers: 1 and 2 are the small ones, 3 the big one. */
  selfTowerHp: Keyed<number> = {}
  enemyTowerHp: Keyed<number> = {}
  /** Attack of the towers, as the server tells it to a player who comes back into the match. */
  selfTowerAttack = 0
  enemyTowerAttack = 0

  /** The player's cards: in hand, to be drawn, discarded, and out of the match. */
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

  /** Card buffs as the buff columns show them, and those of them that change hero attributes. */
  selfBuffArr: ShownBuff[] = []
  enemyBuffArr: ShownBuff[] = []
  selfHeroAddAttr: ShownBuff[] = []
  enemyHeroAddAttr: ShownBuff[] = []
  /** Elements of each side: 1 thunder, 2 earth, 3 water, 4 fire. */
  selfElements: Keyed<number> = {}
  enemyElements: Keyed<number> = {}
  /** The player's energy, and the most that it can be. */
  curPower = 0
  allPower = 0

  /** Supplies on offer, the money to buy them, and how often the offer may still be refreshed. */
  supplylist: SupplyOffer[] = []
  supplyMoney = 0
  supplyRefreshTime = 1
  /** 1: this player's equipment is chosen, in matches where the server offers a choice. */
  equipChooseEnd = 0
  /** Equipment just bought for a hero, which is about to put it on at this place. */
  supplyWear?: { hid: Cell; index: number }
  /** Number of purchases that quick buying may still make. */
  queryTime = 0
  /** How often the opening hand may still be drawn again. */
  refreshTime = 1
  /** Equipment in the bag by position; empty places hold 0 or nothing. */
  equipArr: Keyed<number | string> = {}

  /** This player is the upper one on the server's board, so cells have to be mirrored. */
  reverseTransform = false
  /** The result of the match, for its result panel. */
  fightResultData?: FightResult

  /** Players in the room. */
  get playerNumber() {
    return this.playerArr.length
  }
}
