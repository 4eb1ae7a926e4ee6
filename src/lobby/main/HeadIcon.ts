/*
 * Puts the player's name, portrait and frame on the bar and wires its buttons to their panels.
 * `onAwake` sets up the buttons and listeners, while `onEnable` draws what comes from the account
 * data; after that only the two events redraw it, one the player and one the dot on the mails.
 * Opening the mails goes the same way: `openMails` resets the count and fires `UPDATE_ORIGIN`,
 * which leads back to `#markMails`.
 */
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { emailOrigin } from '../../data/proxy/records'
import { setHeadRes, setRes } from '../../data/utils/pictures'
import { TestPlayerScript } from '../../fight/developer/gestures'
import { scene } from '../../framework/BaseScene'
import { config } from '../../framework/config'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { game } from '../../framework/game'
import { clearScript } from '../../framework/utils/nodes'
import { autoFontSize } from '../../framework/utils/shapes'
import { Img_Origin } from '../../script/badges/Img_Origin'
import { ResCounters } from '../../script/bars/ResCounters'
import { UIAdapter } from '../../script/bars/UIAdapter'
import { BtnScript } from '../../script/buttons/BtnScript'
import { Hearing } from '../../script/Hearing'
import { HornSettingScript } from '../news/HornSettingScript'

/** Font size of the player's name; a long name is smaller. */
const NAME_SIZE = 38

/** The lobby's upper bar: the player, what he holds, and the ways to mails, notices and news. */
export class HeadIcon extends scene('main/HeadIcon', {
  layer: 'icon',
  ani: 'top',
  left: true,
  top: true,
  safeArea: true,
}) {
  /** Nodes that keep their distance from the right edge, with their `x` on a screen of the design's width. */
  readonly #right = [
    ...[this.btn_email, this.btn_notice, this.btn_rule, this.btn_news, this.btn_horn],
    ...[this.res_gold, this.res_dust, this.res_medal],
  ].map(node => ({ node, x: node.x }))

  override onAwake() {
    this.attach(ResCounters)
    this.txt_name.attach(TestPlayerScript)
    this.headImg.attach(BtnScript).do(() => Control.showUserInfo())
    this.btn_email.attach(BtnScript).do(openMails)
    this.btn_notice.attach(BtnScript).do(() => {
      Control.wait()
      game.server.send(2410)
    })
    this.btn_rule.attach(BtnScript).do(() => Control.showGameGuideClassify())
    this.btn_news.attach(BtnScript).do(() => Control.showNews())
    this.btn_horn.attach(HornSettingScript)
    this.attach(Hearing).to({
      [EventName.UPDATE_PLAYER_INFO]: () => this.#drawPlayer(),
      [EventName.UPDATE_ORIGIN]: () => this.#markMails(),
    })
  }

  /**
   * Both parts are drawn here without waiting for an event, since otherwise the bar would keep its
   * old content until the next one arrives.
   */
  override onEnable() {
    this.#drawPlayer()
    this.#markMails()
  }

  override adapterUI() {
    this.width = UIAdapter.getw()
    // The shift starts from the stored `x`, not from the node's present one, so repeated calls do
    // not add up. With a design width of 750 and a bar 800 wide, a node designed at 600 goes to
    // 650.
    for (const { node, x } of this.#right) node.x = x + this.width - config.gameW
  }

  #drawPlayer() {
    const { headUtils, user } = Data
    autoFontSize(this.txt_name, user.nickName, NAME_SIZE)
    setHeadRes(this.headImg, user.headUrl)
    setRes(this.headFrame, headUtils.getUrlByNumber(user.headNumber))
  }

  #markMails() {
    // The old dot goes first in either case: a repeated event does not add a second one, and none
    // is left once `emailOrigin()` turns false.
    clearScript(this.btn_email, Img_Origin)
    if (emailOrigin()) this.btn_email.attach(Img_Origin).position(-20, -5)
  }
}

/**
 * The count is zeroed before the event is fired, so that listeners which read it already find 0.
 */
function openMails() {
  Data.email.newEmail = 0
  eventUtils.event(EventName.UPDATE_ORIGIN)
  Control.showEmailPanel()
}
