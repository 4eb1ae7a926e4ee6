import type { BoardCell, HeroStatistics } from '../data/battle'
import { Data } from '../data/Data'
import { type Keyed, valuesOf } from '../data/keyed'
import { ADVENTURE_MODEL } from '../data/roomModes'
import type { Cell } from '../data/rows'
import { HeartBeat } from '../net/HeartBeat'
import { MiniInterface } from '../platform/MiniInterface'
import type { AdvBuff } from '../rules/cards'
import { CustomBuff } from './CustomBuff'
import { MatchState } from './MatchState'
import { type FightRecord, lastFrame } from './record'

/** Rooms from this status on are in a fight. */
const LOADING = 3

/** Frames of a fight record in a second, and the time that the shot of a tower takes after it. */
const RECORD_FPS = 60
const TOWER_SHOT = 2000

/** The room of the current match. What begins anew with every match is in `MatchState`. */
export class RoomUtils extends MatchState {
  /** One of `data/roomModes`. */
  model = 0
  roomID = 0
  #status?: number
  /** A tutorial match. */
  isGuide = false
  /** From finding an opponent to the fight scene, in ms. */
  readonly delayIn = 500

  /** How a turn ends when the hand is played out: by itself, or with a button. */
  readonly AUTOOVERTYPE = 0
  readonly BUTTONOVERTYPE = 1
  roundOverType = this.BUTTONOVERTYPE
  /** The round has begun, and its first hand has not been dealt. */
  roundStart = false
  /** 1: the next hand dealt is offered for choice. */
  selectCards = 0

  /** Cells of the own and of the opposing heroes, and the places in the order in which heroes are picked. */
  selfPosArr: BoardCell[] = []
  enemyPosArr: BoardCell[] = []
  defaultPosition: number[] = []

  /** Adventure buffs, and the hero attributes among them. */
  selfAdventureBuffArr: AdvBuff[] = []
  enemyAdventureBuffArr: AdvBuff[] = []
  selfAdventureAttrBuffArr: AdvBuff[] = []
  enemyAdventureAttrBuffArr: AdvBuff[] = []
  readonly customBuff = new CustomBuff()

  /** Universal tickets for drawing the opening hand again, and for other choices at an adventure level-up. */
  refreshCost = 0
  adventureLevelUpRefreshCost = 1
  /** Price of a further reward at the end of an adventure fight, and how many can be chosen. */
  multipleCost = 3
  multipleNumber = 2
  /** Supply packs to choose from. */
  supplySelectMaxNumber = 3
  /** Bought equipment that its hero has yet to put on, at this place. */
  supplyWear?: { hid: Cell; index: number }

  /** Frames of the replay that the device plays in a second, and how much faster its animations run. */
  roomFPS = 60
  fightRate = 1
  /** What the own heroes did in the running fight phase. */
  statistical: Keyed<HeroStatistics> = {}

  /** 0 made, 1 heroes are being picked, 2 picked, 3 loading, 4 joining the card room, 5 in it. */
  get status(): number | undefined {
    return this.#status
  }
  set status(status: number) {
    this.#status = status
    this.isFight = status >= LOADING
  }

  /** Forgets the match, with all that the rules know of it. */
  clear() {
    Object.assign(this, new MatchState())
    Data.buffData.clear()
    Data.fdUtils.clear()
    Data.fetters.clear()
    this.customBuff.reset()
  }

  /** Items in the bag. */
  get getEquipNumber(): number {
    const { equipArr } = this.model === ADVENTURE_MODEL ? Data.adventureUtils : this
    return valuesOf(equipArr).filter(id => Data.excal_equip[id]).length
  }

  /**
   * How much faster a record must be played for its end, and the tower's shot, to come before the server goes on.
   * `delay`: milliseconds of the fight that are gone already.
   */
  aniRate(record: FightRecord, delay = 0): number {
    const frames = lastFrame(record)
    const time = (frames / this.roomFPS) * 1000
    const timeLeft = (frames / RECORD_FPS) * 1000 - delay - HeartBeat.delay - TOWER_SHOT
    return frames > 0 && timeLeft > 0 ? time / timeLeft : 1
  }

  /** After a replay: it no longer matters how long the game has been away. */
  rateReset() {
    MiniInterface.onHideTime = 0
    this.fightRate = 1
  }

  /** A round begins: no supply is chosen yet. */
  roundRest() {
    Data.temporary.supply_choice_equip_list = []
  }
}
