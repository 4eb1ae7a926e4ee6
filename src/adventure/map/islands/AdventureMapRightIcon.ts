import { Control } from '../../../control/Control'
import { scene } from '../../../framework/BaseScene'
import { EventName } from '../../../framework/EventName'
import { eventUtils } from '../../../framework/events'
import { BtnScript } from '../../../script/buttons/BtnScript'

/** The buttons to the next stage, and to the runs that the player has won. */
export class AdventureMapRightIcon extends scene('map/AdventureMapRightIcon', {
  layer: 'icon',
  right: true,
  bottom: true,
}) {
  override onAwake() {
    this.btn_end.attach(BtnScript).do(() => eventUtils.event(EventName.ADVENTURE_TO_MAX_CHALLENGE))
    this.btn_record.attach(BtnScript).do(() => Control.showAdventureCrossRecord())
  }
}
