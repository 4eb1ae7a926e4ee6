import { tweens } from '../../engine'
import { scene } from '../../framework/BaseScene'
import { sceneLayer } from '../../framework/sceneLayer'
import { rise, riseAndFade, write } from './toast'

/** A short message that comes and goes by itself. */
export class ShortTips extends scene('script/ShortTips', { layer: 'tips', ani: 2 }) {
  override addParam(tips: string, color?: string) {
    write(this, tips, color)
    riseAndFade(this.c, this.height, () => sceneLayer.remove(this))
  }

  override onDisable() {
    tweens.clear(this.c)
  }
}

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
