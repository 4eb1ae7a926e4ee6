import { DisplayNode, pool, type Skeleton, timers } from '../engine'
import { log } from './config'
import { showNextAnimation } from './showNextAnimation'
import { TempletFactory } from './TempletFactory'

const RETRY_MS = 200

/**
 * A short-lived effect from the pool: plays the first animation of its skeleton, then goes back into the pool, leaves
 * the display and calls back.
 */
export class CommonDragon extends DisplayNode {
  readonly #c = this.add(new DisplayNode())
  #skeleton?: Skeleton
  #callBack?: () => void
  #recoverStr = ''
  #loop = false
  /** Counts the uses of this sprite, so that a load of an earlier use is ignored. */
  #use = 0

  constructor() {
    super()
    this.mouseEnabled = false
  }

  get isReady() {
    return this.#skeleton !== undefined
  }

  init(skin: string, dir: number, callBack: (() => void) | undefined, recoverStr: string, loop = false) {
    this.destroySelf()
    this.#callBack = callBack
    this.#recoverStr = recoverStr
    this.#loop = loop
    const use = ++this.#use
    TempletFactory.createTemplet(skin, () => {
      if (use !== this.#use) return
      this.#skeleton = this.#c.add(TempletFactory.createInstance(skin))
      this.#skeleton.showSkin(0)
      this.skeSize(dir)
      this.play()
    })
  }

  play() {
    if (!this.#skeleton) {
      timers.once(RETRY_MS, this, this.play)
      return
    }
    if (!this.#loop) this.#skeleton.on('stopped', this.#playComplete, this)
    this.#skeleton.rate = 1
    try {
      this.#skeleton.play(0, this.#loop)
    } catch (error) {
      log(error)
    }
  }

  /** Ends the effect at once; it is recycled and calls back as if it had ended by itself. */
  stop() {
    this.#skeleton?.stop()
    this.#playComplete()
  }

  skeSize(factor: number) {
    this.#c.scaleX = factor
    this.#c.scaleY = factor
  }

  direction(factor: number) {
    this.#c.scaleX = factor
  }

  ani() {
    showNextAnimation(this, this.#skeleton)
  }

  override onDisable() {
    this.destroySelf()
  }

  #playComplete() {
    const done = this.#callBack
    this.#callBack = undefined
    this.#use++
    timers.clear(this, this.play)
    pool.give(this.#recoverStr, this)
    this.detach()
    this.destroySelf()
    done?.()
  }

  destroySelf() {
    this.#skeleton?.destroy()
    this.#skeleton = undefined
  }
}
