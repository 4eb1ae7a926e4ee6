import { Control } from '../../control/Control'
import { load } from '../../control/opening'
import { Data } from '../../data/Data'
import { Component, timers } from '../../engine'
import { config, log } from '../../framework/config'
import { game } from '../../framework/game'

const TAP_MS = 500

/** Quick taps, or a right click, open a tool of the developers. Release builds know none of them. */
export abstract class HiddenGesture extends Component {
  protected taps = 5
  #count = 0

  protected abstract act(): void

  /** Only testers tap to some purpose. */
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

/** On the player's own name in the lobby: makes a tester of the player. */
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

/** In the lobby, wherever the taps go: opens the fight test. */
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

/** In a fight: the same; the fight test is left for the lobby. */
export class RightGiveUpScript extends HiddenGesture {
  protected act() {
    if (config.fightDebugger) Control.showMain()
    else game.server.send(6000)
  }
}
