/*
 * Shows the progress in watched videos, the state of three daily gifts and the time left, all from
 * the shared limit-time data. Videos and opening send the same request, and events bring the
 * redraws. The first two days also have a button that explains their gift in a bubble, which the
 * next press on the stage closes.
 */
import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import { localToView } from '../../data/proxy/rects'
import type { DisplayNode } from '../../engine'
import { scene } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { game } from '../../framework/game'
import { askUntilAnswered } from '../../net'
import { BtnScript } from '../../script/buttons/BtnScript'
import { VideoScript } from '../../script/buttons/VideoScript'
import { CommonProgress } from '../../script/CommonProgress'
import { Hearing } from '../../script/Hearing'
import { ClickStageRemove } from '../../script/popups/ClickStageRemove'
import { giftOf } from './gifts'

/** Name of the node that a day shows in each of its states. */
const SIGNS = ['notAllow', 'btn_get', 'geted']
/**
 * States double as indexes into the names above: state 1 picks btn_get.
 */
const CLAIMABLE = 1
/** Smallest distance between the bubble and the right edge of the panel. */
const MARGIN = 40

/** Three gifts of heroes, one a day, for new players who watch videos. */
export class LimitTimePanel extends scene('rewards/LimitTimePanel', { layer: 'panel_dark', ani: 2 }) {
  readonly #days = [this.day1, this.day2, this.day3]

  override onAwake() {
    this.attach(ClickStageRemove)
    this.attach(Hearing).to({
      [EventName.UPDATE_LIMIT_TIME_INFO]: () => this.#draw(),
      [EventName.UPDATE_LIMIT_TIME_STAMP]: () => this.#drawTime(),
      [EventName.STAGE_MOUSE_DOWN]: () => this.#closeTips(),
    })
    this.txt_day1.text = Words.TIPUTILS_TEXT_QRLBD1
    this.txt_day2.text = Words.TIPUTILS_TEXT_QRLBD2
    this.txt_day3.text = Words.TIPUTILS_TEXT_QRLBD3
    this.btn_video.attach(VideoScript).video(() => game.server.send(7502))
    // All days share one handler, as the gift is picked from the states and not from the button.
    for (const day of this.#days) day.child('btn_get')?.attach(BtnScript).do(claim)
    this.day1ea.attach(BtnScript).do(() => this.#explain(1, this.day1ea))
    this.day2ea.attach(BtnScript).do(() => this.#explain(2, this.day2ea))
  }

  override onEnable() {
    game.server.send(7502)
    this.#draw()
    // A bubble left from the last time must not greet the player again.
    this.#closeTips()
  }

  #draw() {
    const { allTime, getStates, lookTime } = Data.limitTimeData
    this.#drawTime()
    this.txt_progress.text = `${lookTime}/${allTime}`
    // 2 of 5 videos fill 0.4 of the bar; a total of 0 leaves it empty instead of dividing by zero.
    this.bar.component(CommonProgress)?.setProgress(allTime ? lookTime / allTime : 0)
    for (const [i, day] of this.#days.entries()) {
      // Every sign is set each time, so the one from the former state disappears: state 2 shows
      // geted and hides the other two.
      for (const [state, name] of SIGNS.entries()) show(day, name, getStates[i] === state)
      show(day, 'lit', getStates[i] === CLAIMABLE)
    }
  }

  #drawTime() {
    const { surp_time } = Data.limitTimeData
    this.time.visible = surp_time !== ''
    this.txt_time.text = surp_time
  }

  #explain(day: number, button: DisplayNode) {
    const { tips, txt_content, width } = this
    const gift = giftOf(day)
    txt_content.text = gift ? `【${gift.name}】${gift.des}` : ''
    // The text has to be set first, because its height decides the bubble's. A text 60 high that
    // starts at 20 makes 60 + 2 × 20 = 100.
    tips.height = txt_content.height + 2 * txt_content.y
    // The button may lie in another parent, so its position is converted to the panel's
    // coordinates before the bubble uses it.
    const { x, y } = localToView(button, this)
    // In a panel 700 wide, a bubble of 300 starts at 360 at most, however far right its button is.
    tips.x = Math.min(x, width - tips.width - MARGIN)
    tips.y = y
    tips.visible = true
  }

  #closeTips() {
    this.tips.visible = false
  }
}

function show(day: DisplayNode, name: string, isShown: boolean) {
  // A day may lack one of the signs; it is then skipped.
  const sign = day.child(name)
  if (sign) sign.visible = isShown
}

/** Claims the first gift that can be claimed, whichever was tapped. */
function claim() {
  const { limitTimeData } = Data
  // With the states 2, 1, 0 this finds index 1 and so claims day 2, as the server counts from 1.
  const day = limitTimeData.getStates.indexOf(CLAIMABLE)
  askUntilAnswered([7501, day + 1], { isOwed: () => limitTimeData.getStates[day] === CLAIMABLE })
}
