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
import { ClickStageRemove } from '../../../script/popups/ClickStageRemove'
import { popUp } from '../../../script/popups/popUp'
import type { RewardRow } from '../clearRewards'
import type { NightSea } from '../NightSea'
import type { RunResult } from '../settlement'

/** Shows how a run has ended, and what it brings. From here the player returns to the lobby. */
export class AdventureResult extends scene('run/AdventureResult', { layer: 'panel_dark', ani: 2, readAgain: 'stays' }) {
  declare readonly night: NightSea
  #rewards: RewardRow[] = []
  #owedSince?: number

  override onAwake() {
    // only the player's tap leads to the lobby; a scene that replaces the panel, as the login screen does, stays
    this.attach(ClickStageRemove)
      .showTips(this.list)
      .doSelf(() => timers.afterFrames(1, this, this.#leave))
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
  }

  override addParam({ isProtected, owedSince, reward, success, worldCross }: RunResult) {
    const { light, list, night, width } = this
    this.#rewards = reward
    this.#owedSince = owedSince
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

  /**
   * Leaves the gains to the lobby, which shows and credits them; boxes it asks for itself. After a newer login, the
   * amounts that the server told include them already.
   */
  #credit() {
    const { delayUtils } = Data
    if (this.#owedSince !== delayUtils.logins) return
    for (const { credited, id, number } of this.#rewards) {
      if (id !== undefined) delayUtils.inEvent(delayUtils.idToName(id, ADVENTURE_MODEL), credited ?? number)
    }
  }

  #leave() {
    Control.showMain()
    game.server.send(6301)
  }
}
