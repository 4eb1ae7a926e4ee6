import type { BoardCell } from '../data/battle'
import { setRes } from '../data/utils/pictures'
import { type DisplayNode, Picture, type Point } from '../engine'
import { pointDistance } from './geometry'
import { mesh } from './hexBoard'

/** Distance from a marker within which a dropped hero lands on its cell. */
const REACH = 90

/** Marks on the board the cells of a lineup, each known by its place in the list. */
export class CellMarkers {
  #shown: { place: number; centre: Point; image: Picture }[] = []

  /** `container` is the board; the markers lie beneath everything else in it. */
  constructor(readonly container: DisplayNode) {}

  showArea(list: (BoardCell | undefined)[]) {
    this.clearShadows()
    for (const [place, cell] of list.entries()) this.#mark(place, cell)
  }

  /** Marks one cell of the list alone. */
  twinkleShadows(list: (BoardCell | undefined)[], place: number) {
    this.clearShadows()
    this.#mark(place, list[place])
  }

  clearShadows() {
    for (const { image } of this.#shown) image.destroy()
    this.#shown = []
  }

  /** The place whose cell takes a hero dropped at this point of the stage; -1 for none. */
  getMovePosition(point: Point): number {
    const isNear = ({ centre }: { centre: Point }) => pointDistance(this.container.toStage(centre), point) <= REACH
    return this.#shown.findLast(isNear)?.place ?? -1
  }

  #mark(place: number, cell?: BoardCell) {
    const centre = cell && mesh(cell.x, cell.y)
    if (!centre) return
    const image = Object.assign(new Picture(), { anchorX: 0.5, anchorY: 0.5, ...centre })
    setRes(image, 'fight/img_cc.png')
    this.container.addAt(image, 0)
    this.#shown.push({ place, centre, image })
  }
}
