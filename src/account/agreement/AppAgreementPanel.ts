import { Words } from '../../data/LanguageUtils'
import { Component, type StageEvent } from '../../engine'
import { scene } from '../../framework/BaseScene'
import { sceneLayer } from '../../framework/sceneLayer'
import { saveLocal } from '../../framework/utils/storage'
import { AppInterface } from '../../platform/AppInterface'
import { isMiniGame, MiniInterface } from '../../platform/MiniInterface'
import { AGREEMENT_KEY } from '../../platform/signIns/agreement'
import { BtnScript } from '../../script/buttons/BtnScript'
import { openLegalText } from '../start/VersionIcon'

/** Distance by which the first button makes room for the second one. */
const ASIDE = 200

/** Shown at the first start. Nothing else happens until the player agrees to both documents. */
export class AppAgreementPanel extends scene('account/AppAgreementPanel', { layer: 'app' }) {
  override onAwake() {
    this.btn_agree.attach(AppAgreeNextScript)
    this.btn_refuse.attach(AppDisagreeExitScript)
    this.btn_xy.attach(BtnScript).do(() => openLegalText('agreement'))
    this.btn_ys.attach(BtnScript).do(() => openLegalText('privacy'))
    if (isMiniGame()) this.btn_agree.x += ASIDE
  }

  override addParam(agreed?: () => void) {
    this.title.label = Words.TIPUTILS_TITLE_AGREEMENT
    this.btn_refuse.label = Words.TIPUTILS_BTN_BTY
    this.btn_agree.component(AppAgreeNextScript)?.callMe(agreed)
  }
}

class AppAgreeNextScript extends Component {
  #next?: () => void

  callMe(next?: () => void) {
    this.#next = next
  }

  override onClick(event?: StageEvent) {
    event?.stop()
    saveLocal(AGREEMENT_KEY, true)
    sceneLayer.remove(AppAgreementPanel)
    this.#next?.()
  }
}

/** Leaves the program. Only mini-games show the button, since a phone has its own way to close an app. */
class AppDisagreeExitScript extends Component {
  override onEnable() {
    if (isMiniGame()) this.owner.visible = true
  }

  override onClick(event?: StageEvent) {
    event?.stop()
    if (isMiniGame()) MiniInterface.exitMini()
    else AppInterface.appExit()
  }
}
