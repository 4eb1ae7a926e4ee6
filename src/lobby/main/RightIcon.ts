import { Control } from '../../control/Control'
import { stage } from '../../engine'
import { scene } from '../../framework/BaseScene'
import { AppConfig, config, log, ReleasePlatform } from '../../framework/config'
import { EventName } from '../../framework/EventName'
import { game } from '../../framework/game'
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

/** Rewards, the privilege of no ads, and the community. */
export class RightIcon extends scene('main/RightIcon', {
  layer: 'icon',
  ani: 'right',
  right: true,
  top: true,
  safeArea: true,
}) {
  readonly #rewards = new SideMenu(this, this.center_c, this.bg_c, this.list_c)

  override onAwake() {
    this.btn_center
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
    this.#showGameClub()
  }

  override onDisable() {
    if (!askHost('hideGameClub')) log('关闭失败.')
  }

  /** Marks the menu while something in it can be claimed. */
  #markRewards() {
    const { btn_center } = this
    clearScript(btn_center, Img_Origin)
    if (rewardsOfBuild().some(isClaimable)) btn_center.attach(Img_Origin).position(-40, 0)
  }

  /** The host lays a button of its own over ours. It takes the place and size in fractions of the screen. */
  #showGameClub() {
    const { x, y, width, height } = this.btn_community
    const screenHeight = stage.height / game.scale
    const frame = {
      left: (this.x + x - width / 2) / stage.width,
      top: (this.y + y - height / 2) / screenHeight,
      width: width / stage.width,
      height: height / screenHeight,
    }
    if (!askHost('showGameClub', frame)) log('开启失败.')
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
