import { DisplayNode, type Skeleton, type SkeletonTemplate, timers } from '../../../engine'
import { allUrl } from '../../../framework/addresses'
import { TempletFactory } from '../../../framework/TempletFactory'
import type { EffectRow } from '../../../rules/skillEffects/EffectTable'

/** What a player needs to know of an effect. */
export type Look = Pick<EffectRow, 'name' | 'scale' | 'offx' | 'offy' | 'loop' | 'rr'>

/** Figures that have played wait for the next effect of their template, and go with it. */
const resting = new WeakMap<SkeletonTemplate, Skeleton[]>()

/** Every effect from its start to its end. */
const running = new Set<SkillDragon>()

/** Takes down all effects without their completion. */
export function endEffects() {
  for (const effect of [...running]) effect.destroy()
}

/** Plays one animation of an effect, once or in a loop, and takes itself down. Used once; its figure is used again. */
export class SkillDragon extends DisplayNode {
  /** How the figure lies on the place of the effect; it looks where the one looks who shows it. */
  readonly #pose = { x: 0, y: 0, scaleX: 1, scaleY: 1, rotation: 0 }
  #skeleton?: Skeleton
  #template?: SkeletonTemplate
  #done?: (effect: SkillDragon) => void

  constructor() {
    super()
    this.mouseEnabled = false
  }

  /** Starts at once if the file is loaded. `done` comes once, never inside the call, and not if somebody ends the effect. */
  init(skin: string, look: Look, dir: number, done?: (effect: SkillDragon) => void) {
    running.add(this)
    this.#done = done
    const { offx, offy, scale } = look
    Object.assign(this.#pose, { x: dir === 1 ? offx : -offx, y: offy, scaleX: scale * dir, scaleY: scale })
    if (look.rr) this.setRotation(Math.ceil(Math.random() * 180))
    const end = () => timers.atFrameEnd(this, this.#complete)
    const url = allUrl(skin)
    if (look.name) TempletFactory.createTemplet(url, () => this.#play(url, look), end)
    else end()
  }

  setRotation(angle: number) {
    this.#pose.rotation = angle
    if (this.#skeleton) this.#skeleton.rotation = angle
  }

  override onDisable() {
    this.destroy()
  }

  override destroy() {
    this.#rest()
    super.destroy()
  }

  #play(url: string, { name, loop }: Look) {
    if (!running.has(this)) return
    this.#template = TempletFactory.getTemplet(url)
    const skeleton = (this.#template && resting.get(this.#template)?.pop()) ?? TempletFactory.createInstance(url)
    this.#skeleton = this.add(Object.assign(skeleton, this.#pose))
    if (!loop) skeleton.on('stopped', this.#complete, this)
    skeleton.play(name, loop, { resetSlots: true })
  }

  #complete() {
    if (!running.has(this)) return
    const done = this.#done
    this.destroy()
    done?.(this)
  }

  #rest() {
    running.delete(this)
    const skeleton = this.#skeleton
    if (!skeleton || !this.#template) return
    this.#skeleton = undefined
    skeleton.stop()
    skeleton.off('stopped', this.#complete, this)
    skeleton.detach()
    const others = resting.get(this.#template)
    if (others) others.push(skeleton)
    else resting.set(this.#template, [skeleton])
  }
}
