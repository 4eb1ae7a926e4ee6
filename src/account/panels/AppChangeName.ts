import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import { getVideoSkin } from '../../data/proxy/currencyFaces'
import { scene } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { askUntilAnswered } from '../../net'
import { BtnScript } from '../../script/buttons/BtnScript'
import { ButtonUtils } from '../../script/buttons/ButtonUtils'
import { VideoScript } from '../../script/buttons/VideoScript'
import { Hearing } from '../../script/Hearing'
import { ClickStageRemove } from '../../script/popups/ClickStageRemove'

/** Kind of change that message 6502 carries; the panel knows no other one. */
const BY_PLAYER = 1

/** Changes the player's name, the first time free of charge, later for a video. */
export class AppChangeName extends scene('account/AppChangeName', { layer: 'panel_dark', readAgain: 'stays' }) {
  override onAwake() {
    this.attach(ClickStageRemove)
    this.btn_common.attach(BtnScript).do(() => this.#askAgain())
    this.btn_submit.attach(VideoScript).video(
      () => this.#askAgain(),
      () => this.#isNamed(),
    )
    // the name may have been changed, and the line lost before the server could tell
    this.attach(Hearing).to({ [EventName.READ_AGAIN]: () => this.#offer() })
  }

  override onEnable() {
    this.frame.title.label = Words.TIPUTILS_TITLE_XGNC
    this.txt_name.text = Data.user.nickName
    this.btn_common.label = Words.TIPUTILS_BTN_XG
    ButtonUtils.common(this.btn_submit, Words.TIPUTILS_BTN_XG, getVideoSkin())
    this.#offer()
  }

  #offer() {
    const isFirst = Data.user.nameChangeTime === 0
    this.btn_common.visible = isFirst
    this.btn_submit.visible = !isFirst
  }

  #isNamed(): boolean {
    if (this.txt_name.text) return true
    Control.sTips(Words.TIPUTILS_QSRMC)
    return false
  }

  /** Lets the player type the new name once more, in a panel above this one. */
  #askAgain() {
    eventUtils.event(EventName.STAGE_CLICK_PAUSE)
    Control.showAppRenameRepeatConfirm((name: string) => this.#rename(name))
  }

  #rename(repeated: string) {
    if (repeated !== this.txt_name.text) {
      Control.sTips(Words.TIPUTILS_SRDNCBPP)
      return
    }
    Data.temporary.useTempName = repeated
    const { nickName } = Data.user
    // a name that was chosen at another device since then stays
    askUntilAnswered([6502, BY_PLAYER, repeated], { isOwed: () => Data.user.nickName === nickName })
  }
}
