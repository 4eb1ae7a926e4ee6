/*
 * Shows the outcome of a match and leads the player on from it. The result given to addParam
 * starts one of two chains: a victory plays winAni, whose end plays btnAni, while a defeat plays
 * btnAni at once. Tapping the back button then runs leave, which a subclass may override to go
 * elsewhere, using the isVictory kept here.
 */
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import { FREE_MODEL, isFriendMode } from '../../data/roomModes'
import { scene } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { game } from '../../framework/game'
import { BtnScript } from '../../script/buttons/BtnScript'
import { HandAni } from '../../script/HandAni'
import type { FightResult } from '../result'
import { isWon, Outcome } from './Outcome'

/** The end of a match that changes nothing: a free one, or one with a friend. */
export class FightCommonResult extends scene('fight/result/FightCommonResult', {
  layer: 'panel_dark',
  ani: 2,
  readAgain: 'stays',
}) {
  readonly #outcome = this.attach(Outcome)
  protected isVictory = false
  /** A finger that shows a new player how to go on. */
  readonly #hand = Object.assign(new HandAni(), { x: 400, y: 930, mouseEnabled: false })

  constructor() {
    super()
    // The arrow function looks up leave at the tap, so an override in a subclass is the one that
    // runs.
    this.btn_back.attach(BtnScript).do(() => this.leave())
    this.winAni.on('complete', () => this.btnAni.play())
    this.btnAni.on('complete', () => {
      if (Data.room.model === FREE_MODEL) this.add(this.#hand)
    })
  }

  override onEnable() {
    this.btn_back.label = Words.TIPUTILS_BTN_JX
  }

  override onDisable() {
    this.#hand.detach()
  }

  override addParam(result: FightResult) {
    this.isVictory = isWon(result)
    // Drawing comes first because it hides the water that celebrate shows again.
    this.#outcome.draw(this.isVictory)
    if (this.isVictory) this.#outcome.celebrate()
    else this.btnAni.play()
    if (Data.room.model === FREE_MODEL) Control.hideGuidePanel()
  }

  protected leave() {
    const { model } = Data.room
    if (isFriendMode(model)) {
      // the answer leads back into the friend's room
      Control.wait()
      Data.temporary.scene = 'friend'
      game.server.send(2400)
      return
    }
    Control.showMain()
    if (model === FREE_MODEL) eventUtils.event(EventName.DO_GUIDE)
  }
}
