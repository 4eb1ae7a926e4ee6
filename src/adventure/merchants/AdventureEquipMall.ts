/*
 * Sells equipment and explains each piece on a tap. Buying notes the offer's place in
 * Data.temporary before the order is made; when ADVENTURE_GET_MALL_EQUIP arrives, the listener
 * reads that place back to find the picture that should fly to the hero.
 */
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { sameId } from '../../data/ids'
import { setRes } from '../../data/utils/pictures'
import { withLayout } from '../../engine'
import { EventName } from '../../framework/EventName'
import { BtnScript } from '../../script/buttons/BtnScript'
import { spread } from '../../script/buttons/spread'
import { Hearing } from '../../script/Hearing'
import { explainEquipment } from '../run/explainEquipment'
import { ItemOffer } from './ItemOffer'
import type { Offer } from './offers'
import { StallPanel } from './StallPanel'

/** The equipment merchant, and the divine smith. */
export class AdventureEquipMall extends StallPanel {
  protected readonly trade = {
    name: 'equipment',
    title: 'TIPUTILS_TITLE_ZBSD',
    cell: 'merchants/ItemAdventureEquip',
    columns: 3,
  } as const

  override onAwake() {
    super.onAwake()
    this.attach(Hearing).to({
      [EventName.ADVENTURE_GET_MALL_EQUIP]: ({ newEquipID = 0 }) => {
        const bought = Data.temporary.adventure_buy_equip_position
        // The place tells twins apart: if the same id is offered at 0 and 2 and the player bought
        // 2, just the picture at 2 flies. If another piece stands there by now, the id doesn't
        // match and nothing flies.
        this.sell('hero', ({ id }, place) => place === bought && sameId(id, newEquipID))
      },
    })
  }

  override onDisable() {
    super.onDisable()
    Control.clearEt()
  }

  /** Remembers the place, since the same piece may be on offer twice. */
  protected buy(offer: Offer, place: number) {
    Data.temporary.adventure_buy_equip_position = place
    this.order(offer, 'equipID')
  }
}

/** Equipment with its price. A tap on its picture explains it. */
export class ItemAdventureEquip extends withLayout(ItemOffer, 'merchants/ItemAdventureEquip') {
  override onAwake() {
    super.onAwake()
    spread(this.icon)
    this.icon.attach(BtnScript).do(() => {
      // The offer is read at the tap, since this handler is attached once but the cell can be
      // given other offers later.
      if (Data.excal_equip[this.offer.id]) explainEquipment(this.offer.id, this.icon, 'panel_dark')
      else Control.clearEt()
    })
  }

  protected draw({ id }: Offer) {
    const row = Data.excal_equip[id]
    setRes(this.icon, row && `equipIcon/${row.equipIcon}.png`)
    this.txt_name.text = row?.equipName ?? ''
  }
}
