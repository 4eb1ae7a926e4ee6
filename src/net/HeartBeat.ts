import { clock, timers } from '../engine'
import { log } from '../framework/config'
import { eventUtils } from '../framework/events'
import { game } from '../framework/game'
import { SocketEvent } from './SocketEvent'

const NO_ANSWER = 10_000

/**
 * A frame longer than this, in ms, means that the phone was asleep. What the server has sent meanwhile is read within
 * the same time after it.
 */
export const ASLEEP = 2000

/** Delays in ms that are shown one after the other while a beat waits for its answer. */
const STEPS = [50, 500, 1000, 2000]

/** Asks the game server for a sign of life every second and estimates the delay of the line. */
class HeartBeatTimer {
  readonly timeout = 1000
  /** The estimate, in milliseconds. */
  delay = 0
  /** When the oldest beat since the last answer went out; 0 without one. */
  #askedAt = 0
  /** One watchdog for each beat without an answer, oldest first. */
  #watchdogs: object[] = []
  /** Owner of the timers that show these steps for the latest beat. */
  #steps = {}

  start() {
    this.stop()
    timers.every(this.timeout, this, this.send)
  }

  stop() {
    timers.clear(this, this.send)
    for (const helper of this.#watchdogs) timers.clearAll(helper)
    this.#watchdogs = []
    this.#askedAt = 0
  }

  send() {
    game.server.send(998)
    const helper = {}
    this.#watchdogs.push(helper)
    timers.once(NO_ANSWER, helper, tellSilence, { args: [helper] })
    // the time for which the phone has slept says nothing about the line
    const hasSlept = clock.frameMs > ASLEEP
    if (!this.#askedAt || hasSlept) this.#askedAt = clock.now
    this.#steps = {}
    for (const delay of STEPS) {
      timers.once(delay, this.#steps, () => {
        if (clock.frameMs <= ASLEEP) this.delay = delay
      })
    }
  }

  read() {
    const helper = this.#watchdogs.shift()
    if (helper) timers.clearAll(helper)
    if (this.#askedAt) this.delay = clock.now - this.#askedAt
    this.#askedAt = 0
    timers.clearAll(this.#steps)
  }
}

function tellSilence(helper: object) {
  if (clock.frameMs > ASLEEP) {
    timers.once(ASLEEP, helper, tellSilence, { args: [helper] })
    return
  }
  log('心跳停止 服务器关闭')
  eventUtils.event(SocketEvent.SILENT)
}

export const HeartBeat = new HeartBeatTimer()
