import { Data } from '../../data/Data'
import type { Id } from '../../data/ids'
import { valuesOf } from '../../data/keyed'
import { guideChange } from '../../data/proxy/rects'
import { type Point, tweens } from '../../engine'
import type { ScreenRect } from '../../framework/utils/geometry'
import { HandAni } from '../../script/HandAni'
import { mesh } from '../hexBoard'
import type { DragonHero } from '../units/DragonHero'
import { isMeant } from './gains'
import type { Lineups } from './Lineups'

const REST_MS = 500
const WALK_MS = 1000

/** Area around a hero that the tutorial leaves lit. */
const AREA = { width: 150, side: 75, above: 30, height: 45 }

/** What the tutorial shows on the board. */
export class GuideMarks {
  readonly #lineups: Lineups
  #finger?: HandAni

  constructor(lineups: Lineups) {
    this.#lineups = lineups
  }

  /** The area of one of the player's heroes on the screen. */
  areaOf(target: Id = ''): ScreenRect | undefined {
    const unit = valuesOf(this.#lineups.selfHeroArr).find(unit => isMeant(unit, target))
    if (!unit) return
    const { x, y } = guideChange(unit)
    const { heroSize } = unit
    return { x: x - AREA.side, y: y - heroSize - AREA.above, w: AREA.width, h: heroSize + AREA.height }
  }

  /** Lights the player's heroes of an id, race or profession; without `target`, the heroes of both sides. */
  light(isOn?: boolean, target?: Id) {
    const { selfHeroArr, enemyHeroArr } = this.#lineups
    const units = target
      ? valuesOf(selfHeroArr).filter(unit => isMeant(unit, target))
      : [selfHeroArr, enemyHeroArr].flatMap(valuesOf<DragonHero>)
    for (const unit of units) unit.marks.triggerLight(isOn)
  }

  /** Shows a finger that drags from place to place, over and over; without places, removes it. */
  drag(places: number[] = []) {
    const finger = this.#finger
    if (!places.length) {
      if (finger) tweens.clear(finger)
      finger?.detach()
    } else if (finger?.parent) this.#lineups.heroLayer.add(finger)
    else this.#walk(places.flatMap(place => this.#spot(place) ?? []))
  }

  #walk([first, ...others]: Point[]) {
    if (!first) return
    this.#finger ??= new HandAni()
    const finger = this.#lineups.heroLayer.add(this.#finger)
    finger.stop()
    const way = tweens.sequence<Point>(finger).set(first)
    for (const point of others) way.wait(REST_MS).to(point, WALK_MS)
    way.play({ loop: true })
  }

  /** The middle of the hero on this place. */
  #spot(place: number): Point | undefined {
    const cell = Data.room.selfPosArr[place]
    const centre = cell && mesh(cell.x, cell.y)
    const unit = valuesOf(this.#lineups.selfHeroArr).find(({ position }) => position === place)
    return centre && { x: centre.x, y: centre.y - (unit?.heroSize ?? 0) / 2 }
  }
}
