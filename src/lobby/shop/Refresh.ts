/*
 * Asks the server for other goods in one zone of the shop after a rewarded video, and shows how
 * many refreshes are left. The block around this row hands in its zone through of(). The functions
 * of that zone read the shop's data at each call, so a REFRESH_SHOP event is enough to bring the
 * count up to date. Without a zone the count is 0 and a video sends nothing.
 */
import { Words } from '../../data/LanguageUtils'
import { getVideoSkin } from '../../data/proxy/currencyFaces'
import type { ShopOffer } from '../../data/records/ShopData'
import { setRes } from '../../data/utils/pictures'
import { row } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { viewGray } from '../../framework/utils/nodes'
import { askUntilAnswered } from '../../net'
import { umaSendEvent } from '../../platform/MiniInterface'
import { BtnCrossScript } from '../../script/buttons/BtnScript'
import { VideoScript } from '../../script/buttons/VideoScript'
import { Hearing } from '../../script/Hearing'
import { ClickStageRemove } from '../../script/popups/ClickStageRemove'

const BY_VIDEO = 1

interface Zone {
  /** Refreshes left today. */
  left(): number
  goods(): readonly ShopOffer[]
  /** The request for new goods, and its name for the analytics. */
  message: 2074 | 2087
  report: string
}

/** Puts other goods into a zone of the shop for a rewarded video, some times a day. */
export class Refresh extends row('shop/Refresh') {
  #zone?: Zone

  override onAwake() {
    this.btn_u_video.attach(VideoScript).video(() => this.#refresh())
    this.btn_explain.attach(BtnCrossScript).do(() => this.add(this.tips))
    this.tips.attach(ClickStageRemove).mousedownAsClick(this.btn_explain)
    this.attach(Hearing).to({ [EventName.REFRESH_SHOP]: () => this.#count() })
  }

  override onEnable() {
    this.txt_explain.text = Words.TIPUTILS_TEXT_MR0DSX
    this.txt.text = Words.TIPUTILS_BTN_LJSX
    setRes(this.icon, getVideoSkin())
    // The tips stay out of the row until btn_explain adds them again.
    this.tips.detach()
    this.#count()
  }

  of(zone: Zone) {
    this.#zone = zone
  }

  #count() {
    const left = this.#zone?.left() ?? 0
    this.txt_surp.text = Words.TIPUTILS_TEXT_SURPS_1 + left + Words.TIPUTILS_TEXT_SURPS_3
    viewGray(this.btn_u_video, left === 0)
  }

  #refresh() {
    if (!this.#zone) return
    const { goods, message, report } = this.#zone
    const offered = () =>
      goods()
        .map(({ id }) => id)
        .join()
    // The ids joined by commas, such as 105101,106003, stand for the old goods. If the offers read
    // 106003 after a new login, the refresh has taken place and is not asked for again; if they
    // still read the same, the request is owed.
    const before = offered()
    askUntilAnswered([message, BY_VIDEO], { isOwed: () => offered() === before })
    umaSendEvent(report)
  }
}
