import { tweens } from '../../engine'
import { scene } from '../../framework/BaseScene'
import { rise, write } from './toast'

/** A message that stays and blocks everything, until another one or another scene takes its place. */
export class WarnTips extends scene('script/ShortTips', { layer: 'panel_np', ani: 2 }) {
  override addParam(tips: string, color?: string) {
    write(this, tips, color)
    rise(this.c, this.height)
  }

  override onDisable() {
    tweens.clear(this.c)
  }
}
