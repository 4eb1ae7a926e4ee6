import { Words } from '../../data/LanguageUtils'
import { View, withLayout } from '../../engine'
import { AppConfig } from '../../framework/config'

/** The health advice at the foot of the loading and login screens, and the makers of the game. */
export class HealthNotice extends withLayout(View, 'account/HealthNotice') {
  override onEnable() {
    this.healthy.visible = this.txt_copyright.visible = this.txt_company.visible = Boolean(AppConfig.healthyAbility)
    this.txt_explain.text = `${Words.TIPUTILS_TEXT_YXSM_1}\n${Words.TIPUTILS_TEXT_YXSM_2}`
    this.txt_copyright.text = Words.TIPUTILS_TEXT_YXRZSM
    this.txt_company.text = Words.TIPUTILS_TEXT_YXZRZSM
  }
}
