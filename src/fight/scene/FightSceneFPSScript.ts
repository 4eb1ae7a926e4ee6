import { Data } from '../../data/Data'
import { Component, clock, stage, timers } from '../../engine'
import { eventUtils } from '../../framework/events'

/** Frames over which the rate is averaged, and the slowest replay. */
const WINDOW = 10
const SLOWEST = 20

const nominal = () => (stage.frameRate === 'fast' ? 60 : 30)

/** Measures how many frames a second the device draws: replays run at that rate. */
export class FightSceneFPSScript extends Component {
  #frames = 0
  #time = 0

  override onEnable() {
    eventUtils.on('APP_REBACK_SHOW', this, this.#start)
    eventUtils.on('APP_PAUSE_SHOW', this, this.#stop)
    this.#start()
  }

  override onDisable() {
    eventUtils.off('APP_REBACK_SHOW', this, this.#start)
    eventUtils.off('APP_PAUSE_SHOW', this, this.#stop)
    this.#stop()
  }

  #start() {
    this.#reset()
    timers.everyFrames(1, this, this.#measure)
  }

  #stop() {
    this.#reset()
    timers.clear(this, this.#measure)
  }

  #reset() {
    this.#frames = 0
    this.#time = 0
    Data.room.roomFPS = nominal()
  }

  #measure() {
    this.#frames++
    this.#time += clock.frameMs
    if (this.#frames === WINDOW) this.#reset()
    if (!this.#time) return
    // rounded before it is cut off, since 60 frames a second are measured as 59.999…
    const rate = Math.floor(Number(((1000 * this.#frames) / this.#time).toFixed(3)))
    Data.room.roomFPS = Math.min(Math.max(rate, SLOWEST), nominal())
  }
}
