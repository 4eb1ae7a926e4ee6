import { clock, startTime, timers } from '../engine'
import { log } from './config'
import { EventName } from './EventName'
import { eventUtils } from './events'

interface Countdown {
  value: Record<string, unknown>
  name: string
  event: string
}

/** Gets the number of seconds that have passed: one, or all that were missed while the game was hidden. */
type Tick = (seconds: number) => void

const SECOND = 1000

/** The one clock of whole seconds: calls named functions and lowers countdown fields, from start-up to exit. */
export class TimerUtils {
  /** A removed function leaves its name behind, which keeps its place in the order. */
  #functions = new Map<string, Tick | undefined>()
  #countdowns: Countdown[] = []
  #isTiming = false
  /** The time up to which the seconds have been counted. */
  #counted = 0

  start() {
    if (this.#isTiming) return
    this.#isTiming = true
    this.#counted = startTime()
    timers.every(SECOND, this, this.#tick)
  }

  addFunc(name: string, func: Tick) {
    this.#functions.set(name, func)
  }

  removeFunc(name: string) {
    if (this.#functions.has(name)) this.#functions.set(name, undefined)
  }

  /** Counts a number field down to 0 and then raises the event. */
  pushValue<R extends object>(value: R, name: keyof R & string, event: string = EventName.TIMER_NUMBER_TO_ZERO_EVENT) {
    if (this.#find(value, name)) log('触发同内容计时问题：', value, name)
    else this.#countdowns.push({ value: value as Record<string, unknown>, name, event })
  }

  deleteValue<R extends object>(value: R, name: keyof R & string) {
    const entry = this.#find(value, name)
    if (entry) this.#countdowns.splice(this.#countdowns.indexOf(entry), 1)
  }

  #find(value: object, name: string) {
    return this.#countdowns.find(entry => entry.value === value && entry.name === name)
  }

  /** Nothing runs while the game is hidden or the phone asleep; those seconds are counted when the player is back. */
  #tick() {
    // sums of frame lengths are not exact
    const passed = Math.floor((clock.now - this.#counted) / SECOND + 0.001)
    if (!passed) return
    this.#counted += passed * SECOND
    for (const name of [...this.#functions.keys()]) this.#functions.get(name)?.(passed)
    const countdowns = [...this.#countdowns]
    for (const entry of countdowns) {
      // A handler of an earlier end may have removed it.
      if (this.#countdowns.includes(entry)) this.#countDown(entry, passed)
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
