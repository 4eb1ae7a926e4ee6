import { setRes } from '../../data/utils/pictures'
import { row } from '../../framework/BaseScene'
import { UIAdapter } from '../../script/bars/UIAdapter'

/** The shore behind what the player looks back on, or forward to. It covers screens of all shapes. */
export class NightSea extends row('run/NightSea') {
  override adapterUI() {
    const { sky } = this
    sky.scaleX = sky.scaleY = Math.max(UIAdapter.getw() / sky.width, UIAdapter.geth() / sky.height, 1)
  }

  show(ground: 'night' | 'storm' | 'beach') {
    setRes(this.sky, `adventure_result/${ground}.jpg`)
  }
}
