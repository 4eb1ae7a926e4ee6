import { DisplayNode, type Skeleton, timers } from '../engine'
import { allUrl } from './addresses'
import { TempletFactory } from './TempletFactory'

const WARM_UP_RATE = 50
const WARM_UP_RETRY_FRAMES = 5

/** The base of long-lived figures: heroes, towers, fog, emotes. Their art faces left. */
export class DragonBase extends DisplayNode {
  /** Holds the figure; its horizontal scale carries the facing. */
  readonly c = this.add(new DisplayNode())
  skeleton?: Skeleton
  /** Resource name of the skeleton. */
  skin = ''
  skinIndex = 0
  sca = 1
  /** Height before scaling; places labels and effects above the figure. */
  protected __hero_size = 0
  /** Its files cannot be loaded: nothing is to be seen of it. */
  protected isMissing = false
  private cacheActionID = 0
  /** Counts the uses of this figure, so that a load of an earlier use is ignored. */
  private use = 0

  get isReady() {
    return this.skeleton !== undefined
  }

  get heroSize() {
    return this.__hero_size * this.sca
  }

  init(skin: string, skinIndex = 0, sca = 1) {
    this.dropSkeleton()
    this.skin = skin
    this.skinIndex = skinIndex
    this.sca = sca
    this.isMissing = false
    const use = ++this.use
    const stillWanted = () => use === this.use && !this.destroyed
    TempletFactory.createTemplet(
      allUrl(skin),
      () => stillWanted() && this.resComplete(),
      () => stillWanted() && this.resMissing(),
    )
  }

  resComplete() {
    this.skeleton = this.c.add(TempletFactory.createInstance(allUrl(this.skin)))
    this.skeleton.showSkin(0)
    this.skeSize(this.sca)
    this.play()
    this.cacheActionID = 0
  }

  resMissing() {
    this.isMissing = true
  }

  /** Each kind of figure plays an animation of its own. */
  play() {}

  skeSize(factor: number) {
    if (!this.skeleton) return
    this.skeleton.scaleX = factor
    this.skeleton.scaleY = factor
  }

  direction(side: string) {
    if (side === 'right') this.c.scaleX = -1
    else if (side === 'left') this.c.scaleX = 1
  }

  destroySkin() {
    TempletFactory.destroyTemplet(allUrl(this.skin))
  }

  protected dropSkeleton() {
    this.skeleton?.destroy()
    this.skeleton = undefined
  }

  /** Plays every animation once at high speed, so that none is prepared in the middle of a fight. */
  cache(done: () => void) {
    const { skeleton } = this
    if (this.isMissing) {
      done()
      return
    }
    if (!skeleton) {
      timers.afterFrames(WARM_UP_RETRY_FRAMES, this, this.cache, { args: [done] })
      return
    }
    skeleton.rate = WARM_UP_RATE
    this.cacheActionID = (this.cacheActionID + 1) % skeleton.animationCount
    const last = this.cacheActionID === 0
    if (!last) {
      const next = () => {
        skeleton.off('stopped', next)
        this.cache(done)
      }
      skeleton.on('stopped', next)
    }
    skeleton.play(this.cacheActionID)
    if (last) done()
  }
}
