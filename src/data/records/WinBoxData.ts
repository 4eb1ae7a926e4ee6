import { config } from '../../framework/config'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { game } from '../../framework/game'
import { CurrencyTypes } from '../CurrencyTypes'
import { Data } from '../Data'
import type { Keyed } from '../keyed'
import { type WordKey, Words } from '../LanguageUtils'
import type { DrawnThing } from '../player'

const HOUR = 3_600_000

/** A place for a win box. Empty; ready (`unlockCom`); unlocking (`unlockTime` above 0); or waiting for its turn. */
export interface WinBoxSlot {
  /** 0 to 3. */
  position: number
  have: boolean
  /** 1 victory, 2 consolation, 3 adventure, 4 crazy mode. */
  type: number
  /** Seconds left; 0 when no countdown runs. */
  unlockTime: number
  /** The box is ready and opens for free. */
  unlockCom: boolean
  /** The countdown runs, or has run out. */
  opened: boolean
}

/** What a box may hold, as its panel shows it: a currency, or a picture of its own. */
export interface WinBoxReward {
  id: number
  skin?: string
  des: string
  number: string
}

type RangeRow = [id: number, word: WordKey, domestic: string, overseas?: string, skin?: string]

const CARD = 'winBox_panel/ic_kp.png'
const RUNE = 'winBox_panel/img_fw.png'
const { GOLD, DUST, US } = CurrencyTypes

/** By box type. The overseas edition has the domestic range unless it names its own. */
const RANGES: Record<number, RangeRow[]> = {
  1: [
    [GOLD, 'TIPUTILS_RESOURCE_GOLD', '500~1000', '300~600'],
    [DUST, 'TIPUTILS_RESOURCE_JC', '300~500', '200~400'],
    [0, 'TIPUTILS_TEXT_FW', '0~1', undefined, RUNE],
  ],
  2: [
    [GOLD, 'TIPUTILS_RESOURCE_GOLD', '50~200'],
    [DUST, 'TIPUTILS_RESOURCE_JC', '20~100'],
    [US, 'TIPUTILS_RESOURCE_WNQ', '1~2'],
  ],
  3: [
    [GOLD, 'TIPUTILS_RESOURCE_GOLD', '1000~2000'],
    [DUST, 'TIPUTILS_RESOURCE_JC', '600~1200', '500~1000'],
    [0, 'TIPUTILS_TEXT_KP', '0~3', undefined, CARD],
    [0, 'TIPUTILS_TEXT_FW', '0~1', undefined, RUNE],
  ],
  4: [
    [GOLD, 'TIPUTILS_RESOURCE_GOLD', '500~1000', '300~600'],
    [DUST, 'TIPUTILS_RESOURCE_JC', '300~500', '200~400'],
    [0, 'TIPUTILS_TEXT_KP', '0~2', undefined, CARD],
    [0, 'TIPUTILS_TEXT_FW', '0~1', undefined, RUNE],
  ],
}

const rewardsOf = (type: number): WinBoxReward[] =>
  RANGES[type].map(([id, word, domestic, overseas = domestic, skin]) => ({
    id,
    skin,
    des: Words[word],
    number: config.os ? overseas : domestic,
  }))

const EMPTY = { have: false, type: 1, unlockTime: 0, unlockCom: false, opened: false }

/**
 * Marks boxes whose countdown has just ended as ready, whatever screen is open. The server decides which box unlocks
 * next, and is asked once for all boxes that end together.
 */
function unlockEnded() {
  const ended = Data.winBox.list.filter(slot => slot.have && slot.opened && !slot.unlockTime && !slot.unlockCom)
  for (const slot of ended) slot.unlockCom = true
  // whoever is signed out asks for the boxes with the next login
  if (ended.length && Data.login.loginIng) game.server.send(6301)
}

/** The boxes that matches bring: they unlock over time, for a video or for currency. */
export class WinBoxData {
  /** The ticker and the screens hold these slots, so a slot is changed in place and never replaced. */
  readonly list: WinBoxSlot[] = [0, 1, 2, 3].map(position => ({ position, ...EMPTY }))
  /** The box opened last. */
  openResult = { position: 0, type: 1, card: [] as DrawnThing[], res: [] as DrawnThing[] }
  /** Openings by video left today. */
  videoTime = 10

  // Settings of the server, times in ms

  /** By type: time to unlock, and price of each interval of it. */
  boxUnlockAllTime: Keyed<number> = {}
  boxUnlockIntervalCost: Keyed<number> = {}
  boxUnlockMoneyType = 0
  boxCountIntervalTime = 0

  init() {
    for (const slot of this.list) {
      Data.timerUtils.deleteValue(slot, 'unlockTime')
      Object.assign(slot, EMPTY)
    }
  }

  /** Forgets the server's settings. */
  config() {
    Object.assign(this, {
      boxUnlockAllTime: {},
      boxUnlockIntervalCost: {},
      boxUnlockMoneyType: 0,
      boxCountIntervalTime: 0,
    })
  }

  /** Whole hours that a box of this type takes. */
  getUnlockTimeByType(type: number): number {
    return Math.floor((this.boxUnlockAllTime[type] || 3 * HOUR) / HOUR)
  }

  /** Lets the ticker count the unlocking boxes down. */
  start() {
    for (const slot of this.list) if (slot.unlockTime > 0) Data.timerUtils.pushValue(slot, 'unlockTime')
    // depth 0, to run before the screens that draw the boxes
    eventUtils.on(EventName.TIMER_NUMBER_CHANGE_EVENT, null, unlockEnded, 0)
  }

  getBox(position: number): WinBoxSlot | undefined {
    return this.list[position]
  }

  /** Empties a slot whose box was opened. */
  getBoxReward(position: number) {
    const slot = this.getBox(position)
    if (slot) Object.assign(slot, { have: false, unlockTime: 0, unlockCom: false, opened: false })
    eventUtils.event(EventName.UPDATE_WINBOX)
  }

  /** Whether a box in another slot is unlocking; for -1, in any slot. */
  getUnlocking(position: number): boolean {
    return this.list.some(slot => slot.position !== position && slot.have && slot.unlockTime > 0)
  }

  /** Price of unlocking the box at once. An interval of the time left that has begun costs as much as a whole one. */
  getUnlockCost(position: number): number {
    const slot = this.getBox(position)
    if (!slot || !this.boxCountIntervalTime) return 0
    const time = slot.opened ? slot.unlockTime * 1000 : (this.boxUnlockAllTime[slot.type] ?? 0)
    return Math.ceil(time / this.boxCountIntervalTime) * (this.boxUnlockIntervalCost[slot.type] ?? 0)
  }

  get winReward(): WinBoxReward[] {
    return rewardsOf(1)
  }

  get loseReward(): WinBoxReward[] {
    return rewardsOf(2)
  }

  get adventureReward(): WinBoxReward[] {
    return rewardsOf(3)
  }

  get crazyReward(): WinBoxReward[] {
    return rewardsOf(4)
  }
}
