/*
 * Plays a shot in two stages: a bullet flies from the shooter to the target, then a hit effect
 * replaces it, and its end or a time limit reports the hit. The pending callback in #hit marks a
 * running shot, and each instance runs one shot at a time. Stopping drops the callback, the timers
 * and the effects together.
 */
import { Data } from '../../data/Data'
import { type Point, timers, tweens } from '../../engine'
import { sound } from '../../framework/sound'
import { angle } from '../../framework/utils/geometry'
import type { EffectRow } from '../../rules/skillEffects/EffectTable'
import { SkillFactory } from '../units/SkillFactory'
import type { DragonBuild } from './DragonBuild'
import type { FightBuild } from './FightBuild'

const FLY_MS = 500
/** The match goes on after this time even if the effect of the hit never ends, as its files may be missing. */
const LONGEST_HIT_MS = 1500

/**
 * By shooting side: first the row of the bullet, then the row of the hit on the other side.
 */
const ROWS = { self: ['self_tower', 'enemy_tower'], enemy: ['enemy_tower', 'self_tower'] } as const

/** A shot from tower to tower. */
export class TowerShot {
  readonly #layer: FightBuild
  #effects: ReturnType<typeof SkillFactory.createDragon>[] = []
  #hit?: () => void

  constructor(layer: FightBuild) {
    this.#layer = layer
  }

  /** Calls back once, when the hit has been shown. */
  fire(shooter: DragonBuild, target: DragonBuild, hit: () => void) {
    // Has to come before the layers are ordered below, because stop also puts them back.
    this.stop()
    this.#hit = hit
    const { side, order } = this.#layer.settings
    const [flying, landing] = ROWS[side]
    const bullet = Data.heroUtils.getBulletData(flying)
    const blow = Data.heroUtils.getHitData(landing)
    shooter.attack()
    Data.temporary.fightScene?.revisionLayer(order)
    sound.playSound('towerfir')
    const flight = this.#show(bullet, shooter)
    flight?.setRotation(90 - angle(shooter, target))
    if (flight) tweens.to(flight, { x: target.x, y: target.y - (blow?.offy ?? 0) }, FLY_MS)
    // A timer and not the tween brings the landing, so the shot goes on even when there is no
    // bullet row.
    timers.once(FLY_MS, this, this.#land, { args: [target, blow] })
  }

  /** Ends the shot without a hit. */
  stop() {
    this.#hit = undefined
    timers.clearAll(this)
    this.#clear()
    Data.temporary.fightScene?.revisionLayer()
  }

  #land(target: DragonBuild, blow?: EffectRow) {
    sound.playSound('hittower')
    this.#clear()
    // Without a hit row nothing else ends the shot, which then reports after 500 + 1500 ms.
    timers.once(LONGEST_HIT_MS, this, this.#end)
    this.#show(blow, target, () => this.#end())
  }

  /**
   * Effect and timer may both arrive here; stop empties #hit, so the second one does nothing. The
   * callback is copied first for the same reason.
   */
  #end() {
    const hit = this.#hit
    if (!hit) return
    this.stop()
    hit()
  }

  #show(row: EffectRow | undefined, { x, y }: Point, done?: () => void) {
    if (!row) return
    const effect = SkillFactory.createDragon(row.dragonSkin)
    this.#effects.push(effect)
    effect.init(`dragon/${row.dragonSkin}.sk`, row, 1, done)
    effect.x = x
    effect.y = y
    return this.#layer.add(effect)
  }

  #clear() {
    for (const effect of this.#effects) {
      tweens.clear(effect)
      effect.detach()
    }
    this.#effects = []
  }
}
