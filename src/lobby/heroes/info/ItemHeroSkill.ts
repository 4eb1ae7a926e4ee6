/*
 * Passes a hero's skill to showSkill with one ink colour; an undefined entry leaves the row as it
 * was.
 */
import { type ShownSkill, showSkill } from '../../../fight/info/showSkill'
import { row } from '../../../framework/BaseScene'

const INK = '#321e17'

/** A skill of a hero. */
export class ItemHeroSkill extends row('heroes/ItemHeroSkill') {
  override set dataSource(entry: ShownSkill | undefined) {
    if (entry) showSkill(this, entry, INK)
  }
}
