import { Data } from '../../../data/Data'
import { Words } from '../../../data/LanguageUtils'
import { ADVENTURE_MODEL, RANK_CRAZY_MODEL, RANK_MODEL } from '../../../data/roomModes'
import { type DisplayNode, type Label, type Picture, timers, tweens } from '../../../engine'
import { BaseScene, ROW } from '../../../framework/BaseScene'
import { EventName } from '../../../framework/EventName'
import { sound } from '../../../framework/sound'
import { Hearing } from '../../../script/Hearing'
import { redden } from '../../redden'
import { ladderAt } from './ladder'

const DEFAULT_TIME = 30
const DEFAULT_DANGER = 5

const SHAKE = { angle: 10, times: 6, ms: 20 }

/** New players have no time limit in ranked matches. */
export function isUnhurried() {
  const { gc, room, user } = Data
  return [RANK_MODEL, RANK_CRAZY_MODEL].includes(room.model) && user.star_number < gc.rookieGuideLevel
}

/** Counts down the time to play cards; in a replay, the time until damage rises. */
export class Clock extends BaseScene {
  static readonly layout: string = 'fight/Clock'

  declare readonly c: DisplayNode
  declare readonly txt_time: Label
  declare readonly combatPrompt: Picture
  declare readonly txt_combat: Label

  #time = 0
  #danger = 0
  #over?: () => void
  /** Second of the replayed fight for which the clock was last set. */
  #fightTime = -1

  constructor() {
    super({ url: new.target.layout, ...ROW })
  }

  override onAwake() {
    this.txt_combat.text = Words.TIPUTILS_FIGHT_COMBAT_PROMPT
    // in a replay a tap explains that damage rises when the time is up
    this.c.on('click', () => {
      if (Data.temporary.fightLoop) this.combatPrompt.visible = true
    })
    this.attach(Hearing).to({ [EventName.STAGE_MOUSE_DOWN]: () => this.#hidePrompt() })
  }

  override onEnable() {
    this.#hidePrompt()
  }

  override onDisable() {
    this.#over = undefined
    timers.clear(this, this.#tick)
  }

  /** Starts to count down, in red during the last seconds. Does nothing while a fight is replayed. */
  start(time = 0, danger = 0, over?: () => void) {
    const { temporary, user, room } = Data
    if (temporary.fightLoop) return
    this.#hidePrompt()
    timers.clear(this, this.#tick)
    if (user.isGuide && room.model === ADVENTURE_MODEL) {
      this.txt_time.text = '∞'
      return
    }
    this.#time = time || DEFAULT_TIME
    this.#danger = danger || DEFAULT_DANGER
    this.#over = over
    redden(this.txt_time, false)
    this.#show(this.#time)
    timers.every(1000, this, this.#tick, { catchUp: true })
  }

  stop() {
    this.#fightTime = -1
    timers.clear(this, this.#tick)
  }

  /** Shows in a replay how long damage stays as it is, and announces when it has risen. */
  setFightTime(seconds: number) {
    if (seconds === this.#fightTime) return
    this.#fightTime = seconds
    const { left, isStep } = ladderAt(seconds)
    redden(this.txt_time, false)
    if (isStep) Data.temporary.fightScene?.growCombatPrompt()
    this.txt_time.text = left
  }

  #tick() {
    if (isUnhurried()) return this.#show(this.#time)
    this.#time = Math.max(0, this.#time - 1)
    this.#show(this.#time)
    if (!this.#time) {
      timers.clear(this, this.#tick)
      this.#over?.()
    } else if (this.#time <= this.#danger) {
      sound.playSound('time')
      redden(this.txt_time, true)
    } else return
    this.#shake()
  }

  #show(seconds: number) {
    this.txt_time.text = isUnhurried() ? '∞' : seconds
  }

  #shake() {
    const { c } = this
    tweens.clear(c)
    c.rotation = 0
    const shake = tweens.sequence<{ rotation: number }>(c)
    for (let i = 0; i < SHAKE.times; i++) shake.to({ rotation: i % 2 ? -SHAKE.angle : SHAKE.angle }, SHAKE.ms)
    shake.set({ rotation: 0 }).play()
  }

  #hidePrompt() {
    this.combatPrompt.visible = false
  }
}

/** The clock that stands beside the board. */
export class Clock2 extends Clock {
  static override readonly layout = 'fight/Clock2'
}
