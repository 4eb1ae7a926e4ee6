import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import { Component, timers } from '../../engine'
import { scene } from '../../framework/BaseScene'
import { eventUtils } from '../../framework/events'
import { BtnScript } from '../../script/buttons/BtnScript'
import { ClickStageRemove } from '../../script/popups/ClickStageRemove'
import { CloseScript } from '../../script/popups/CloseScript'

/** Number of taps on the title that skip the notice, and the longest pause between two of them in ms. */
const TAPS = 10
const SOON = 500

/** Least and greatest height of the text; a longer text scrolls. */
const LEAST = 160
const MOST = 900

/** An announcement of the server, or the notice of a maintenance, which keeps the player out. */
export class NoticePanel extends scene('account/NoticePanel', { layer: 'panel_dark', ani: 2 }) {
  #count = 0

  override onAwake() {
    this.attach(ClickStageRemove)
    this.attach(QuickJumpNotice)
    this.btn_close.attach(CloseScript).initClose(this)
    this.title.attach(BtnScript).do(() => this.#titleTapped())
  }

  override onEnable() {
    this.title.label = Words.TIPUTILS_TITLE_GG
    this.updateNotice()
  }

  override addParam(disabledClose?: boolean) {
    this.#count = 0
    this.btn_close.visible = !disabledClose
  }

  updateNotice() {
    this.txt_notice.text = Data.notice
    this.content.scroll.value = 0
    this.#fit()
  }

  /** Lets developers in during a maintenance. */
  jump() {
    eventUtils.event('DEVELOPER_JUMP_NOTICE')
  }

  /** Fits the height of the panel to its text. */
  #fit() {
    const { bg, content, paper, txt_notice } = this
    const growth = Math.min(Math.max(txt_notice.height, LEAST), MOST) - content.height
    for (const part of [this, bg, paper, content]) part.height += growth
  }

  #titleTapped() {
    timers.clear(this, this.#forget)
    this.#count++
    if (this.#count === TAPS) this.jump()
    else timers.once(SOON, this, this.#forget)
  }

  #forget() {
    this.#count = 0
  }
}

class QuickJumpNotice extends Component {
  declare owner: NoticePanel

  override onRightClick() {
    this.owner.jump()
  }
}
