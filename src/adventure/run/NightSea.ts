import { setRes } from '../../data/utils/pictures'
import { row } from '../../framework/BaseScene'
import { UIAdapter } from '../../script/bars/UIAdapter'

/**
 * The shore behind the results of fights and runs, new levels and the choice of runes. It fills screens of all shapes.
 */
export class NightSea extends row('run/NightSea') {
  override adapterUI() {
    const { sky } = this
    sky.scaleX = sky.scaleY = Math.max(UIAdapter.getw() / sky.width, UIAdapter.geth() / sky.height, 1)
  }

  show(ground: 'night' | 'storm' | 'beach') {
    setRes(this.sky, `adventure_result/${ground}.jpg`)
  }
}
