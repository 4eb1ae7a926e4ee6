import { Control } from '../../control/Control'
import { Words } from '../../data/LanguageUtils'
import { scene } from '../../framework/BaseScene'
import { config } from '../../framework/config'
import { AppInterface } from '../../platform/AppInterface'
import { Platform, systemType } from '../../platform/shell'
import { ClickStageRemove } from '../../script/popups/ClickStageRemove'
import { ItemLogin } from '../login/ItemLogin'

/** Space below the last row. */
const GAP = 60

/** Begins a binding for each way of signing in, by its number. A visitor's sign-in cannot be bound. */
const BINDINGS = [
  undefined,
  () => Control.showAppBindPhone(),
  AppInterface.bindTap,
  AppInterface.bindApple,
  AppInterface.bindFacebook,
  AppInterface.bindGoogle,
]

/** A way of signing in to which the player's account can be bound. */
class ItemBindAccount extends ItemLogin {
  protected override loginHandler() {
    BINDINGS[this.method - 1]?.()
  }
}

/** Lets a visitor keep the account when the device changes. */
export class BindAccountPanel extends scene('account/BindAccountPanel', { layer: 'panel_dark', ani: 2 }) {
  override onAwake() {
    this.attach(ClickStageRemove)
    this.list.cellClass = ItemBindAccount
    this.list.array = methodsOfBuild()
    this.height = this.list.y + this.list.height + GAP
    this.frame.height = this.height - this.frame.y
    this.relocation()
  }

  override onEnable() {
    this.frame.title.label = Words.TIPUTILS_TITLE_BDZH
    this.txt_explain.text = `${Words.TIPUTILS_TEXT_BDSM_1}\n${Words.TIPUTILS_TEXT_BDSM_2}`
  }
}

function methodsOfBuild(): readonly number[] {
  const { androidBindType, androidOsBindType, iosBindType, iosOsBindType } = config
  const system = systemType()
  if (system === Platform.IOS) return config.os ? iosOsBindType : iosBindType
  return config.os && system === Platform.ANDROID ? androidOsBindType : androidBindType
}
