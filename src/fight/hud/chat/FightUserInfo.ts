/*
 * Shows the opponent's name, rank and head, with one button to block his emotes or allow them
 * again. A press only sends a request: the buttons swap when the server's answer has updated the
 * opponent's data and an event calls for a redraw. The guide panel is hidden while this is
 * enabled.
 */
import { Control } from '../../../control/Control'
import { Data } from '../../../data/Data'
import { Words } from '../../../data/LanguageUtils'
import { starTransformRank } from '../../../data/proxy/ranks'
import { setHeadRes, setRes } from '../../../data/utils/pictures'
import { row } from '../../../framework/BaseScene'
import { EventName } from '../../../framework/EventName'
import { eventUtils } from '../../../framework/events'
import { game } from '../../../framework/game'
import { autoFontSize } from '../../../framework/utils/shapes'
import { BtnScript } from '../../../script/buttons/BtnScript'
import { Hearing } from '../../../script/Hearing'
import { ClickStageRemove } from '../../../script/popups/ClickStageRemove'

const BLOCK = 7002
const UNBLOCK = 7003

const NAME_SIZE = 44

/** Name and rank of the opponent, whose emotes can be blocked here. */
export class FightUserInfo extends row('fight/FightUserInfo') {
  override onAwake() {
    this.attach(ClickStageRemove)
    this.btn_allow.attach(BtnScript).do(() => game.server.send(UNBLOCK, Data.enemy.uid))
    this.btn_refuse.attach(BtnScript).do(() => game.server.send(BLOCK, Data.enemy.uid))
    this.attach(Hearing).to({
      [EventName.CHATAUTH]: () => this.#draw(),
      [EventName.UPDATE_USER_DATA]: () => this.#draw(),
    })
  }

  override onEnable() {
    Control.hideGuidePanel()
    this.btn_allow.label = Words.TIPUTILS_BTN_QXPB
    this.btn_refuse.label = Words.TIPUTILS_BTN_PBBQ
    this.#draw()
  }

  override onDisable() {
    eventUtils.event(EventName.DO_GUIDE)
  }

  #draw() {
    const { enemy, headUtils } = Data
    const rank = starTransformRank(enemy.star_number)
    autoFontSize(this.txt_name, enemy.nickName, NAME_SIZE)
    this.txt_rank.text = rank.name ?? ''
    setHeadRes(this.headImg, enemy.headUrl)
    setRes(this.headFrame, headUtils.getUrlByNumber(enemy.headNumber))
    // Only the part of the name before the first underscore picks the picture: "gold_3" would give
    // "rank_icon/gold.png".
    setRes(this.icon_rank, `rank_icon/${rank.url?.split('_')[0]}.png`)
    // The two tests are opposites, so exactly one button shows; a value other than 1 counts as not
    // blocked.
    this.btn_allow.visible = enemy.chatRefused === 1
    this.btn_refuse.visible = enemy.chatRefused !== 1
  }
}
