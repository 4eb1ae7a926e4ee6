import { DisplayNode, type Skeleton, type SkeletonTemplate, timers } from '../../../engine'
import { allUrl } from '../../../framework/addresses'
import { TempletFactory } from '../../../framework/TempletFactory'
import type { EffectRow } from '../../../rules/skillEffects/EffectTable'

/** Fields of an effect's row that are needed to play its animation. */
export type Look = Pick<EffectRow, 'name' | 'scale' | 'offx' | 'offy' | 'loop' | 'rr'>

/** Figures that have played and wait for the next effect of their template. They are freed with the template. */
const resting = new WeakMap<SkeletonTemplate, Skeleton[]>()

/** All effects that have started and not ended yet. */
const running = new Set<SkillDragon>()

/** Ends all effects without calling their `done`. */
export function endEffects() {
  for (const effect of [...running]) effect.destroy()
}

/** Plays one animation of an effect, and destroys itself at the end of one that does not loop. */
export class SkillDragon extends DisplayNode {
  /** Pose of the figure within the effect. It faces the same way as the unit that shows it. */
  readonly #pose = { x: 0, y: 0, scaleX: 1, scaleY: 1, rotation: 0 }
  #skeleton?: Skeleton
  #template?: SkeletonTemplate
  #done?: (effect: SkillDragon) => void

  constructor() {
    super()
    this.mouseEnabled = false
  }

  /** Starts at once if the file is loaded. `done` runs once, after this call, and not if the effect is ended early. */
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
