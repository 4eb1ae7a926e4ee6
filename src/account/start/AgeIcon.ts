import { scene } from '../../framework/BaseScene'
import { AppConfig } from '../../framework/config'

/** Shows the age from which the game may be played. */
export class AgeIcon extends scene('account/AgeIcon', { layer: 'icon', right: true, top: true, offx: -20, offy: 40 }) {
  override onEnable() {
    this.healthy.visible = Boolean(AppConfig.healthyAbility)
  }
}
