import { DisplayNode, type Skeleton, timers } from '../engine'
import { allUrl } from './addresses'
import { showNextAnimation } from './showNextAnimation'
import { TempletFactory } from './TempletFactory'

/** The base of long-lived figures: heroes, towers, fog, emotes. Their art faces left. */
export class DragonBase extends DisplayNode {
  /** Holds the figure; its horizontal scale carries the facing. */
  readonly c = this.add(new DisplayNode())
  skeleton?: Skeleton
  /** Resource name of the skeleton. */
  skin = ''
  skinIndex = 0
  sca = 1
  /** How the skeleton is built; there is one way. */
  mode = 1
  /** Height before scaling; places labels and effects above the figure. */
  protected __hero_size = 0
  /** The figure's files cannot be loaded, so it shows nothing. */
  protected isMissing = false
  /** Counts the uses of this figure, so that a load of an earlier use is ignored. */
  #use = 0

  get isReady() {
    return this.skeleton !== undefined
  }

  get heroSize() {
    return this.__hero_size * this.sca
  }

  init(skin: string, skinIndex = 0, sca = 1, mode = 1) {
    this.dropSkeleton()
    this.skin = skin
    this.skinIndex = skinIndex
    this.sca = sca
    this.mode = mode
    this.isMissing = false
    const use = ++this.#use
    const stillWanted = () => use === this.#use && !this.destroyed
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
  }

  resMissing() {
    this.isMissing = true
  }

  ani() {
    showNextAnimation(this, this.skeleton)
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

  /** Plays every animation and draws the figure once, so that nothing has to be prepared in the middle of a fight. */
  cache(done: () => void) {
    const { skeleton } = this
    if (skeleton) for (let i = 1; i <= skeleton.animationCount; i++) skeleton.play(i % skeleton.animationCount)
    if (skeleton || this.isMissing) timers.afterFrames(1, this, done)
    else timers.afterFrames(1, this, this.cache, { args: [done] })
  }
}
