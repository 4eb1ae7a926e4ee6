/*
 * Presents the privilege panel and starts one of two purchases, for a currency or for money. The
 * buttons only send requests; the readers of the answers change the user data and raise
 * UPDATE_VIP_INFO, which redraws the panel. What is visible therefore follows the data and not the
 * tap.
 */
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import { getResName, getResSkin } from '../../data/proxy/currencyFaces'
import { VIPID } from '../../data/records/ShopData'
import { scene } from '../../framework/BaseScene'
import { AppConfig } from '../../framework/config'
import { EventName } from '../../framework/EventName'
import { game } from '../../framework/game'
import { AppModules } from '../../platform/AppModules'
import { umaSendEvent } from '../../platform/MiniInterface'
import { BtnScript } from '../../script/buttons/BtnScript'
import { ButtonUtils } from '../../script/buttons/ButtonUtils'
import { GoodsPicture } from '../../script/gains/GoodsPicture'
import { Hearing } from '../../script/Hearing'
import { ClickStageRemove } from '../../script/popups/ClickStageRemove'

/** How the privilege is sold. */
const Way = { CURRENCY: 1, MONEY: 2 }

/** The season's privilege: what it brings on the glory road, and how to get it. */
export class GloryRoadVipExplain extends scene('gloryRoad/GloryRoadVipExplain', { layer: 'panel_dark', ani: 2 }) {
  readonly #gifts = this.gifts.children.map(place => place.attach(GoodsPicture))

  override onAwake() {
    this.attach(ClickStageRemove)
    this.attach(Hearing).to({ [EventName.UPDATE_VIP_INFO]: () => this.#update() })
    this.btn_vip.label = Words.TIPUTILS_YKTTQ
    this.btn_open.attach(BtnScript).do(() => this.#confirm())
    this.btn_invest.attach(BtnScript).do(() => {
      // The answer to 2349 tells whether the privilege is owned. Its reader starts the payment
      // only if this flag is set and the player lacks the privilege, so the flag must be set
      // before sending.
      Data.temporary.investGloryRoadVip = true
      game.server.send(2349)
    })
  }

  override onEnable() {
    const rewards = Data.gloryRoad.gloryRoadRewardList.map(row => row.extra_pid ?? 0)
    // Each kind of extra reward is shown once, and steps without one drop out as 0: 8, 0, 8, 3
    // gives 8, 3. Places left over are given 0.
    const kinds = [...new Set(rewards)].filter(Boolean)
    for (const [i, gift] of this.#gifts.entries()) gift.show(kinds[i] ?? 0)
    this.crownAni.stop(this.crownAni.frames)
    this.#draw()
  }

  #draw() {
    const { season, user } = Data
    const { seasonVipOpenType: way } = AppConfig
    const isOwned = user.gloryRoadVip > 0
    this.txt_season_time.text = season.getEndTime()
    ButtonUtils.common(this.btn_open, ` ${user.vipCost}`, getResSkin(user.vipType))
    this.btn_invest.label = AppModules.getPriceById(VIPID) || Words.TIPUTILS_BTN_BUY
    this.btn_vip.visible = isOwned
    this.btn_open.visible = !isOwned && way === Way.CURRENCY
    this.btn_invest.visible = !isOwned && way === Way.MONEY
  }

  /** The crown falls into its place when the privilege has been bought. */
  #update() {
    // The button still shows the state of the last drawing, so it must be read before #draw
    // overwrites it. An update for a player who already owned the privilege then plays nothing.
    const wasOwned = this.btn_vip.visible
    this.#draw()
    if (this.btn_vip.visible && !wasOwned) this.crownAni.play()
  }

  #confirm() {
    const { vipCost, vipType } = Data.user
    const price = vipCost + getResName(vipType)
    const question = Words.TIPUTILS_SEASON_OPENVIP_1 + price + Words.TIPUTILS_SEASON_OPENVIP_2
    const buy = () => {
      // The reader of 2350 ends this wait, whatever the code of the answer.
      Control.wait()
      game.server.send(2350)
      umaSendEvent('consume16')
    }
    Control.tips(question, buy, undefined, Words.TIPUTILS_BTN_KT, Words.TIPUTILS_BTN_GB)
  }
}
