/*
 * Fills a hero cell and, in place of the parent's click handling, passes the id of the tapped hero
 * to doSelect, which the list's owner sets.
 */
import { setHeroRes } from '../../../data/faces/heroes'
import type { HeroLine } from '../../../data/rows'
import type { StageEvent } from '../../../engine'
import { sound } from '../../../framework/sound'
import { ItemHero } from '../../../lobby/heroes/ItemHero'

/** A hero that a tap chooses. */
export class ItemAdventureSelectHero extends ItemHero {
  doSelect?: (heroId: number) => void

  override set dataSource(hero: HeroLine | undefined) {
    if (!hero) return
    this.roleData = hero
    setHeroRes(this.c, hero)
    this.checkSkinComplete()
  }

  override clickHandler(event?: StageEvent) {
    event?.stop()
    sound.button()
    // Without a hero or a doSelect, the tap only sounds.
    if (this.roleData) this.doSelect?.(this.roleData.id)
  }
}
