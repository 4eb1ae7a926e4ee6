import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { type WordKey, Words } from '../../data/LanguageUtils'
import { getVideoSkin } from '../../data/proxy/currencyFaces'
import { ShowTimeUtils } from '../../data/records/ShowTimeUtils'
import { LEGEND_MODEL, RANK_CRAZY_MODEL } from '../../data/roomModes'
import { setRes } from '../../data/utils/pictures'
import { timers } from '../../engine'
import { scene } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { viewGray } from '../../framework/utils/nodes'
import { askUntilAnswered } from '../../net'
import { BtnScript } from '../../script/buttons/BtnScript'
import { ButtonUtils } from '../../script/buttons/ButtonUtils'
import { VideoScript } from '../../script/buttons/VideoScript'
import { Hearing } from '../../script/Hearing'
import { TextGrow } from '../../script/texts/TextGrow'
import type { FightResult } from '../result'
import { isWon, Outcome } from './Outcome'

const TIP_MS = 2000
/** Kind of a video's reward. */
const CUPS = 1
/** Width of the losses: stars and a box, or stars alone. */
const [WITH_BOX, STARS_ALONE] = [600, 340]
const STAR = 'fight_result/ic_star.png'

/** Whether the win streak is long enough to count. */
const isOnStreak = () => Data.user.keepWinNumber >= Data.user.keepMinNumber

const fullNote = (box?: number) => (box ? '' : Words.TIPUTILS_TEXT_YM)

/** The end of a match that counts: stars, cups, gold and boxes, and a video that doubles the cups of a streak. */
export class FightRankResult extends scene('fight/result/FightRankResult', {
  layer: 'panel_dark',
  ani: 2,
  readAgain: 'stays',
}) {
  readonly #outcome = this.attach(Outcome)
  #result: FightResult = { winner: 0 }
  #isDoubled = false
  /** The player's cups with those of this match, before they are doubled. */
  #cups = 0

  constructor() {
    super()
    this.tips.detach()
    this.btn_u_video.attach(VideoScript).video(
      () => askUntilAnswered([4011, CUPS], { isOwed: () => this.#isOwed() }),
      () => this.allowVideoCondition(),
    )
    this.btn_back.attach(BtnScript).do(() => Control.showMain())
    this.keepAni.on('complete', () => this.#outcome.celebrate())
    this.winAni.on('complete', () => this.#showButtons())
    this.attach(Hearing).to({ [EventName.DOUBLED_RESULT_CUP_REWARD]: () => this.#double() })
  }

  override onEnable() {
    Control.hideGuidePanel()
    this.btn_back.label = Words.TIPUTILS_BTN_JX
    ButtonUtils.common(this.btn_u_video, Words.TIPUTILS_BTN_DOUBLECUP, getVideoSkin())
    this.#isDoubled = false
  }

  override onDisable() {
    this.keepAni.stop(0)
    this.#hideTip()
  }

  override addParam(result: FightResult) {
    this.#result = { ...result }
    const isVictory = isWon(result)
    this.#outcome.draw(isVictory)
    this.r_c.visible = this.btn_u_video.visible = isVictory
    this.l_c.visible = !isVictory
    this.mask_s.visible = isVictory
    this.keep.visible = false
    this.protected.visible = !isVictory && result.protected === 1
    this.btn_back.x = isVictory ? this.btn_back.width / 2 : this.btn_c.width / 2
    viewGray(this.btn_u_video, !result.videoNumber || !isVictory || !isOnStreak(), true)
    if (isVictory) this.#showGains()
    else this.#showLosses()
    this.#queueGains()
  }

  /** Whether the video may begin; if not, the player is told why. */
  allowVideoCondition(): boolean {
    const reason = this.#refusal()
    if (reason) this.#tell(Words[reason])
    return !reason
  }

  #showGains() {
    const { win_star, cup, gold, keepWinTime, winBox } = this.#result
    const box = Data.room.model === RANK_CRAZY_MODEL ? 'ic_kybx1' : 'ic_slbx1'
    setRes(this.boxIcon, `winBox_panel/${box}.png`)
    setRes(this.r_c_star, STAR)
    this.txt_box.text = '×1'
    this.txt_full.text = fullNote(winBox)
    this.txt_adv.text = `×${win_star}`
    this.txt_cup.text = `×${cup}`
    this.txt_gold.text = `×${gold}`
    this.txt_cup_time.text = ''
    this.txt_keep.text = keepWinTime ?? 0
    this.#countVideos()
    this.keep.visible = isOnStreak()
    if (isOnStreak()) this.keepAni.play()
    else this.#outcome.celebrate()
  }

  #showLosses() {
    const { lose_star, loseBox } = this.#result
    setRes(this.l_c_star, STAR)
    this.txt_lose_adv.text = `-${lose_star}`
    this.txt_lose_box.text = '×1'
    this.txt_lose_full.text = fullNote(loseBox)
    // whoever gives up before the first fight gets no box, though there is room
    this.lose_box.visible = Boolean(loseBox) || Data.winBox.list.every(({ have }) => have)
    this.l_c.width = this.lose_box.visible ? WITH_BOX : STARS_ALONE
    this.l_c.x = (this.width - this.l_c.width) / 2
    this.txt_videoTime.text = ''
    Data.user.keepWinNumber = 0
    this.#showButtons()
  }

  /** A long win streak is celebrated in a panel of its own. */
  #showButtons() {
    this.mask_s.visible = false
    this.btnAni.play()
    const milestone = ShowTimeUtils.getRankInfo(Data.user.keepWinNumber)
    if (milestone) Control.showTimePanel({ type: 'win', data: milestone })
  }

  #countVideos() {
    const { TIPUTILS_TEXT_SURPS_1: today, TIPUTILS_TEXT_SURPS_3: times } = Words
    this.txt_videoTime.text = today + (this.#result.videoNumber ?? 0) + times
  }

  #refusal(): WordKey | undefined {
    if (!isOnStreak()) return 'TIPUTILS_TEXT_JXLSKY'
    if (this.#isDoubled) return 'TIPUTILS_TEXT_YLQ'
    if (!this.#result.videoNumber) return 'TIPUTILS_TEXT_SYCSBZ'
    return isWon(this.#result) ? undefined : 'TIPUTILS_TEXT_JXLSKY'
  }

  #tell(text: string) {
    const { btn_c, btn_u_video: button, tips } = this
    this.txt_tips.text = text
    btn_c.add(tips)
    tips.x = button.x - tips.width / 2
    tips.y = button.y - button.height / 2 - tips.height
    timers.once(TIP_MS, this, this.#hideTip)
  }

  #hideTip() {
    timers.clear(this, this.#hideTip)
    this.tips.detach()
  }

  /**
   * After a lost line: whether the cups have yet to be doubled. If only the answer was lost, their number tells, and the
   * panel shows them doubled.
   */
  #isOwed(): boolean {
    if (Data.user.maxCup > this.#cups) this.#double()
    return !this.#isDoubled
  }

  /** The cups have been doubled; the server's answer, or a new login, has credited them. */
  #double() {
    const result = this.#result
    const cups = Number(result.cup ?? 0)
    this.#isDoubled = true
    result.videoNumber = Math.max((result.videoNumber ?? 0) - 1, 0)
    viewGray(this.btn_u_video, true, true)
    this.#countVideos()
    this.txt_cup.attach(TextGrow).start(cups, cups * (result.crit ?? 1) * 2, '×')
  }

  /** Keeps gains and losses for the lobby, unless a login brings them before. Legend matches have no stars. */
  #queueGains() {
    const { win_star = 0, lose_star = 0, gold, cup, crit = 1 } = this.#result
    const { delayUtils, room, user } = Data
    const isVictory = isWon(this.#result)
    const stars = room.model === RANK_CRAZY_MODEL ? 'CRAZY_STAR' : 'STAR'
    if (room.model !== LEGEND_MODEL) delayUtils.inEvent(stars, isVictory ? win_star : -lose_star)
    if (!isVictory) return
    if (Number(gold) > 0) delayUtils.inEvent('GOLD', Number(gold))
    const cups = Number(cup ?? 0) * crit
    this.#cups = user.maxCup + cups
    delayUtils.inEvent('CUP', cups)
  }
}
