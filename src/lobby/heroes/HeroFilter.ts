import type { HeroData } from '../../data/rows'
import type { DisplayNode } from '../../engine'
import { CustomCombox } from '../../script/lists/CustomCombox'
import { CustomComboxGroup } from '../../script/lists/CustomComboxGroup'
import type { ComboxOption } from '../../script/lists/CustomComboxItem'

/** How far a choice moves to the left to make room for the arrow. */
const ARROW = 12

/** Makes a drop-down that shows its choice. `choose` gets the chosen id, or 0 for all, the choice at each opening. */
export function offerFilter(button: DisplayNode, options: ComboxOption[], choose: (id: number) => void) {
  button
    .attach(CustomCombox)
    .container('common/img_xl.png', '30,30,30,30', 15)
    .space(0, 2)
    .init(options, choice => {
      choice.x = (button.width - choice.width) / 2 - ARROW
      choice.y = Math.floor((button.height - choice.height) / 2)
      button.add(choice)
      choose(Math.max(0, Number(choice.value.id)))
    })
}

/** Two drop-downs that choose heroes by race and profession. */
export class HeroFilter {
  /** The chosen race and profession; 0 for all. */
  readonly wanted = { kind: 0, profession: 0 }

  constructor(races: DisplayNode, professions: DisplayNode, changed: () => void) {
    offerFilter(races, CustomComboxGroup.Zz, id => {
      this.wanted.kind = id
      changed()
    })
    offerFilter(professions, CustomComboxGroup.Zy, id => {
      this.wanted.profession = id
      changed()
    })
  }

  accepts(hero: HeroData): boolean {
    const { kind, profession } = this.wanted
    return (!kind || hero.kind === kind) && (!profession || hero.profession === profession)
  }
}
