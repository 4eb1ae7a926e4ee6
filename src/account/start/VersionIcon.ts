import { scene } from '../../framework/BaseScene'
import { AppConfig, config, ReleasePlatform } from '../../framework/config'
import { game } from '../../framework/game'
import { AppInterface } from '../../platform/AppInterface'
import type { LegalText } from '../../platform/links'
import { BtnScript } from '../../script/buttons/BtnScript'

const isApp = () => config.platform === ReleasePlatform.APP

/** The version and the links to both documents, over the loading and login screens. */
export class VersionIcon extends scene('account/VersionIcon', {
  layer: 'icon',
  left: true,
  top: true,
  offx: 20,
  offy: 40,
}) {
  override onAwake() {
    this.txt_agreement.attach(BtnScript).do(() => openLegalText('agreement'))
    this.txt_privacy.attach(BtnScript).do(() => openLegalText('privacy'))
  }

  override onEnable() {
    this.txt_v.text = `Version：${versionText()}`
    this.txt_agreement.visible = this.txt_privacy.visible = isApp() && !config.os
  }
}

function versionText(): string {
  if (!isApp()) return config.v
  const { IOS_V, WEB_IOS_V, ANDROID_V, WEB_ANDROID_V } = config
  return game.phoneModel === 'ios' ? `${IOS_V}(${WEB_IOS_V})` : `${ANDROID_V}(${WEB_ANDROID_V})`
}

/** Opens the document on the operator's web site, or in the game where no web page can be opened. */
export function openLegalText(text: LegalText) {
  const { agreementOsWebUrl, agreementWebUrl, privacyOsWebUrl, privacyWebUrl } = AppConfig
  const [agreement, privacy] = config.os ? [agreementOsWebUrl, privacyOsWebUrl] : [agreementWebUrl, privacyWebUrl]
  AppInterface.toWeb(text === 'agreement' ? agreement : privacy, text)
}
