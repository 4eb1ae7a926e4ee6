import { showAnew } from '../../control/opening'
import { Data } from '../../data/Data'
import { type Id, sameId } from '../../data/ids'
import { isEnemy, isPlayer } from '../../data/proxy/decks'
import { resetStatistical } from '../../data/proxy/fight'
import { timers } from '../../engine'
import { config } from '../../framework/config'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { sound } from '../../framework/sound'
import type { FightAction } from '../actions'
import { FightAnalysis } from '../FightAnalysis'
import type { FightRecord } from '../record'
import type { FightMap } from './FightMap'
import { perform } from './performance'

/** How long the opponent's side is shown before the fight, if the fight comes while it is still hidden. */
const REVEAL_MS = 1000

/** After the last frame, the blows that still go on come to their end before the winners cheer. */
const CHEER_MS = 400

const FPS = 60

/** Frames between two updates of the heroes' drawing order: while something happens, and while nothing does. */
const ORDER_FRAMES = 5
const QUIET_ORDER_FRAMES = 2

/** Plays a fight record on the board, one frame a tick. */
export class FightReplay {
  readonly #board: FightMap
  /** The frame that the next tick plays. */
  #frame = 0
  #analysis?: FightAnalysis

  constructor(board: FightMap) {
    this.#board = board
  }

  /** Starts the replay of a record; with `zip`, it has to catch up with the server. */
  receive(record?: FightRecord, zip?: boolean) {
    if (Data.fdUtils.isComplete) {
      this.#start(record, zip)
      return
    }
    Data.fdUtils.complete()
    timers.once(REVEAL_MS, this, this.#start, { args: [record, zip] })
  }

  /** Also cancels a fight that has not begun yet. */
  stop() {
    timers.clearAll(this)
    this.#analysis = undefined
    Data.temporary.fightAnimation = false
  }

  attributesOf(onlyId: Id): Record<number, number> | undefined {
    return this.#analysis?.attrByFrame(this.#frame).get(Number(onlyId))
  }

  #start(record?: FightRecord, zip?: boolean) {
    const { temporary, room } = Data
    timers.clear(this, this.#start)
    if (config.info && record) showAnew('FightFUIDTestIcon', [record.fuid])
    eventUtils.event(EventName.RESET_FIGHT_HERO_POSITION)
    resetStatistical()
    if (config.fightDebugger) this.#board.lineups.clearAll()
    if (temporary.fightEnd || !record) return
    temporary.fightScene?.startFightHideSomething()
    const clock = temporary.fightScene?.getClock()
    clock?.stop()
    clock?.setFightTime(0)
    this.#board.getMap().clearShadows()
    this.#board.lineups.startFight()
    this.#frame = 0
    // a device that draws fewer frames plays several frames of the record as one, so that it takes no longer
    this.#analysis = new FightAnalysis(record, zip ? room.fightRate : FPS / room.roomFPS)
    sound.playSound('battlestart')
    timers.every(1000 / room.roomFPS, this, this.#tick, { catchUp: true })
  }

  #tick() {
    const analysis = this.#analysis
    if (!analysis) return
    Data.temporary.fightAnimation = true
    Data.temporary.fightLoop = true
    const actions = analysis.dataByFrame(this.#frame++)
    if (this.#frame >= analysis.frameDataArr.length) this.#over(analysis.record)
    for (const action of actions ?? []) this.#play(action, analysis.record)
    if (this.#frame % (actions ? ORDER_FRAMES : QUIET_ORDER_FRAMES) === 1) this.#board.lineups.refreshOrder()
  }

  #play(action: FightAction, record: FightRecord) {
    const { startFrame } = action
    if (startFrame) Data.temporary.fightScene?.getClock().setFightTime(Math.floor(startFrame / FPS))
    perform(this.#board, action, record)
  }

  /** Called after the last frame: the winner's tower shoots, and a decided match shows its result. */
  #over({ wid }: FightRecord) {
    const { fightScene } = Data.temporary
    this.stop()
    if (isPlayer(wid)) fightScene?.getDownBuildLayer().attack()
    else if (isEnemy(wid)) fightScene?.getUpBuildLayer().attack()
    timers.once(CHEER_MS, this, this.#cheer, { args: [wid] })
    Data.room.rateReset()
    if (Data.room.fightResultData) fightScene?.showResult()
  }

  #cheer(winner: Id) {
    for (const unit of this.#board.lineups.units) if (sameId(unit.uid, winner)) unit.acts.cheer()
  }
}
