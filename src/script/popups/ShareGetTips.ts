import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { setPropRes } from '../../data/faces/items'
import { Words } from '../../data/LanguageUtils'
import { getPropSkin } from '../../data/proxy/currencyFaces'
import { timers, tweens } from '../../engine'
import { scene } from '../../framework/BaseScene'
import { sceneLayer } from '../../framework/sceneLayer'
import { ClickStageRemove } from './ClickStageRemove'
import { rise } from './toast'

const MOVE_MS = 300
const SHOW_MS = 1000
const NEXT_MS = 1000

/** Rewards for sharing the game, one after the other. A tap closes the one shown; the next still comes in its time. */
export class ShareGetTips extends scene('script/ShareGetTips', { layer: 'tips' }) {
  override onAwake() {
    this.attach(ClickStageRemove)
  }

  override addParam() {
    const { c } = this
    const half = this.height / 2
    tweens.clear(c)
    timers.clear(this, this.#next)
    this.title.label = Words.TIPUTILS_TITLE_TS
    const reward = Data.temporary.shareGetArr.shift()
    if (!reward) {
      timers.afterFrames(1, this, this.#close)
      return
    }
    setPropRes(this.p, getPropSkin(reward.id))
    this.txt_num.text = `×${reward.number}`
    const leave = () => tweens.to(c, { y: -half, alpha: 0 }, MOVE_MS, { delay: SHOW_MS, done: () => this.#finish() })
    rise(c, half, MOVE_MS, leave)
  }

  #finish() {
    this.#close()
    if (Data.temporary.shareGetArr.length) timers.once(NEXT_MS, this, this.#next)
  }

  #close() {
    sceneLayer.remove(this)
  }

  /** Whoever has signed out meanwhile gets no more of them. */
  #next() {
    if (Data.login.step !== 'login') Control.showShareGetTips()
  }
}
