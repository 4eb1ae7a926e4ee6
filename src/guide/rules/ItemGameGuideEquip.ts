import { ItemAdventureGridEquip } from '../../fight/equipment/ItemAdventureGridEquip'

/** An item of equipment, whose tooltip opens with a tap. */
export class ItemGameGuideEquip extends ItemAdventureGridEquip {
  static override readonly layout = 'guide/ItemGameGuideEquip'
}
