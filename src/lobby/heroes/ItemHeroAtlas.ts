import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { HEROINFOTYPE$1 } from '../../data/HeroInfoType'
import type { HeroLine } from '../../data/rows'
import { sound } from '../../framework/sound'
import { ItemHero } from './ItemHero'

/** A hero of the collection. A tap opens its information, which turns its pages in the order of the collection. */
export class ItemHeroAtlas extends ItemHero {
  override onEnable() {
    super.onEnable()
    this.useEvent()
  }

  override set dataSource(hero: HeroLine | undefined) {
    if (hero) this.data(hero, Data.user.battleIndex)
  }

  override clickHandler() {
    if (!this.roleData) return
    sound.button()
    this.forgetNews()
    Data.heroUtils.reSort([])
    Control.showHeroInfoPanel(this.roleData, 0, false, HEROINFOTYPE$1.INFO)
  }
}
