import { Control } from '../../../control/Control'
import { Data } from '../../../data/Data'
import { Words } from '../../../data/LanguageUtils'
import { ADVENTURE_MODEL } from '../../../data/roomModes'
import { setRes } from '../../../data/utils/pictures'
import { timers } from '../../../engine'
import { scene } from '../../../framework/BaseScene'
import { EventName } from '../../../framework/EventName'
import { eventUtils } from '../../../framework/events'
import { game } from '../../../framework/game'
import { Hearing } from '../../../script/Hearing'
import { ClickStageRemove } from '../../../script/popups/ClickStageRemove'
import { popUp } from '../../../script/popups/popUp'
import type { RewardRow } from '../clearRewards'
import type { NightSea } from '../NightSea'
import type { RunResult } from '../settlement'

/** How a run has ended, and what it brings. Behind it lies the lobby. */
export class AdventureResult extends scene('run/AdventureResult', { layer: 'panel_dark', ani: 2 }) {
  declare readonly night: NightSea
  #rewards: RewardRow[] = []

  override onAwake() {
    this.attach(ClickStageRemove).showTips(this.list)
    // whoever signs in anew is told of all that he has, these included
    this.attach(Hearing).to({
      [EventName.UPDATE_PLAYER_INFO]: () => {
        this.#rewards = []
      },
    })
  }

  override onEnable() {
    eventUtils.event(EventName.ADVENTURE_RESET_EVENT_VIEW)
    Data.adventureUtils.eventArr = []
    eventUtils.event(EventName.UPDATE_ADVENTURE_INFO)
  }

  override onDisable() {
    this.lightAni.stop(0)
    Data.adventureUtils.init()
    this.#credit()
    timers.afterFrames(1, this, this.#leave)
  }

  override addParam({ isProtected, reward, success, worldCross }: RunResult) {
    const { light, list, night, width } = this
    this.#rewards = reward
    night.show(success ? 'night' : 'storm')
    light.visible = success
    if (success) this.lightAni.play(0, true)
    setRes(this.tower, `adventure_result/img_dt${success ? 1 : 2}.png`)
    setRes(this.result, `adventure_scene/img_mx${success ? 'cg' : 'sb'}.png`)
    this.protected.visible = !success && !!isProtected
    this.txt_first.text = worldCross ? Words.TIPUTILS_TEXT_XZRSJST : ''
    list.repeatX = reward.length
    list.array = reward
    list.x = (width - list.width) / 2
    popUp(list.cells)
  }

  /** The lobby shows the gains; boxes it asks for itself. */
  #credit() {
    const { delayUtils } = Data
    for (const { id, number } of this.#rewards) {
      if (id !== undefined) delayUtils.inEvent(delayUtils.idToName(id, ADVENTURE_MODEL), number)
    }
    this.#rewards = []
  }

  #leave() {
    Control.showMain()
    game.server.send(6301)
  }
}
