import { row } from '../../framework/BaseScene'
import type { TestLineup } from './testFight'

/** A lineup of the fight test, as text to be typed. */
export class ItemTest extends row('fight/test/ItemTest') {
  get lineup(): TestLineup {
    return { id: this.txt_id.text, card: this.txt_card.text, equip: this.txt_equip.text, rune: this.txt_rune.text }
  }

  set lineup({ id, card, equip, rune }: TestLineup) {
    this.txt_id.text = id
    this.txt_card.text = card
    this.txt_equip.text = equip
    this.txt_rune.text = rune
  }
}
