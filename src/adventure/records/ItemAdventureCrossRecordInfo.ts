/*
 * Shows in full what a hero of a won run carried: equipment, cards, runes and the hero himself.
 * Setting `dataSource` fills the lists and derives the height of the row, while the render
 * callbacks prepare each cell as it is drawn.
 */
import { Data } from '../../data/Data'
import { setHeroRes, setHeroRune } from '../../data/faces/heroes'
import type { RunHero } from '../../data/player'
import { equipmentSlots } from '../../data/proxy/equipment'
import { ADVENTURE_MODEL } from '../../data/roomModes'
import type { ItemAdventureGridEquip } from '../../fight/equipment/ItemAdventureGridEquip'
import type { ItemRecordCard } from '../../fight/hud/log/ItemRecordCard'
import { row } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { slotSkin } from '../run/slotSkin'

/** A hero of a run that was won, with all that he carried. What the player lacks is grey. */
export class ItemAdventureCrossRecordInfo extends row('records/ItemAdventureCrossRecordInfo') {
  /** The layer in which his equipment is explained. */
  layer = ''

  override onAwake() {
    this.equipList.onRender = (cell: ItemAdventureGridEquip) => {
      cell.bgSkin = slotSkin(cell.equipId)
      cell.layer = this.layer
      cell.model = ADVENTURE_MODEL
    }
    this.cardList.onRender = (card: ItemRecordCard) => {
      card.testHave = true
    }
  }

  override set dataSource(entry: RunHero | undefined) {
    if (!entry) return
    const { cardList, equipList, hero } = this
    const { equipArr = [], runeArr, talentArr = [] } = entry
    // Rounded up, so that a last line that isn't full still counts: nine cards in four columns
    // take three lines.
    cardList.repeatY = Math.ceil(talentArr.length / (cardList.repeatX ?? 1))
    cardList.array = talentArr
    // `equipmentSlots` supplies the first cells; equipment from the fourth piece on follows as it
    // is.
    equipList.array = [...equipmentSlots(equipArr), ...equipArr.slice(3)]
    // The height of the list is multiplied by its scale: a list at 200 that is 300 high and drawn
    // at half size ends at 350.
    this.height = cardList.y + cardList.height * cardList.scaleY
    setHeroRes(hero, Data.heroUtils.heroAll[entry.id])
    setHeroRune(hero, runeArr, true)
    eventUtils.event(EventName.RUNE_HAVE_CHECKOUT)
  }
}
