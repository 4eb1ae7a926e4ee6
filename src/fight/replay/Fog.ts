import { Data } from '../../data/Data'
import { valuesOf } from '../../data/keyed'
import { ADVENTURE_MODEL } from '../../data/roomModes'
import { setRes } from '../../data/utils/pictures'
import { Picture, tweens } from '../../engine'
import { config } from '../../framework/config'
import { getWebParams } from '../../framework/utils/page'
import { ForgDragon } from './ForgDragon'
import type { Lineups } from './Lineups'

const BLINK_MS = 500
/** The frame is placed and pointed at before its picture has been loaded. */
const FRAME = { width: 1080, height: 1100 }

/** Hides what the opponent does while the player still plays cards. */
export class Fog {
  readonly #lineups: Lineups
  readonly #forg = new ForgDragon()
  /** The tutorial's blinking frame around the fog. */
  readonly #mask = new Picture()
  #isShown = false

  constructor(lineups: Lineups) {
    this.#lineups = lineups
    this.#forg.x = lineups.forgLayer.width / 2
    this.#forg.y = lineups.forgLayer.height / 2.5
    this.#forg.mouseThrough = true
    Object.assign(this.#mask, FRAME, { mouseEnabled: false })
  }

  /** Shows the fog until the player has ended the turn, and then lifts it. */
  update() {
    if (Data.fdUtils.isComplete) this.lift()
    else this.#show()
  }

  lift() {
    if (Data.room.model === ADVENTURE_MODEL) return
    this.#isShown = false
    this.#cover(false)
    this.#forg.act('退散', false, () => this.#forg.detach())
  }

  /** Called when the board leaves the display. */
  remove() {
    this.#isShown = false
    this.#cover(false)
    this.#forg.detach()
    this.hideMask()
  }

  showMask(): Picture {
    const mask = this.#lineups.forgLayer.add(this.#mask)
    setRes(mask, 'guide/img_mwts.png')
    mask.x = this.#forg.x - mask.width / 2
    mask.y = Math.floor((this.#forg.y - mask.height) / 2)
    tweens.clear(mask)
    tweens.sequence(mask).to({ alpha: 0 }, BLINK_MS).to({ alpha: 1 }, BLINK_MS).play({ loop: true })
    return mask
  }

  hideMask() {
    tweens.clear(this.#mask)
    this.#mask.alpha = 1
    this.#mask.detach()
  }

  #show() {
    const { room, temporary } = Data
    const isSwitchedOff = config.fightDebugger || (!config.online && getWebParams('forg'))
    if (this.#isShown || room.model === ADVENTURE_MODEL || isSwitchedOff) return
    if (!temporary.fightScene?.canShowForg) return
    this.#isShown = true
    this.#forg.init('dragon/zhanzhengmiwu.sk', 1)
    this.#lineups.forgLayer.add(this.#forg)
    const stay = () => {
      this.#forg.act('循环', true)
      this.#cover(true)
    }
    // a player who comes back would see the opponent's new places while the fog comes in
    if (temporary.offlineReconnect) stay()
    else this.#forg.act('出现', false, stay)
  }

  /** Nobody sees the opponent's figures beneath the fog, so they rest. */
  #cover(isCovered: boolean) {
    for (const { skeleton } of valuesOf(this.#lineups.enemyHeroArr)) {
      if (isCovered) skeleton?.pause()
      else skeleton?.resume()
    }
  }
}
