import { setHeroRes, setHeroRune } from '../../data/faces/heroes'
import { type Id, sameId } from '../../data/ids'
import type { LineupHero } from '../../data/player'
import { getHeroSkinInfo } from '../../data/proxy/skins'
import type { HeroLine } from '../../data/rows'
import { viewGray } from '../../framework/utils/nodes'
import { ItemHero } from '../heroes/ItemHero'

/** A hero in the lineup of another player, with the skin, the cards and the runes that it has there. */
export class ItemOthersHero extends ItemHero {
  #entry?: LineupHero

  override data(hero: HeroLine, group: number, position = 0, entry?: LineupHero) {
    this.roleData = hero
    this.group = group
    this.position = position
    this.#entry = entry
    setHeroRes(this.c, hero)
    const skin = entry?.skinIndex
    // one that came with a later release has no picture here
    this.checkSkinComplete(skin && !getHeroSkinInfo(hero.id, skin) ? '0' : skin)
    this.drawOwned()
    this.drawCards()
    this.updateRunes(hero.id)
  }

  protected override drawOwned() {
    if (this.roleData) viewGray(this.c, !this.roleData.have, true)
  }

  protected override updateRunes(heroId: Id, runes = this.#entry?.runeArr) {
    if (sameId(heroId, this.roleData?.id ?? 0)) setHeroRune(this.c, runes)
  }

  protected override get cards() {
    return this.#entry?.talentArr ?? []
  }
}
