import { Control } from '../../control/Control'
import { resManager } from '../../control/resManager'
import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import { FREE_MODEL, RANK_MODEL } from '../../data/roomModes'
import { loader } from '../../engine'
import { scene } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { game } from '../../framework/game'
import { BtnScript } from '../../script/buttons/BtnScript'
import { Hearing } from '../../script/Hearing'
import { loadMatchAhead } from '../loading/loadMatch'
import { MatchCbScript } from './MatchCbScript'

/** Seconds after which the client gives up looking for an opponent. */
const MAXTIME = 300
/** Degrees by which the magnifier moves on in each frame. */
const STEP = 2

/** The queue: how long the player has been waiting, and the way out. */
export class MatchPanel extends scene('queue/MatchPanel') {
  /** Seconds left. */
  readonly #limit = { time: 0 }
  #angle = 0

  override onAwake() {
    this.btn_cancel.label = Words.TIPUTILS_BTN_QX
    this.btn_cancel.attach(BtnScript).do(() => this.#cancelHandler())
    this.txt_cb.text = Words.TIPUTILS_TITLE_DFDJ
    this.btn_cb.attach(MatchCbScript)
    this.txt_unit.text = Words.TIPUTILS_TEXT_M
    this.attach(Hearing).to({
      [EventName.TIMER_NUMBER_CHANGE_EVENT]: () => this.#drawTime(),
      [EventName.TIMER_NUMBER_TO_ZERO_EVENT]: () => this.#giveUp(),
    })
  }

  override onEnable() {
    const { room, temporary, timerUtils } = Data
    // a lineup that was asked for at the same time would hide the queue
    temporary.isShowHero = false
    this.#angle = 0
    this.#limit.time = MAXTIME
    timerUtils.pushValue(this.#limit, 'time')
    this.#drawTime()
    this.dotAni.play(0, true)
    this.btn_cancel.visible = room.model !== FREE_MODEL
    loadMatchAhead()
    // asked for last, these come first
    if (room.model === RANK_MODEL) loader.load([...resManager.pickRes, ...resManager.pickNightRes], { ahead: true })
  }

  override onDisable() {
    Data.timerUtils.deleteValue(this.#limit, 'time')
    this.dotAni.stop()
  }

  /** The magnifier circles over the map. */
  override onUpdate() {
    const { map, search } = this
    this.#angle -= STEP
    const radians = (this.#angle * Math.PI) / 180
    search.x = map.x + (search.width / 2) * Math.cos(radians)
    search.y = map.y + (search.width / 2) * Math.sin(radians)
  }

  #drawTime() {
    this.txt_time.text = MAXTIME - this.#limit.time
  }

  /** All countdowns share one event, so this one may still be running. */
  #giveUp() {
    if (this.#limit.time) return
    Control.showMain()
    game.server.send(3002)
    // a match that was found while the phone was put away goes on
    game.server.send(2400)
  }

  #cancelHandler() {
    if (Data.user.isGuide) Control.sTips(Words.TIPUTILS_JJJRZDQSH)
    else {
      Control.wait()
      game.server.send(3002)
    }
  }
}
