import { scene } from '../../framework/BaseScene'
import { AppInterface } from '../../platform/AppInterface'
import { BtnScript } from '../../script/buttons/BtnScript'

/** Recommends another game under the result of a match. */
export class ResultBanner extends scene('fight/result/ResultBanner', { layer: 'banner', bottom: true }) {
  override onAwake() {
    this.icon.attach(BtnScript).do(() => AppInterface.toLianDongMiniProgram())
  }
}
