/*
 * Shows the rewards of the highest row and the attempts left, and starts a run of the current
 * `roomType`. The numbers live in `Data.bountyRoom`, not in the panel, so each event just leads to
 * another `#draw` from there. While no attempt is left, the panel offers to add one for currency
 * or a video and counts down to the refill. The timer event drives that countdown through `#tick`,
 * which ends it by adding an attempt.
 */
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import { getVideoSkin } from '../../data/proxy/currencyFaces'
import { setRes } from '../../data/utils/pictures'
import { type DisplayNode, type Label, type Picture, timers } from '../../engine'
import { scene } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { game } from '../../framework/game'
import { sceneLayer } from '../../framework/sceneLayer'
import { viewGray } from '../../framework/utils/nodes'
import { numberToJsTime } from '../../framework/utils/times'
import { askUntilAnswered } from '../../net'
import { umaSendEvent } from '../../platform/MiniInterface'
import { BtnScript } from '../../script/buttons/BtnScript'
import { centre } from '../../script/buttons/ButtonUtils'
import { VideoScript } from '../../script/buttons/VideoScript'
import { Hearing } from '../../script/Hearing'
import { ClickStageRemove } from '../../script/popups/ClickStageRemove'
import { CloseScript } from '../../script/popups/CloseScript'
import { GoldAddBountyCountScript } from './buttons'
import { askForAttempt } from './earned'
import { showRewards } from './rewards'

/** Before a bounty run: what can be won, and whether an attempt is left. */
export class BountyStart extends scene('bounty/BountyStart', { layer: 'panel_dark' }) {
  override onAwake() {
    this.btn_close.attach(CloseScript).initClose(this)
    this.attach(ClickStageRemove)
    this.btn_start.attach(BtnScript).do(() => this.#fight())
    this.btn_pay.attach(GoldAddBountyCountScript)
    // `allowVideo` is the condition for the video, the callback what follows it. The count is not
    // raised here: the panel is drawn anew when BOUNTY_VIDEO_TIME arrives.
    this.btn_video.attach(VideoScript).video(() => {
      askForAttempt()
      umaSendEvent('reward11')
    }, allowVideo)
    this.attach(Hearing).to({
      [EventName.BOUNTY_VIDEO_TIME]: () => this.#draw(),
      [EventName.READ_AGAIN]: () => this.#askAgain(),
    })
  }

  override onEnable() {
    const { rewardArr, roomType } = Data.bountyRoom
    this.btn_start.label = Words.TIPUTILS_BTN_KSTZ
    // `length` is one more than the wins of the last row, so this picks the top prize: with a last
    // row of 12 wins, `length` is 13 and the list shows 12.
    showRewards(this.list, rewardArr.length - 1, roomType)
    eventUtils.on(EventName.TIMER_NUMBER_CHANGE_EVENT, this, this.#tick)
    timers.atFrameEnd(this, this.#draw)
  }

  override onDisable() {
    // Counterpart of `pushValue` in `#draw`; the room outlives the panel, so its entry has to be
    // taken out here.
    Data.timerUtils.deleteValue(Data.bountyRoom, 'changeTime')
  }

  #draw() {
    const { bountyRoom, timerUtils } = Data
    const { changeAllTime, changeHaveTime, changeTime, cost, extraAddTime, isRefilled } = bountyRoom
    timerUtils.pushValue(bountyRoom, 'changeTime')
    // With 0 attempts, `changeTime` 0 and `isRefilled` true, the method returns below and leaves
    // the nodes as they are until `#tick` has made it 1. If `isRefilled` is false, `#tick` adds
    // nothing, so the panel is drawn now, without a countdown.
    const isReady = changeHaveTime > 0
    // the next second brings an attempt, and draws the panel
    if (!isReady && !changeTime && isRefilled) return
    viewGray(this.btn_start, !isReady)
    this.txt_times.text = `${changeHaveTime}/${changeAllTime}`
    this.c.visible = !isReady
    this.txt_extra.text = isReady ? '' : Words.TIPUTILS_TEXT_SURPS_1 + extraAddTime + Words.TIPUTILS_TEXT_SURPS_3
    drawOffer(this.btn_pay, 'bounty_scene/ic_jb.png', cost)
    drawOffer(this.btn_video, getVideoSkin(), Words.TIPUTILS_BTN_GKSP)
    this.#drawTime()
  }

  #drawTime() {
    const { changeHaveTime, changeTime } = Data.bountyRoom
    const { TIPUTILS_TEXT_F, TIPUTILS_TEXT_M, TIPUTILS_TEXT_SJCZSM, TIPUTILS_TEXT_XS } = Words
    const isWaiting = changeHaveTime <= 0 && changeTime > 0
    // A function, so that the time is formatted only when there is something to wait for.
    const left = () => numberToJsTime(changeTime, 3, TIPUTILS_TEXT_XS, TIPUTILS_TEXT_F, TIPUTILS_TEXT_M)
    this.txt_cd.text = isWaiting ? TIPUTILS_TEXT_SJCZSM + left() : ''
  }

  /** When the time is over, the client itself adds the attempt, once. */
  #tick() {
    const { bountyRoom } = Data
    // An unreadable refill time must not pass for one that is over, hence the second condition.
    // Until both are met, a tick renews only the countdown text.
    if (bountyRoom.changeTime > 0 || !bountyRoom.isRefilled) return this.#drawTime()
    // The cap keeps a full count full: 0 of 1 becomes 1, and 1 of 1 stays 1.
    bountyRoom.changeHaveTime = Math.min(bountyRoom.changeHaveTime + 1, bountyRoom.changeAllTime)
    // Taken off before drawing, since `changeTime` is still 0 and the next tick would add another
    // attempt.
    eventUtils.off(EventName.TIMER_NUMBER_CHANGE_EVENT, this, this.#tick)
    this.#draw()
  }

  /** An attempt may have been bought, or a run begun, when the line was lost. The answer opens the panel or the run. */
  #askAgain() {
    sceneLayer.remove(this)
    // The same request with which BountyScene reads a run it does not know yet.
    askUntilAnswered([3500])
  }

  #fight() {
    Control.wait()
    game.server.send(3501, Data.bountyRoom.roomType)
  }
}

/** Fills a button that adds an attempt, with the icon and text of its price. */
function drawOffer(button: DisplayNode, skin: string, text: number | string) {
  // The names must stay in the order of the variables on the left. Only icon and name are centred
  // together; `des`, the "+1" text, keeps its place.
  const [icon, name, des] = ['icon', 'btnName', 'des'].map(part => button.child(part))
  setRes(icon as Picture, skin)
  Object.assign(name as Label, { text })
  Object.assign(des as Label, { text: `+1${Words.TIPUTILS_TEXT_C}` })
  centre(button, icon, name)
}

/**
 * With no additions left today, a tip tells the player why and the result is false.
 */
function allowVideo() {
  const isLeft = Data.bountyRoom.extraAddTime > 0
  if (!isLeft) Control.sTips(Words.TIPUTILS_SPCSBZ)
  return isLeft
}
