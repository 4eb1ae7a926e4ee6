import { Control } from '../../../control/Control'
import { resManager } from '../../../control/resManager'
import { type Id, int } from '../../../data/ids'
import type { HeroLine } from '../../../data/rows'
import type { DisplayNode, Point } from '../../../engine'
import { ButtonGroupHeroLevel } from '../../../script/buttons/ButtonGroup'
import { ItemHeroLevel } from './ItemHeroLevel'

const LEVELS = 5

/** The looks of a hero at its levels, of which one is selected. */
export class HeroLevels {
  readonly #previews = Array.from({ length: LEVELS }, () => new ItemHeroLevel())
  readonly #group: ButtonGroupHeroLevel
  /** Number of the latest request, the only one that is shown, whatever has loaded first. */
  #request = 0

  /**
   * The levels stand side by side, the first one at the given point. `selected` is called when another level is chosen.
   * A hero that is offered for sale can be seen at every level.
   */
  constructor(parent: DisplayNode, { x, y }: Point, selected: (level: number) => void, isOffered = false) {
    for (const [i, preview] of this.#previews.entries()) {
      parent.add(Object.assign(preview, { x: x + i * preview.width, y, isOffered }))
    }
    this.#group = parent.attach(ButtonGroupHeroLevel)
    const choose = (index: number) => {
      this.#previews[index].hop()
      selected(index + 1)
    }
    this.#group.init(this.#previews, choose, 0)
  }

  select(level: Id) {
    this.#group.selected(Math.max(0, int(level) - 1))
  }

  /** Shows the levels as soon as the hero has loaded in this skin. */
  show({ have = false, id }: HeroLine, skinIndex: Id) {
    const request = ++this.#request
    Control.wait()
    resManager.loadHero([{ id, skinIndex }], () => {
      Control.removeWait()
      if (request !== this.#request || !this.#previews[0].onDisplay) return
      for (const [i, preview] of this.#previews.entries()) preview.setData(id, i + 1, have, skinIndex)
    })
  }
}
