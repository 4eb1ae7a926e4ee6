import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { timers } from '../../engine'
import { FightTestScript } from '../../fight/developer/gestures'
import { scene } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { game } from '../../framework/game'
import { sceneLayer } from '../../framework/sceneLayer'
import { UIAdapter } from '../../script/bars/UIAdapter'
import { BtnScript } from '../../script/buttons/BtnScript'
import { spread } from '../../script/buttons/spread'
import { Hearing } from '../../script/Hearing'
import { UIUtils } from '../../script/UIUtils'
import { lockCrazy, playAdventure, playRanked } from './playButtons'
import { type Mode, RankBadge } from './RankBadge'
import { RoadBox } from './RoadBox'
import { TaskLine } from './TaskLine'

/** The step of the tutorial that explains the ways into a match. */
const MODES_STEP = 'talk-n151'

const CLAIMED = 1

/** Opens a scene whose back button leads here. */
function leadBack(open: () => void) {
  Control.savePreScene(() => Control.showMain())
  open()
}

/** The lobby's hub. */
export class MainScene extends scene('main/MainScene', { top: true, safeArea: true }) {
  /** The player's rank in one of the modes. */
  readonly #badge = new RankBadge(this.rank, this.btn_model, this.shadow)
  /** The player's progress on the glory road. */
  readonly #road = new RoadBox(this)
  /** The challenge of the day. */
  readonly #task = new TaskLine(this)

  override onAwake() {
    this.attach(FightTestScript)
    this.btn_fight.attach(BtnScript).do(playRanked)
    this.btn_adventure.attach(BtnScript).do(playAdventure)
    lockCrazy(this.btn_crazy)
    spread(this.rank.lv_icon)
    this.rank.lv_icon.attach(BtnScript).do(() => leadBack(Control.showSeasonScene))
    this.btn_box.attach(BtnScript).do(() => leadBack(Control.showGloryRoad))
    this.btn_task.attach(BtnScript).do(() => Control.showTaskInfoPanel())

    this.attach(Hearing).to({
      [EventName.UPADTE_TASK]: () => this.#task.draw(),
      [EventName.GET_TASK_REWARD]: code => code === CLAIMED && this.#task.draw(),
      [EventName.UPDATE_ORIGIN]: () => {
        this.#task.draw()
        this.#road.draw()
      },
      [EventName.UPDATE_PLAYER_INFO]: () => this.#badge.draw(),
      [EventName.DO_GUIDE]: () => Data.guide.data || this.#endGuide(),
      [EventName.UPDATE_SEASON]: () => this.#badge.draw(),
      [EventName.UPDATE_RANK]: () => this.#badge.draw(),
      [EventName.UPDATE_RANK_STAR_RES]: (stars, mode) => this.#badge.change(stars, mode as Mode),
      [EventName.UPDATE_CUP_RES]: cups => this.#road.gain(cups),
      [EventName.UPDATE_GLORYROAD_FINAL_BOX]: () => this.#road.draw(),
      [EventName.UPDATE_WINBOX]: () => this.#drawBoxes(),
    })
  }

  override onEnable() {
    Data.guide.toStep(false, 'main')
    this.#badge.draw()
    this.#task.draw()
    this.#road.draw()
    this.#drawBoxes()
    // the line may have been lost while the lobby was loading, and the next login may be refused
    if (Data.login.loginIng) game.server.send(6601)
    timers.atFrameEnd(this, this.#arrived)
  }

  /** By now the scene stands in its place, so that the tutorial can point at its buttons. */
  override addParam() {
    const isShown = Data.guide.scene === MODES_STEP
    // nothing else is to be tapped between the arrow and the ways into a match
    this.btn_model.visible = !isShown
    if (!isShown) return
    sceneLayer.add('RoutePanel', [this.model_c])
    UIUtils.showRouteMark(0.7)
  }

  override onDisable() {
    timers.clearAll(this)
  }

  /** A mode was chosen. If the line is lost then, the player chooses again, and finds the whole lobby. */
  #endGuide() {
    this.btn_model.visible = true
    sceneLayer.remove('RoutePanel')
  }

  /** Spreads the blocks between the glory road and the tabs. */
  override adapterUI() {
    const { btn_box, rank_c, model_c, boxList } = this
    const blocks = [rank_c, model_c, boxList]
    const bottom = UIAdapter.freeh() - UIAdapter.mainBottomSize
    let y = btn_box.y + btn_box.height
    const gap = (bottom - y - blocks.reduce((sum, { height }) => sum + height, 0)) / 4
    for (const block of blocks) {
      block.y = y + gap
      y = block.y + block.height
    }
  }

  /** By now the lobby has told of the stars that were won or lost in a match. */
  #arrived() {
    this.#badge.choose()
    this.#badge.congratulate()
  }

  #drawBoxes() {
    this.boxList.array = Data.winBox.list
  }
}
