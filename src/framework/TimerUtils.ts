import { clock, timers } from '../engine'
import { log } from './config'
import { EventName } from './EventName'
import { eventUtils } from './events'

interface Countdown {
  value: Record<string, unknown>
  name: string
  event: string
}

/** Hears how many seconds have gone by: one, or all that were missed while the game was hidden. */
type Tick = (seconds: number) => void

const SECOND = 1000

/** The one clock of whole seconds: calls named functions and lowers countdown fields, from start-up to exit. */
export class TimerUtils {
  /** A removed function leaves its name behind, which keeps its place in the order. */
  #__list = new Map<string, Tick | undefined>()
  #__valueArr: Countdown[] = []
  #__isTiming = false
  /** The time of day up to which the seconds have been counted. */
  #counted = 0

  start() {
    if (this.#__isTiming) return
    this.#__isTiming = true
    this.#counted = clock.wall
    timers.every(SECOND, this, this.#tick)
  }

  addFunc(name: string, func: Tick) {
    this.#__list.set(name, func)
  }

  removeFunc(name: string) {
    if (this.#__list.has(name)) this.#__list.set(name, undefined)
  }

  /** Counts a number field down to 0; the event tells of the end. */
  pushValue<R extends object>(value: R, name: keyof R & string, event: string = EventName.TIMER_NUMBER_TO_ZERO_EVENT) {
    if (this.#find(value, name)) log('触发同内容计时问题：', value, name)
    else this.#__valueArr.push({ value: value as Record<string, unknown>, name, event })
  }

  deleteValue<R extends object>(value: R, name: keyof R & string) {
    const entry = this.#find(value, name)
    if (entry) this.#__valueArr.splice(this.#__valueArr.indexOf(entry), 1)
  }

  #find(value: object, name: string) {
    return this.#__valueArr.find(entry => entry.value === value && entry.name === name)
  }

  /** While the game is hidden or the phone asleep nothing runs: those seconds are counted when the player is back. */
  #tick() {
    const seconds = Math.round((clock.wall - this.#counted) / SECOND)
    // somebody has set the device's clock back
    this.#counted = seconds < 0 ? clock.wall : this.#counted + seconds * SECOND
    const passed = seconds < 0 ? 1 : seconds
    if (!passed) return
    for (const name of [...this.#__list.keys()]) this.#__list.get(name)?.(passed)
    const countdowns = [...this.#__valueArr]
    for (const entry of countdowns) {
      // A handler of an earlier end may have removed it.
      if (this.#__valueArr.includes(entry)) this.#countDown(entry, passed)
    }
    if (countdowns.length) eventUtils.event(EventName.TIMER_NUMBER_CHANGE_EVENT)
  }

  #countDown({ value, name, event }: Countdown, seconds: number) {
    const left = Math.max((Number.parseInt(String(value[name]), 10) || 0) - seconds, 0)
    value[name] = left
    if (left > 0) return
    this.deleteValue(value, name)
    eventUtils.event(event)
  }
}
