import { scene } from '../../framework/BaseScene'
import { type ShownSkill, showSkill } from './showSkill'

/** A skill of a hero in the fight. */
export class ItemHeroSkill extends scene('fight/item/ItemHeroSkill', { rp: false, scaleX: 1, scaleY: 1 }) {
  override set dataSource(entry: ShownSkill | undefined) {
    if (entry) showSkill(this, entry)
  }
}
