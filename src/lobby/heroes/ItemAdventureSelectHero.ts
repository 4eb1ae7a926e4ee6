/*
 * A hero tile whose tap reports the hero's id to `doSelect` instead of unfolding the buttons that
 * `ItemHero` offers.
 */
import type { HeroLine } from '../../data/rows'
import type { StageEvent } from '../../engine'
import { coreUtils } from '../../framework/coreUtils'
import { sound } from '../../framework/sound'
import { ItemHero } from './ItemHero'

/** A hero that a tap chooses. */
export class ItemAdventureSelectHero extends ItemHero {
  doSelect?: (heroId: number) => void

  override set dataSource(hero: HeroLine | undefined) {
    if (!hero) return
    this.roleData = hero
    coreUtils.setHeroRes(this.c, hero)
    this.checkSkinComplete()
  }

  /**
   * Stopping the event keeps the tap from nodes further up. Without a hero or a `doSelect`, only
   * the sound remains.
   */
  override clickHandler(event?: StageEvent) {
    event?.stop()
    sound.button()
    if (this.roleData) this.doSelect?.(this.roleData.id)
  }
}
