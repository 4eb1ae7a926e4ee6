import { row } from '../../framework/BaseScene'
import { type ShownSkill, showSkill } from './showSkill'

const LIGHT = '#ffffff'

/** A skill of a hero in the fight. */
export class ItemHeroSkill extends row('fight/item/ItemHeroSkill') {
  override set dataSource(entry: ShownSkill | undefined) {
    if (entry) showSkill(this, entry, LIGHT)
  }
}
