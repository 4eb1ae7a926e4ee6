import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { sameId } from '../../data/ids'
import { withLayout } from '../../engine'
import { EventName } from '../../framework/EventName'
import { Hearing } from '../../script/Hearing'
import type { ItemAdventureCard } from './deck/ItemAdventureCard'
import { ItemOffer } from './ItemOffer'
import type { Offer } from './offers'
import { StallPanel } from './StallPanel'

/** The wise man sells cards. He also hands out those that come with a blessing or a pact. */
export class AdventureWiseMallPanel extends StallPanel {
  protected readonly trade = {
    name: 'card',
    title: 'TIPUTILS_TITLE_ZZSHOP',
    cell: 'merchants/ItemAdventureWiseMall',
  } as const

  override onAwake() {
    super.onAwake()
    const take = ({ newAddTalentCardID: card = 0 }) => {
      if (card) this.sell('card', ({ id }) => sameId(id, card))
    }
    this.attach(Hearing).to({
      [EventName.ADVENTURE_GET_MALL_CARD]: take,
      [EventName.ADVENTURE_BLESS_OR_DEMON]: take,
    })
  }

  /** Cards that come with a blessing can't be exchanged, since they are no event of their own. */
  protected override get canRefresh() {
    return !!this.event.id && super.canRefresh
  }

  protected buy(offer: Offer) {
    this.order(offer, 'talentCardID')
  }
}

/** A card with its price. */
export class ItemAdventureWiseMall extends withLayout(ItemOffer, 'merchants/ItemAdventureWiseMall') {
  declare readonly goods: ItemAdventureCard

  override onAwake() {
    super.onAwake()
    this.goods.response = card => Control.showTalentInfoPanel(Data.cardDataArr[card.cid])
  }

  protected draw({ id }: Offer) {
    this.goods.dataSource = id
  }
}
