import type { BoardCell, HeroStatistics } from '../data/battle'
import { Data } from '../data/Data'
import { type Keyed, valuesOf } from '../data/keyed'
import { ADVENTURE_MODEL } from '../data/roomModes'
import { HeartBeat } from '../net/HeartBeat'
import { MiniInterface } from '../platform/MiniInterface'
import type { AdvBuff } from '../rules/cards'
import { CustomBuff } from './CustomBuff'
import { MatchState } from './MatchState'
import { type FightRecord, lastFrame } from './record'

/** From this status on, a room is in a fight. */
const LOADING = 3

/** Frames per second of a fight record, and the length in ms of the tower's shot that follows it. */
const RECORD_FPS = 60
const TOWER_SHOT = 2000

/** The room of the current match. Everything that starts afresh with each match is in `MatchState`. */
export class RoomUtils extends MatchState {
  /** Room mode, one of `data/roomModes`. */
  model = 0
  roomID = 0
  #status?: number
  /** A tutorial match. */
  isGuide = false
  /** Time between finding an opponent and opening the fight scene, in ms. */
  readonly delayIn = 500

  /** How a turn ends when the hand is played out: by itself, or with a button. */
  readonly AUTOOVERTYPE = 0
  readonly BUTTONOVERTYPE = 1
  roundOverType = this.BUTTONOVERTYPE

  /** Cells of the player's and the opponent's heroes, and the places that heroes get in the order of their pick. */
  selfPosArr: BoardCell[] = []
  enemyPosArr: BoardCell[] = []
  defaultPosition: number[] = []

  /** Adventure buffs, and those of them that change hero attributes. */
  selfAdventureBuffArr: AdvBuff[] = []
  enemyAdventureBuffArr: AdvBuff[] = []
  selfAdventureAttrBuffArr: AdvBuff[] = []
  enemyAdventureAttrBuffArr: AdvBuff[] = []
  readonly customBuff = new CustomBuff()

  /** Prices in universal tickets: drawing the opening hand again, and other choices at an adventure level-up. */
  refreshCost = 0
  adventureLevelUpRefreshCost = 1
  /** Price of a further reward at the end of an adventure fight, and how many can be chosen. */
  multipleCost = 3
  multipleNumber = 2
  /** Number of supply packs to choose from. */
  supplySelectMaxNumber = 3

  /** Frames of the replay that the device plays in a second, and the factor by which its animations are sped up. */
  roomFPS = 60
  fightRate = 1
  /** What this player's heroes did in the running fight phase. */
  statistical: Keyed<HeroStatistics> = {}

  /** 0 made, 1 heroes are being picked, 2 picked, 3 loading, 4 joining the card room, 5 in it. */
  get status(): number | undefined {
    return this.#status
  }
  set status(status: number) {
    this.#status = status
    this.isFight = status >= LOADING
  }

  /** Forgets the match, along with everything that the rules have stored about it. */
  clear() {
    Object.assign(this, new MatchState())
    Data.buffData.clear()
    Data.fdUtils.clear()
    Data.fetters.clear()
    this.customBuff.reset()
    Data.cardUtils.recountDB()
  }

  /** Number of items in the bag. */
  get getEquipNumber(): number {
    const { equipArr } = this.model === ADVENTURE_MODEL ? Data.adventureUtils : this
    return valuesOf(equipArr).filter(id => Data.excal_equip[id]).length
  }

  /**
   * How much faster a record must be played to end, with the tower's shot after it, before the server goes on.
   * `delay`: milliseconds of the fight that have already passed.
   */
  aniRate(record: FightRecord, delay = 0): number {
    const frames = lastFrame(record)
    const time = (frames / this.roomFPS) * 1000
    const timeLeft = (frames / RECORD_FPS) * 1000 - delay - HeartBeat.delay - TOWER_SHOT
    return frames > 0 && timeLeft > 0 ? time / timeLeft : 1
  }

  /** Called after a replay: the time that the game spent in the background no longer counts. */
  rateReset() {
    MiniInterface.onHideTime = 0
    this.fightRate = 1
  }

  /** A new round begins without chosen supplies. */
  roundRest() {
    Data.temporary.supply_choice_equip_list = []
  }
}
