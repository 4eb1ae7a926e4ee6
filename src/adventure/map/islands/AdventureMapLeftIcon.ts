/*
 * Leads from the map to the temple when its button is tapped.
 */
import { Control } from '../../../control/Control'
import { scene } from '../../../framework/BaseScene'
import { BtnScript } from '../../../script/buttons/BtnScript'

/** The button to the temple. */
export class AdventureMapLeftIcon extends scene('map/AdventureMapLeftIcon', {
  layer: 'icon',
  left: true,
  bottom: true,
}) {
  override onAwake() {
    this.btn_temple.attach(BtnScript).do(() => {
      // The way back is stored before the temple is shown, and as a function, so the map isn't
      // opened here.
      Control.savePreScene(() => Control.showAdventureMap())
      Control.showAdventureTempleScene()
    })
  }
}
