import { clock, type Ease, type Point, type Sequence, type Tween, tweens } from '../../../engine'
import { pointDistance } from '../../geometry'
import type { DragonHero } from '../DragonHero'

const LEAP_MS = 220
const LEAP_HEIGHT = 110

/** Units to which a figure comes nearer before its blow, and time for its way back. */
const LUNGE = 36
const LUNGE_BACK_MS = 150

/** Units by which a blow throws its victim back, and times for both ways. */
const THROW = { common: 14, skill: 24 }
const THROW_MS = 50
const THROW_BACK_MS = 130

/** Largest distance between neighbours on the board. */
const BESIDE = 170

/** Moves the figure for a moment, while the unit stands on its cell as the record has it. */
export class HeroSway {
  readonly #unit: DragonHero
  /** Until then a lunge goes on, which no blow interrupts. */
  #lungeEnd = 0
  #swing?: Sequence<object>
  #flight?: Tween

  constructor(unit: DragonHero) {
    this.#unit = unit
  }

  /** Lets the figure, its bar and its effects fly from there to the cell on which the unit stands already. */
  leap({ x, y }: Point) {
    const unit = this.#unit
    const [across, down] = [unit.x - x, unit.y - y]
    const flight = { left: 1 }
    const step = () => {
      const { left } = flight
      unit.pivotX = across * left
      unit.pivotY = down * left + LEAP_HEIGHT * 4 * left * (1 - left)
    }
    this.#flight?.stop()
    step()
    this.#flight = tweens.to(flight, { left: 0 }, LEAP_MS, { step })
  }

  /** Leaps at a neighbour, who is reached after `ms`. */
  lunge(target: Point, ms: number) {
    if (pointDistance(this.#unit, target) > BESIDE) return
    this.#lungeEnd = clock.now + ms + LUNGE_BACK_MS
    this.#swingBy(target, LUNGE, ms, 'sineInOut', LUNGE_BACK_MS)
  }

  /** Is thrown back by a blow from there. */
  recoil(source: Point, isCommon: boolean) {
    if (clock.now < this.#lungeEnd) return
    this.#swingBy(source, -(isCommon ? THROW.common : THROW.skill), THROW_MS, 'cubicOut', THROW_BACK_MS)
  }

  /** Puts the figure back on its cell. */
  end() {
    const unit = this.#unit
    this.#swing?.stop()
    this.#flight?.stop()
    this.#lungeEnd = 0
    Object.assign(unit.c, { x: 0, y: 0 })
    Object.assign(unit, { pivotX: 0, pivotY: 0 })
  }

  #swingBy(to: Point, reach: number, ms: number, ease: Ease, backMs: number) {
    const { x, y, c } = this.#unit
    const share = reach / (pointDistance(this.#unit, to) || 1)
    this.#swing?.stop()
    this.#swing = tweens
      .sequence(c)
      .to({ x: (to.x - x) * share, y: (to.y - y) * share }, ms, ease)
      .to({ x: 0, y: 0 }, backMs)
      .play()
  }
}
