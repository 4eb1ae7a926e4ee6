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
  /** The last wish counts, whatever has loaded first. */
  #wish = 0

  /**
   * They stand side by side from that place on. `selected` hears of every other level than before. What is offered for
   * sale can be seen at every level.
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

  /** Shows them as soon as the hero has loaded in that skin. */
  show({ have = false, id }: HeroLine, skinIndex: Id) {
    const wish = ++this.#wish
    Control.wait()
    resManager.loadHero([{ id, skinIndex }], () => {
      Control.removeWait()
      if (wish !== this.#wish || !this.#previews[0].onDisplay) return
      for (const [i, preview] of this.#previews.entries()) preview.setData(id, i + 1, have, skinIndex)
    })
  }
}
