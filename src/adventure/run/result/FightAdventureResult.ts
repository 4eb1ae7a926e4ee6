import { Control } from '../../../control/Control'
import { Data } from '../../../data/Data'
import { Words } from '../../../data/LanguageUtils'
import { getVideoSkin } from '../../../data/proxy/currencyFaces'
import { setRes } from '../../../data/utils/pictures'
import type { FightResult } from '../../../fight/result'
import { isWon, Outcome } from '../../../fight/results/Outcome'
import { scene } from '../../../framework/BaseScene'
import { EventName } from '../../../framework/EventName'
import { sound } from '../../../framework/sound'
import { askUntilAnswered, isUnanswered } from '../../../net'
import { BtnScript } from '../../../script/buttons/BtnScript'
import { ButtonUtils } from '../../../script/buttons/ButtonUtils'
import { VideoScript } from '../../../script/buttons/VideoScript'
import { CommonProgress } from '../../../script/CommonProgress'
import { Hearing } from '../../../script/Hearing'
import { popUp } from '../../../script/popups/popUp'
import { levelProgress } from '../levelProgress'
import { giveUp, REVIVAL } from '../requests'
import { TicketRefresh } from '../TicketRefresh'

/** Asks for another piece of equipment. */
const REFRESH = 20023

/** Position of the emblem: above the gains, or in their place. */
const [HIGH, LOW] = [80, 200]

// The answer to the query opens the board again.

function takeGains() {
  askUntilAnswered([20012], { after: EventName.SIGNED_IN })
  Data.adventureUtils.queryRoom()
}
function fightAgain() {
  askUntilAnswered(REVIVAL, { after: EventName.SIGNED_IN })
  Data.adventureUtils.queryRoom()
}

/** The end of a fight of the run: experience, perhaps a level, and what was won. */
export class FightAdventureResult extends scene('run/FightAdventureResult', {
  layer: 'panel_dark',
  ani: 2,
  readAgain: 'stays',
}) {
  readonly #outcome = this.attach(Outcome)
  #result: FightResult = { winner: 0 }
  /** The player has chosen how to go on. */
  #isLeaving = false

  override onAwake() {
    this.attach(TicketRefresh)
    for (const button of [this.btn_back, this.btn_final]) {
      button.label = Words.TIPUTILS_BTN_JX
      button.attach(BtnScript).do(() => this.#leave(takeGains))
    }
    this.btn_refresh.attach(BtnScript).do(() => {
      // whoever goes on has taken what there was, and only the answer tells the next price
      if (this.#isLeaving || isUnanswered(REFRESH)) return
      askUntilAnswered([REFRESH], { after: EventName.SIGNED_IN })
    })
    this.btn_giveup.label = Words.TIPUTILS_BTN_FQ
    this.btn_giveup.attach(BtnScript).do(() => this.#leave(giveUp))
    this.btn_u_video.attach(VideoScript).video(() => this.#leave(fightAgain))
    this.winAni.on('complete', () => this.btnAni.play())
    this.attach(Hearing).to({
      [EventName.COMMON_PROGRESS_SUCCESS]: () => this.#openLevel(),
      [EventName.REFRESH_ADVENTURE_RESULT_LIST]: list => Array.isArray(list) && this.#drawGains(),
      [EventName.SIGNED_IN]: () => {
        // the login settles a new level whose choice is open
        this.#result.isGrade = 0
        if (this.#isLeaving) Data.adventureUtils.queryRoom()
      },
    })
  }

  override onEnable() {
    this.#isLeaving = false
    ButtonUtils.common(this.btn_u_video, Words.TIPUTILS_BTN_CXTZ, getVideoSkin())
  }

  override onDisable() {
    Data.guide.next('choiceAdventureResultCard')
  }

  override addParam(result: FightResult) {
    this.#result = result
    this.#gainExperience()
    const isVictory = isWon(result)
    const isLast = this.#isLast
    const isPlain = isVictory && !isLast
    this.#outcome.draw(isVictory)
    this.c_result.y = isPlain ? HIGH : LOW
    this.list.visible = this.win_c.visible = isPlain
    this.mvp.visible = isPlain && !!result.mvp
    this.final_c.visible = isVictory && isLast
    this.lose_c.visible = !isVictory
    if (!isPlain) {
      this.btnAni.play()
      return
    }
    this.#drawGains()
    popUp(this.list.cells)
    setRes(this.mvp_head, `hero_head/img_${result.mvp}.png`)
    this.#outcome.celebrate()
  }

  get #isLast() {
    return Data.adventureUtils.eventTypeToName(this.#result.type ?? 0) === 'bossFinal'
  }

  /** The choice that a new level brings comes first, also for a player who doesn't wait until the bar shows it. */
  #leave(wayOut: () => void) {
    if (this.#openLevel()) return
    this.#isLeaving = true
    wayOut()
  }

  #drawGains() {
    const { list, width } = this
    const gains = this.#result.list ?? []
    // the description of a piece that was exchanged goes with it
    Control.clearEt()
    list.repeatX = gains.length
    list.array = gains
    list.x = (width - list.width) / 2
  }

  // Experience

  #gainExperience() {
    const { adventureUtils: run } = Data
    const { isGrade, newExp = run.exp } = this.#result
    const bar = this.bar.component(CommonProgress)
    sound.playSound('rank')
    bar?.setProgress(levelProgress().share)
    this.#drawLevel()
    run.exp = newExp
    if (!isGrade) this.#drawLevel()
    const { isTop, share } = levelProgress()
    if (!isTop) bar?.setProgress(share, true, !!isGrade, () => this.#drawLevel())
    else {
      // the highest level has no further bar that would fill
      bar?.setProgress(share, true, false, () => {
        this.#drawLevel()
        this.#openLevel()
      })
    }
  }

  #drawLevel() {
    const { level, text } = levelProgress()
    this.txt_lv.text = level
    this.txt_exp.text = text
  }

  /** Opens the panel of a new level, once for each; false when there is none. */
  #openLevel(): boolean {
    if (!this.#result.isGrade || this.#isLast) return false
    this.#result.isGrade = 0
    Control.showAdventureUplv()
    return true
  }
}
