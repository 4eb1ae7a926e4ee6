import { clock, timers } from '../engine'
import { log } from '../framework/config'
import { eventUtils } from '../framework/events'
import { game } from '../framework/game'
import { SocketEvent } from './SocketEvent'

const NO_ANSWER = 10_000

/** After a frame of this length the phone has been asleep. What the server has said meanwhile is read soon after it. */
export const ASLEEP = 2000

/** A beat that waits for its answer shows as a delay of these lengths. */
const STEPS = [50, 500, 1000, 2000]

/** Asks the game server for a sign of life every second and estimates the delay of the line. */
class HeartBeatTimer {
  readonly timeout = 1000
  /** The estimate, in milliseconds. */
  delay = 0
  /** When the oldest beat since the last answer went out; 0 without one. */
  #wifi_time = 0
  /** One watchdog for each beat without an answer, oldest first. */
  #helperArray: object[] = []
  /** Owner of the latest beat's steps. */
  #steps = {}

  start() {
    this.stop()
    timers.every(this.timeout, this, this.send)
  }

  stop() {
    timers.clear(this, this.send)
    for (const helper of this.#helperArray) timers.clearAll(helper)
    this.#helperArray = []
    this.#wifi_time = 0
  }

  send() {
    game.server.send(998)
    const helper = {}
    this.#helperArray.push(helper)
    timers.once(NO_ANSWER, helper, tellSilence, { args: [helper] })
    this.#wifi_time ||= clock.wall
    this.#steps = {}
    for (const delay of STEPS) {
      timers.once(delay, this.#steps, () => {
        this.delay = delay
      })
    }
  }

  read() {
    const helper = this.#helperArray.shift()
    if (helper) timers.clearAll(helper)
    if (this.#wifi_time) this.delay = clock.wall - this.#wifi_time
    this.#wifi_time = 0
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
