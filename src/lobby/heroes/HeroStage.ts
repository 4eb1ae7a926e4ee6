import type { Id } from '../../data/ids'
import { getHeroSkin } from '../../data/proxy/skins'
import type { HeroLine } from '../../data/rows'
import { setRes } from '../../data/utils/pictures'
import { row } from '../../framework/BaseScene'
import { HeroLevels } from './info/HeroLevels'

/** A hero or a skin that is for sale, and how the hero looks at its levels. */
export class HeroStage extends row('heroes/HeroStage') {
  #levels?: HeroLevels

  show(hero: HeroLine, name: string, ground: string, skinIndex: Id = 0) {
    setRes(this.ground, `hero_scene/${ground}.png`)
    setRes(this.roleImg, getHeroSkin(hero.id, skinIndex))
    this.title.label = name
    this.#levels ??= new HeroLevels(this, this.level, () => {}, true)
    this.#levels.select(1)
    this.#levels.show(hero, skinIndex)
  }
}
