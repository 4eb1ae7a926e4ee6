import { Control } from '../../control/Control'
import { guideChange } from '../../data/proxy/rects'
import { stage, timers } from '../../engine'
import { scene } from '../../framework/BaseScene'
import { AppConfig, config, log, ReleasePlatform } from '../../framework/config'
import { EventName } from '../../framework/EventName'
import { isCovering, sceneLayer } from '../../framework/sceneLayer'
import { clearScript } from '../../framework/utils/nodes'
import { AppInterface } from '../../platform/AppInterface'
import { askHost } from '../../platform/miniHost'
import { Platform, systemType } from '../../platform/shell'
import { Img_Origin } from '../../script/badges/Img_Origin'
import { BtnScript } from '../../script/buttons/BtnScript'
import { MadScript } from '../../script/buttons/MadScript'
import { PhoneHiddenModeScript } from '../../script/buttons/PhoneHiddenModeScript'
import { Hearing } from '../../script/Hearing'
import { isClaimable, Reward } from './ItemIcon'
import { SideMenu, stack } from './sideBar'

const GAP = 15
const HOLD_SECONDS = 5
const LOOK_MS = 100

/** Rewards, the privilege of no ads, and the community. */
export class RightIcon extends scene('main/RightIcon', {
  layer: 'icon',
  ani: 'right',
  right: true,
  top: true,
  safeArea: true,
}) {
  readonly #rewards = new SideMenu(this, this.center_c, this.bg_c, this.list_c)
  /** Where the button to the community is, in fractions of the screen, and whether the host's own lies there. */
  #frame = { left: 0, top: 0, width: 0, height: 0 }
  #isLaid = false

  override onAwake() {
    const { btn_center, center_c } = this
    // the menu covers the button, but not all of its red dot
    center_c.onEnable = () => {
      btn_center.visible = false
    }
    center_c.onDisable = () => {
      btn_center.visible = true
    }
    btn_center
      .attach(PhoneHiddenModeScript)
      .downTimeTrigger(HOLD_SECONDS)
      .do(() => this.#rewards.open())
      .trigger(() => Control.showAppExchangeCode())
    this.btn_mad.attach(MadScript)
    this.btn_tap.attach(BtnScript).do(() => AppInterface.toWeb(AppConfig.tapCommunityWebUrl, '', 'web'))
    this.attach(Hearing).to({ [EventName.UPDATE_ORIGIN]: () => this.#markRewards() })
  }

  override onEnable() {
    const { btn_center, btn_mad, btn_community, btn_tap } = this
    this.#rewards.fill(rewardsOfBuild())
    if (config.platform !== ReleasePlatform.WX) btn_community.detach()
    if (config.platform !== ReleasePlatform.APP || config.os) btn_tap.detach()
    stack(this, [btn_center, btn_mad, btn_community, btn_tap], GAP)
    this.#markRewards()
  }

  /** By now the bar stands in its place. */
  override addParam() {
    if (config.platform !== ReleasePlatform.WX) return
    const { x, y, w, h } = guideChange(this.btn_community)
    const { width, height } = stage
    this.#frame = { left: x / width, top: y / height, width: w / width, height: h / height }
    timers.every(LOOK_MS, this, this.#layCommunity)
    this.#layCommunity()
  }

  override onDisable() {
    timers.clear(this, this.#layCommunity)
    this.#isLaid = false
    if (!askHost('hideGameClub')) log('关闭失败.')
  }

  /** Marks the menu while something in it can be claimed. */
  #markRewards() {
    const { btn_center } = this
    clearScript(btn_center, Img_Origin)
    if (rewardsOfBuild().some(isClaimable)) btn_center.attach(Img_Origin).position(-40, 0)
  }

  /** The host lays a button of its own over ours, and over all else that is there: it goes while something covers ours. */
  #layCommunity() {
    const isFree = !this.center_c.parent && !sceneLayer.layers.some(isCovering)
    if (isFree === this.#isLaid) return
    this.#isLaid = isFree
    const isDone = isFree ? askHost('showGameClub', this.#frame) : askHost('hideGameClub')
    if (!isDone) log('开启失败.')
  }
}

/** What the menu offers in this build. */
function rewardsOfBuild(): Reward[] {
  const isApp = config.platform === ReleasePlatform.APP
  const offers: [Reward, offered: unknown][] = [
    [Reward.LOGIN, true],
    [Reward.GIFT_CODE, AppConfig.giftCodeAbility && !(isApp && systemType() === Platform.IOS)],
    [Reward.DAILY_MEDAL, AppConfig.everydayMedalAbility],
    [Reward.INVITE, !isApp],
    [Reward.WELFARE, isApp && !config.os],
  ]
  return offers.filter(([, offered]) => offered).map(([reward]) => reward)
}
