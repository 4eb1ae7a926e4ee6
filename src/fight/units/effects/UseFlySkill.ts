import { Data } from '../../../data/Data'
import type { Id } from '../../../data/ids'
import { Component, type Point, timers, tweens } from '../../../engine'
import { angle } from '../../../framework/utils/geometry'
import type { EffectRow } from '../../../rules/skillEffects/EffectTable'
import { BeziarAnimation } from '../../../script/gains/BeziarAnimation'
import type { SkillAction } from '../../actions'
import { beziarPoint, pointDistance } from '../../geometry'
import type { DragonHero } from '../DragonHero'
import { board, unitOf } from '../onBoard'
import type { SkillDragon } from './SkillDragon'
import { startEffect } from './UnitEffect'

/** Speed of a projectile in units per ms. */
const SPEED = 1.2
/** Frames of a curved flight. */
const CURVE_FRAMES = 25
/** Angle between neighbouring projectiles that fly to one target together. */
const SPREAD = 60
/** Distance of the hand with bow or staff from the middle, as a share of the unit's height. */
const HAND = 0.3
/** Distance in front of the hand at which a projectile begins. */
const AHEAD = 45
/** Height above the feet at which a projectile lands if its row gives none. */
const LANDING = 30

type Cast = Pick<SkillAction, 'skillID' | 'origin_hid'>

const flyTime = (from: Point, to: Point) => pointDistance(from, to) / SPEED

/** The angle of a projectile in a fan. Two fly to one side each; of three or more the first flies straight. */
function spreadOf(index: number, count: number) {
  if (count === 2) return index ? SPREAD : -SPREAD
  return (index % 2 ? -1 : 1) * SPREAD * Math.ceil(index / 2)
}

/** Where a projectile must go for its picture to meet the target. */
function landing({ hity, offx, offy }: EffectRow, dir: number, target: DragonHero): Point {
  return {
    x: target.x - (dir === 1 ? offx : -offx),
    y: hity === undefined ? target.y - offy - LANDING : target.y - hity * target.heroSize,
  }
}

/** Sends one projectile, or a fan of them, from a unit to a target. `arrive` runs once, unless the unit is cleared. */
export class UseFlySkill extends Component {
  declare owner: DragonHero
  #shots: SkillDragon[] = []

  /** If the skill has no projectile, or the target is not there, `arrive` runs at once. */
  skill(cast: Cast, dir: number, target: Id, arrive: () => void) {
    const row = Data.heroUtils.getBulletData(cast.skillID, this.owner.heroSize)
    this.#fly(row, cast.origin_hid, dir, target, arrive)
  }

  /** Sends something that is only seen, and arrives after `ms`. */
  tracer(row: EffectRow, cause: Id | undefined, dir: number, target: DragonHero, ms: number) {
    const shot = this.#shoot(row, cause, dir, target)
    tweens.to(shot, landing(row, dir, target), ms, { done: () => this.destroy() })
  }

  /** Sends a projectile from this unit to the unit that caused the effect. */
  absorbSkill({ origin_hid = 0 }: Cast, row: EffectRow, dir: number, arrive: () => void) {
    this.#fly(row, origin_hid, dir, origin_hid, arrive)
  }

  /** Sends several projectiles to one target on curves. `arrive` runs when the last one lands. */
  multipleSkill(cast: Cast, dir: number, aim: Id, arrive: () => void, count: number) {
    const { owner } = this
    const target = unitOf(aim)
    const row = Data.heroUtils.getBulletData(cast.skillID, owner.heroSize)
    if (!row || !target) return this.#over(arrive)
    for (let i = 0; i < count; i++) {
      const last = i === count - 1
      const shot = this.#shoot(row, cast.origin_hid, dir, target)
      const way = [shot, beziarPoint(owner, target, spreadOf(i, count)), target].map(({ x, y }) => ({ x, y }))
      const land = () => (last ? this.#over(arrive) : shot.destroy())
      shot.attach(BeziarAnimation).play(way, CURVE_FRAMES, -1, land)
    }
  }

  override onDestroy() {
    for (const shot of this.#shots) shot.destroy()
  }

  #fly(row: EffectRow | undefined, cause: Id | undefined, dir: number, aim: Id, arrive: () => void) {
    const target = unitOf(aim)
    if (!row || !target) return this.#over(arrive)
    const shot = this.#shoot(row, cause, dir, target)
    const end = landing(row, dir, target)
    const ms = flyTime(this.owner, end)
    tweens.to(shot, end, ms)
    // does not wait for the end of the movement, since some projectiles disappear on the way
    timers.once(ms, this, this.#over, { args: [arrive] })
  }

  #shoot(row: EffectRow, cause: Id | undefined, dir: number, target: DragonHero): SkillDragon {
    const { owner } = this
    const shot = startEffect(row, cause, dir)
    this.#shots.push(shot)
    const share = AHEAD / (pointDistance(owner, target) || 1)
    shot.x = owner.x - owner.facing * owner.heroSize * HAND + (target.x - owner.x) * share
    shot.y = owner.y + (target.y - owner.y) * share
    shot.setRotation((dir === 1 ? 90 : 270) - angle(owner, target))
    board()?.add(shot)
    return shot
  }

  #over(arrive: () => void) {
    if (this.destroyed) return
    this.destroy()
    arrive()
  }
}
