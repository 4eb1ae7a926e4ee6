import { Control } from '../../control/Control'
import { Words } from '../../data/LanguageUtils'
import type { StageEvent } from '../../engine'
import { type Answer, TipsPanel } from './TipsPanel'

/** Asks after a lost line whether to connect again or go back to the login. It stays open when the scene changes. */
export class SocketTipsPanel extends TipsPanel {
  constructor() {
    super()
    this.params.noclear = true
  }

  override addParam(
    tips: string,
    sure_call?: Answer,
    cancel_call?: Answer,
    sureName = Words.TIPUTILS_BTN_CXLJ,
    cancelName = Words.TIPUTILS_BTN_GB,
  ) {
    super.addParam(tips, sure_call, cancel_call, sureName, cancelName)
  }

  override cancelHandler(event?: StageEvent) {
    super.cancelHandler(event)
    Control.backToLogin()
  }
}
