import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import { starLevelId } from '../../data/proxy/ranks'
import { setRes } from '../../data/utils/pictures'
import { scene } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { game } from '../../framework/game'
import { umaSendEvent } from '../../platform/MiniInterface'
import { BtnScript } from '../../script/buttons/BtnScript'
import { Hearing } from '../../script/Hearing'
import { ClickStageRemove } from '../../script/popups/ClickStageRemove'
import { CloseScript } from '../../script/popups/CloseScript'

const count = (text: string, amount: string | number) => text.replace('{0}', String(amount))

/** How many advertisements a rank spares the player each day, with a page for each tier of ranks. */
export class MadPrompt extends scene('rewards/MadPrompt', { layer: 'panel_dark', readAgain: 'stays' }) {
  /** A rank level of the tier that is shown, at first the player's own. */
  #level = 0
  /** Called when the player has read the panel and closes it, but not if the login screen takes it away. */
  #closed?: () => void

  override onAwake() {
    const { adv } = Data
    this.attach(ClickStageRemove)
    this.attach(Hearing).to({ [EventName.UPDATE_MAD]: () => this.#draw() })
    this.frame.title.label = Words.TIPUTILS_TITLE_MGG
    this.txt_explain.text = Words.TIPUTILS_MAD_EXPLAIN
    this.btn_sure.label = Words.TIPUTILS_BTN_QD
    this.btn_sure.attach(CloseScript).initClose(this)
    this.btn_left.attach(BtnScript).do(() => this.#turnTo(adv.getPreLevelID(this.#level)))
    this.btn_right.attach(BtnScript).do(() => this.#turnTo(adv.getNextLevelID(this.#level)))
  }

  override onEnable() {
    this.#level = starLevelId(Data.adv.getMaxStars())
    umaSendEvent('reward1')
    game.server.send(6701)
  }

  override addParam(closed?: () => void) {
    this.#closed = closed
  }

  override onDisable() {
    const closed = this.#closed
    this.#closed = undefined
    if (Data.temporary.scene) closed?.()
  }

  #turnTo(level: number) {
    this.#level = level
    this.#draw()
  }

  #draw() {
    const { adv } = Data
    const tier = adv.getVideoDataByLevelID(this.#level)
    if (!tier) return
    const { advName, freeAdNum, needRewardNum, useIcon } = tier
    const [icon] = useIcon.split('_')
    setRes(this.icon, icon && `rank_icon/${icon}.png`)
    this.txt_name.text = advName ?? ''
    const free = freeAdNum === 1 ? Words.TIPUTILS_VIDEO_FREE_ONE : count(Words.TIPUTILS_VIDEO_FREE, freeAdNum)
    // a picture lies between the two lines of text
    this.txt_des.text = [
      free + count(Words.TIPUTILS_VIDEO_FREE_LEFT, adv.today_free_video_time),
      ...['', '', '', ''],
      count(Words.TIPUTILS_VIDEO_ALL, needRewardNum) + count(Words.TIPUTILS_VIDEO_SEEN, adv.today_looked_video_time),
    ].join('\n')
  }
}
