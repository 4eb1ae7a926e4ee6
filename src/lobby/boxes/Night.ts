import { row } from '../../framework/BaseScene'
import { UIAdapter } from '../../script/bars/UIAdapter'

/** The night that falls on everything else while something is opened. It covers screens of all shapes. */
export class Night extends row('boxes/Night') {
  override onEnable() {
    const { sky } = this
    sky.scaleX = sky.scaleY = Math.max(UIAdapter.getw() / sky.width, UIAdapter.geth() / sky.height)
  }
}
