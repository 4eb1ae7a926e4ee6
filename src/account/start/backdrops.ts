import { LanguageUtils } from '../../data/LanguageUtils'
import { Picture } from '../../engine'
import { scene } from '../../framework/BaseScene'
import { AppConfig } from '../../framework/config'
import { game } from '../../framework/game'

/** The night sea behind the loading and login screens; it covers every stage, and the title fits into it. */
export class LoadingBottom extends scene('account/LoadingBottom', { scaleX: 1, scaleY: 1 }) {
  override adapterUI() {
    this.title.scaleX = this.title.scaleY = game.scale
    this.title.y = (this.height - game.height) / 2
  }
}

/** From which age on the game may be played. */
export class AgeIcon extends scene('account/AgeIcon', { layer: 'icon', right: true, top: true, offx: -20, offy: 40 }) {
  override onEnable() {
    this.healthy.visible = Boolean(AppConfig.healthyAbility)
  }
}

/** What mini-game players see until the loading screen stands. */
export class Logo extends Picture {
  constructor() {
    super()
    this.skin = `${LanguageUtils.separator}preload/ic_sy.png`
  }
}
