/*
 * Shows one skill of a hero by handing it to `showSkill`; an undefined entry leaves the item as it
 * was.
 */
import { type ShownSkill, showSkill } from '../../fight/info/showSkill'
import { scene } from '../../framework/BaseScene'

/** A skill of a hero. */
export class ItemHeroSkill extends scene('item/ItemHeroSkill', { rp: false, scaleX: 1, scaleY: 1 }) {
  override set dataSource(entry: ShownSkill | undefined) {
    if (entry) showSkill(this, entry)
  }
}
