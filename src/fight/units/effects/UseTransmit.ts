/*
 * Moves one looping animation along a list of units. `use` orders the stops and adds the effect to
 * the board; `#hop` then tweens one leg and calls itself with the remaining stops. When a leg
 * lacks either end, the component destroys itself and takes the effect along.
 */
import { sameId } from '../../../data/ids'
import { Component, type Point, tweens } from '../../../engine'
import { angle } from '../../../framework/utils/geometry'
import type { Target } from '../../actions'
import type { DragonHero } from '../DragonHero'
import { board, unitOf } from '../onBoard'
import type { SkillDragon } from './SkillDragon'
import { startEffect } from './UnitEffect'

const HOP_MS = 500

const HOPPING = {
  ...{ dragonSkin: 'xztx', name: 'Bullet_xzjn', indefinite: true, loop: true },
  ...{ scale: 1, offx: 0, offy: 0 },
}

/**
 * `y` is at the feet, so a unit at y 300 with size 100 gives 250.
 */
const middle = ({ x, y, heroSize }: DragonHero): Point => ({ x, y: y - heroSize / 2 })

/** An effect that hops from target to target, starting at the unit itself if it is a target. It does no damage. */
export class UseTransmit extends Component {
  declare owner: DragonHero
  #effect?: SkillDragon

  use(targets: readonly Target[]) {
    const isOwner = ({ target }: Target) => sameId(target, this.owner.onlyId)
    // The other targets keep their order: for owner B, targets A, B, C become B, A, C.
    const stops = [...targets.filter(isOwner), ...targets.filter(target => !isOwner(target))]
    this.#effect = startEffect(HOPPING, this.owner.onlyId, 1)
    board()?.add(this.#effect)
    this.#hop(stops.map(({ target }) => target))
  }

  override onDestroy() {
    this.#effect?.destroy()
  }

  #hop([from, ...others]: Target['target'][]) {
    const [start, end] = [unitOf(from), unitOf(others[0])]
    const effect = this.#effect
    if (!effect || !start || !end) return this.destroy()
    Object.assign(effect, middle(start))
    effect.setRotation(270 - angle(end, start))
    tweens.to(effect, middle(end), HOP_MS, { done: () => this.#hop(others) })
  }
}
