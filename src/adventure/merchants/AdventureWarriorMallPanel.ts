import { Data } from '../../data/Data'
import { setRune, setRuneStarTwinkle } from '../../data/faces/heroes'
import { sameId } from '../../data/ids'
import { withLayout } from '../../engine'
import { row } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { Hearing } from '../../script/Hearing'
import { ItemOffer } from './ItemOffer'
import type { Offer } from './offers'
import { StallPanel } from './StallPanel'
import { takeRune } from './takeRune'

/** The warrior sells runes. */
export class AdventureWarriorMallPanel extends StallPanel {
  protected readonly trade = {
    name: 'rune',
    title: 'TIPUTILS_TITLE_YZSHOP',
    cell: 'merchants/ItemAdventureWarriorMall',
  } as const

  override onAwake() {
    super.onAwake()
    this.attach(Hearing).to({
      [EventName.ADVENTURE_GET_MALL_RUNE]: ({ newAddRuneID = '' }) =>
        this.sell('rune', ({ id }) => sameId(id, newAddRuneID)),
      // the offers are shown at the levels that they would bring
      [EventName.UPDATE_HERO_TAKE_RUNES]: () => this.draw(),
    })
  }

  protected buy(offer: Offer) {
    takeRune(offer.id, () => this.order(offer, 'runeID'))
  }
}

/** A rune with its price. */
export class ItemAdventureWarriorMall extends withLayout(ItemOffer, 'merchants/ItemAdventureWarriorMall') {
  declare readonly goods: ItemAdventureBoxRune

  protected draw(offer: Offer) {
    this.goods.dataSource = offer
  }
}

/** A rune on offer, at the level that its hero would have. The star that it adds twinkles. */
export class ItemAdventureBoxRune extends row('merchants/ItemAdventureBoxRune') {
  override set dataSource({ shown, star }: Offer) {
    const rune = Data.runeData.excal_data[shown]
    if (!rune) return
    setRune(this.rune, rune)
    setRuneStarTwinkle(this.rune, star)
  }
}
