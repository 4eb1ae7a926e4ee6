import { row } from '../../framework/BaseScene'
import { UIAdapter } from '../../script/bars/UIAdapter'

/** The night sky that covers everything else while a pack or a box is opened, on screens of all shapes. */
export class Night extends row('boxes/Night') {
  override onEnable() {
    const { sky } = this
    sky.scaleX = sky.scaleY = Math.max(UIAdapter.getw() / sky.width, UIAdapter.geth() / sky.height)
  }
}
