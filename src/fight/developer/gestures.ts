import { Control } from '../../control/Control'
import { load } from '../../control/opening'
import { Data } from '../../data/Data'
import { Component, timers } from '../../engine'
import { config, log } from '../../framework/config'
import { game } from '../../framework/game'

const TAP_MS = 500

/** Opens a tool for developers by quick taps or by a right click, except in releases. */
export abstract class HiddenGesture extends Component {
  protected taps = 5
  #count = 0

  protected abstract act(): void

  /** Whether taps count; usually only those of testers do. */
  protected get isAllowed() {
    return Data.user.testPlayer
  }

  override onClick() {
    this.tap()
  }

  override onRightClick() {
    if (!config.online) this.act()
  }

  protected tap() {
    if (config.online || !this.isAllowed) return
    timers.once(TAP_MS, this, this.#forget)
    if (++this.#count >= this.taps) this.act()
  }

  #forget() {
    this.#count = 0
  }
}

/** On the player's name in the lobby: makes the player a tester. */
export class TestPlayerScript extends HiddenGesture {
  protected override taps = 10

  protected override get isAllowed() {
    return true
  }

  override onRightClick() {}

  protected act() {
    Data.user.testPlayer = true
  }
}

/** In the lobby: opens the fight test after taps anywhere on the screen. */
export class FightTestScript extends HiddenGesture {
  override onClick() {}

  override onStageClick() {
    this.tap()
  }

  protected act() {
    Control.wait()
    load(['fightRes'], () => {
      Control.removeWait()
      log('开启战斗调试!')
      config.fightDebugger = true
      Control.showFightTest()
    })
  }
}

/** Where heroes are picked: ends the match at once. */
export class QuickWinScript extends HiddenGesture {
  protected act() {
    game.server.send(6000)
  }
}

/** In a fight: ends the match at once, or leaves the fight test for the lobby. */
export class RightGiveUpScript extends HiddenGesture {
  protected act() {
    if (config.fightDebugger) Control.showMain()
    else game.server.send(6000)
  }
}
