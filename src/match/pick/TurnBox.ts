import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { setRes } from '../../data/utils/pictures'
import type { DisplayNode, Picture, Timeline } from '../../engine'
import { timers } from '../../engine'
import { sound } from '../../framework/sound'
import { CustomUnlock } from '../../script/locks/CustomUnlock'
import { digitPictures, ImageFont } from '../../script/texts/ImageFont'
import { BanPickData } from './BanPickData'
import { enemy, isComplete, isTurnOf, self } from './sides'

const GLYPHS = { ...digitPictures('banpick/#.png'), s: 'banpick/s.png', '∞': 'banpick/img_wq.png' }

/** Negative, since the pictures of the glyphs include their outlines. */
const GAP = -18

/** How often the clock looks at the time, in ms. */
const LOOK_MS = 100

/** Size of the ring of light around the box. It fits between the edge of the screen and the names of the players. */
const BURST = [500, 136] as const

/** Background of the box when both lineups are full; those of the turns follow. */
const COMPLETE = 'banpick/img_tsbox1.png'
const TURNS = [
  { picker: self, ground: 'banpick/img_tsbox3.png', rotation: 0, ani: 'selfAni' },
  { picker: enemy, ground: 'banpick/img_tsbox2.png', rotation: 180, ani: 'enemyAni' },
] as const

interface Box {
  time_c: DisplayNode
  time_bg: Picture
  /** Points to the player whose turn begins. */
  arrow: Picture
  selfAni: Timeline
  enemyAni: Timeline
}

/** Whose turn it is, and how long it lasts. */
export class TurnBox {
  readonly #time = new ImageFont(GLYPHS, 'center', 'center', GAP)
  readonly #burst: CustomUnlock
  readonly #box: Box
  /** The seconds that were drawn last. */
  #seconds?: number

  constructor(box: Box) {
    this.#box = box
    const { arrow, time_bg, time_c } = box
    time_c.add(this.#time)
    this.#time.x = arrow.x
    this.#time.y = arrow.y
    this.#burst = time_bg.attach(CustomUnlock).size(...BURST)
    for (const { ani } of TURNS) {
      box[ani].on('complete', () => {
        arrow.visible = false
      })
    }
  }

  start(isNewTurn: boolean) {
    timers.every(LOOK_MS, this, this.#drawTime)
    this.#drawTime()
    this.#drawTurn(isNewTurn)
  }

  stop() {
    timers.clearAll(this)
    this.#seconds = undefined
  }

  #drawTime() {
    const { operationTime } = BanPickData
    if (operationTime === this.#seconds) return
    this.#seconds = operationTime
    if (isComplete() && operationTime > 0) sound.playSound('time')
    const isUnhurried = Data.user.star_number < Data.gc.rookieGuideLevel
    this.#time.text = isUnhurried ? '∞' : `${Math.max(operationTime, 1)}s`
  }

  #drawTurn(isNewTurn: boolean) {
    const { arrow, time_bg } = this.#box
    arrow.visible = false
    if (isComplete()) {
      Control.hideGuidePanel()
      setRes(time_bg, COMPLETE)
      return
    }
    const turn = TURNS.find(({ picker }) => isTurnOf(picker))
    if (!turn) return
    setRes(time_bg, turn.ground)
    arrow.rotation = turn.rotation
    if (!isNewTurn) return
    arrow.visible = true
    this.#box[turn.ani].play()
    this.#burst.unlock()
    sound.playSound('cardpoolup')
  }
}
