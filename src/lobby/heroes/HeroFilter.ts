import type { HeroData } from '../../data/rows'
import type { DisplayNode } from '../../engine'
import { CustomCombox } from '../../script/CustomCombox'
import { CustomComboxGroup } from '../../script/CustomComboxGroup'
import type { ComboxOption } from '../../script/CustomComboxItem'

/** The arrow of a drop-down takes so much of its right half. */
const ARROW = 12

type Kind = 'kind' | 'profession'

/** Two drop-downs that choose heroes by race and profession. Every showing begins with all. */
export class HeroFilter {
  /** 0 for all. */
  readonly #wanted = { kind: 0, profession: 0 }
  readonly #changed: () => void

  constructor(races: DisplayNode, professions: DisplayNode, changed: () => void) {
    this.#changed = changed
    this.#offer(races, CustomComboxGroup.Zz, 'kind')
    this.#offer(professions, CustomComboxGroup.Zy, 'profession')
  }

  get race() {
    return this.#wanted.kind
  }
  get profession() {
    return this.#wanted.profession
  }

  accepts(hero: HeroData): boolean {
    const { kind, profession } = this.#wanted
    return (!kind || hero.kind === kind) && (!profession || hero.profession === profession)
  }

  #offer(button: DisplayNode, options: ComboxOption[], by: Kind) {
    button
      .attach(CustomCombox)
      .container('common/img_xl.png', '30,30,30,30', 15)
      .space(0, 2)
      .init(options, choice => {
        choice.x = (button.width - choice.width) / 2 - ARROW
        choice.y = Math.floor((button.height - choice.height) / 2)
        button.add(choice)
        this.#wanted[by] = Math.max(0, Number(choice.value.id))
        this.#changed()
      })
  }
}
