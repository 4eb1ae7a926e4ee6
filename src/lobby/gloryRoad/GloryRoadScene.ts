import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import { scene } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { game } from '../../framework/game'
import { UIAdapter } from '../../script/bars/UIAdapter'
import { BtnScript } from '../../script/buttons/BtnScript'
import { CommonProgress } from '../../script/CommonProgress'
import { Hearing } from '../../script/Hearing'
import { claim } from './claim'
import { Kind, type Step, stateOf, steps } from './steps'

const MARGIN = 20
/** Distance from one step to the next, the free space above its rewards, and where its buttons end. */
const PITCH = 365
const FREE = 31
const LOW = 324

/** The season's rewards for cups: a road of islands, whose last step is at the top. */
export class GloryRoadScene extends scene('gloryRoad/GloryRoadScene', { top: true, safeArea: true }) {
  /** The screen has not been open yet: only its first opening scrolls to the goal. */
  #isNew = true

  override onAwake() {
    this.attach(Hearing).to({
      [EventName.UPDATE_SEASON_REWARD_BOX]: () => this.#drawSteps(),
      [EventName.UPDATE_GLORYROAD_FINAL_BOX]: () => this.#draw(),
      [EventName.UPDATE_VIP_INFO]: () => this.#draw(),
    })
    this.btn_getAll.label = Words.TIPUTILS_BTN_LQJL
    this.btn_getAll.attach(BtnScript).do(() => this.#claimAll())
    this.btn_vip.attach(BtnScript).do(() => Control.showGloryRoadVipExplain())
    this.btn_mall.attach(BtnScript).do(() => {
      Control.savePreScene(() => Control.showGloryRoad())
      Control.showGloryMall()
    })
    this.#stretch()
  }

  override onEnable() {
    // a new season may have begun since the login
    game.server.send(2348)
    this.#draw()
    if (this.#isNew) this.#scrollToGoal()
    this.#isNew = false
  }

  /** The sea, and the shade below it, cover screens of all shapes. */
  override adapterUI() {
    const { sea, veil, width } = this
    sea.width = veil.width = UIAdapter.getw()
    sea.height = UIAdapter.geth()
    sea.x = veil.x = (width - sea.width) / 2
    sea.y = UIAdapter.freeh() - UIAdapter.geth()
  }

  /** Gives the road the height that a taller screen has to spare. */
  #stretch() {
    const { bottom, panel, pole, veil } = this
    bottom.y = UIAdapter.freeh() - bottom.height - MARGIN
    panel.height = bottom.y - panel.y
    // it ends behind the roof of the lighthouse
    pole.height = bottom.y - pole.y
    veil.y = bottom.y + bottom.height + MARGIN - veil.height
  }

  #draw() {
    const { gloryRoad, season, user } = Data
    this.txt_season_time.text = season.getEndTime()
    this.sign.visible = !user.gloryRoadVip
    const [cups = 0, needed = 0, level] = gloryRoad.info
    if (level) {
      this.txt_cup_lv.text = `${cups}/${needed}`
      this.txt_lv.text = level
    }
    this.bar.component(CommonProgress)?.setProgress(needed ? cups / needed : 0)
    this.maxBox.visible = level === gloryRoad.gloryRoadRewardList.at(-1)?.id
    this.#drawSteps()
  }

  #drawSteps() {
    this.panel.array = steps().reverse()
    this.btn_getAll.disabled = !claimable().length
  }

  /** Scrolls until the goal and the step before it are in view, at the lower edge; the first step in view is whole. */
  #scrollToGoal() {
    const { panel } = this
    const goal = Data.gloryRoad.doGloryRoad()
    const index = panel.array.findIndex(({ row }: Step) => row === goal)
    panel.scroll.stop()
    const above = Math.ceil(((index + 1) * PITCH + LOW - FREE - panel.height) / PITCH)
    panel.scroll.value = above && above * PITCH + FREE
  }

  #claimAll() {
    const rewards = claimable()
    if (!rewards.length) return
    claim(2343, rewards)
  }
}

/** All rewards that can be claimed now, in the form of the request. */
const claimable = () =>
  steps().flatMap(step =>
    [Kind.PLAIN, Kind.PRIVILEGE]
      .filter(kind => stateOf(step, kind) === 'claimable')
      .map(kind => ({ id: step.row.id, type: kind })),
  )
