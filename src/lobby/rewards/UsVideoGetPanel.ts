import { Control } from '../../control/Control'
import { CurrencyTypes } from '../../data/CurrencyTypes'
import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import { getVideoSkin } from '../../data/proxy/currencyFaces'
import { ticketClaims } from '../../data/proxy/rewards'
import { scene } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { askUntilAnswered } from '../../net'
import { umaSendEvent } from '../../platform/MiniInterface'
import { BtnScript } from '../../script/buttons/BtnScript'
import { ButtonUtils } from '../../script/buttons/ButtonUtils'
import { VideoScript } from '../../script/buttons/VideoScript'
import { GoodsPicture } from '../../script/gains/GoodsPicture'
import { Hearing } from '../../script/Hearing'
import { ClickStageRemove } from '../../script/popups/ClickStageRemove'

const COUNTDOWN = 'video_cd_count_down'
const PAUSE_SECONDS = 15
/** Zone of the shop that sells universal tickets. */
const TICKETS = 0
/** Where the second line of text stands, and where both lines stand when no video is left for today. */
const LINES = { second: 678, both: 622 }

/** Universal tickets for watching a video, a few times a day and with a pause after each. Then the shop sells more. */
export class UsVideoGetPanel extends scene('rewards/UsVideoGetPanel', { layer: 'panel_dark', ani: 2 }) {
  /** Seconds until the next video; they pass while the panel is closed, too. */
  #cdTime = 0

  override onAwake() {
    this.attach(ClickStageRemove)
    this.attach(Hearing).to({
      [EventName.UPDATE_US_INFO]: () => this.#draw(),
      // a new day brings new videos
      [EventName.UPDATE_ORIGIN]: () => this.#draw(),
    })
    this.frame.title.label = Words.TIPUTILS_TITLE_MFWNQ
    this.info.text = Words.TIPUTILS_TEXT_GKSPKMFHD
    this.btn_buy.label = Words.TIPUTILS_BTN_LJHQ
    this.p.attach(GoodsPicture).show(CurrencyTypes.US)
    this.btn_u_video.attach(VideoScript).video(() => this.#claim())
    this.btn_buy.attach(BtnScript).do(() => {
      Control.showMallGoodsInfoPanel(Data.prop[Data.shop.usCounter], TICKETS)
    })
  }

  override onEnable() {
    ButtonUtils.common(this.btn_u_video, Words.TIPUTILS_BTN_LQ, getVideoSkin())
    this.#draw()
  }

  #draw() {
    const { left, tickets } = ticketClaims()
    this.txt_get_us.text = `${Words.TIPUTILS_TEXT_WNQ}×${tickets}`
    this.txt_time.text = left
      ? Words.TIPUTILS_TEXT_SURPS_1 + left + Words.TIPUTILS_TEXT_SURPS_3
      : `${Words.TIPUTILS_TEXT_WNQSM_1}\n${Words.TIPUTILS_TEXT_WNQSM_2}`
    this.info.visible = left > 0
    this.txt_time.y = left ? LINES.second : LINES.both
    this.btn_cd.visible = this.#cdTime > 0
    this.btn_cd.label = this.#cdTime + Words.TIPUTILS_TEXT_M
    this.btn_u_video.visible = !this.btn_cd.visible && left > 0
    this.btn_buy.visible = !this.btn_cd.visible && !left
  }

  #claim() {
    const { getTime } = Data.us
    askUntilAnswered([7200], { isOwed: () => Data.us.getTime === getTime })
    umaSendEvent('reward13')
    this.#cdTime ||= PAUSE_SECONDS
    Data.timerUtils.addFunc(COUNTDOWN, seconds => this.#count(seconds))
    this.#draw()
  }

  #count(seconds: number) {
    this.#cdTime = Math.max(this.#cdTime - seconds, 0)
    if (!this.#cdTime) Data.timerUtils.removeFunc(COUNTDOWN)
    this.#draw()
  }
}
