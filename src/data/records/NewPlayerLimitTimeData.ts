import { config } from '../../framework/config'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { numberToTime, serverTime } from '../../framework/utils/times'
import { Data } from '../Data'
import type { Keyed } from '../keyed'
import type { UserData } from './UserData'

const COUNTDOWN = 'newplayer_limit_time_count_down'

/** The offer for new players, which ends some time after their account was made. */
export class NewPlayerLimitTimeData {
  /** Gift item by day (domestic edition) or pack (overseas), from 1. */
  rewards: Keyed<number> = {}
  /** By day: 0 not claimable, 1 claimable, 2 claimed. By pack: 0 not bought, 1 bought. */
  getStates: number[] = []
  /** Today's claim state. */
  state = 0
  /** Videos watched, and videos needed. */
  lookTime = 0
  allTime = 0
  /** Time left as hh:mm:ss; empty once it is up. */
  surp_time = ''

  /** The account whose age limits the offer. */
  #user?: UserData
  #_validTime = 0
  #running = false

  /** How long the offer lasts after the account was made, in ms. */
  get validTime(): number {
    return this.#_validTime
  }

  set validTime(time: number) {
    this.#_validTime = time
    this.start()
  }

  init(user: UserData) {
    this.#user = user
    this.start()
  }

  /** Starts the countdown as soon as everything it needs has arrived. */
  start() {
    if (this.#running || !this.valid()) return
    this.#running = true
    Data.timerUtils.addFunc(COUNTDOWN, () => this.count())
  }

  count() {
    const left = this.#left()
    if (left > 0) {
      this.surp_time = numberToTime(Math.floor(left / 1000), 3, ':', ':')
    } else {
      this.surp_time = ''
      this.#running = false
      Data.timerUtils.removeFunc(COUNTDOWN)
    }
    eventUtils.event(EventName.UPDATE_LIMIT_TIME_STAMP)
  }

  /** Whether there is time and something to claim left; overseas only one pack can be bought. */
  valid(): boolean {
    const open = config.os ? !this.getStates.includes(1) : this.getStates.some(state => state < 2)
    return open && this.#left() > 0
  }

  #left(): number {
    if (!this.#user || !this.#_validTime) return 0
    return this.#user.createTimeStamp + this.#_validTime - serverTime()
  }
}
