/*
 * Opens a bubble of text beside its button, and closes it at the next press on the stage, when the
 * fight starts loading, or when the menu is switched on or off.
 */
import { Control } from '../../control/Control'
import { Words } from '../../data/LanguageUtils'
import { timers } from '../../engine'
import { scene } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { game } from '../../framework/game'
import { BtnScript } from '../../script/buttons/BtnScript'
import { Hearing } from '../../script/Hearing'

/** Says which cards the picked heroes bring. */
export class FightPickExplainMenu extends scene('pick/FightPickExplainMenu', {
  layer: 'icon',
  right: true,
  top: true,
  safeArea: true,
}) {
  override onAwake() {
    // Waits for the end of the frame, so that a press heard in the same frame cannot close the
    // bubble that it has just opened.
    this.btn_explain.attach(BtnScript).do(() => timers.atFrameEnd(this, this.#explain))
    this.attach(Hearing).to({
      [EventName.STAGE_MOUSE_DOWN]: () => this.#close(),
      [EventName.START_FIGHT_LOADING]: () => this.#close(),
    })
  }

  override onEnable() {
    this.#close()
  }

  override onDisable() {
    this.#close()
  }

  #close() {
    this.bubble.detach()
  }

  #explain() {
    const { btn_explain, bubble, txt_explain } = this
    txt_explain.text = Words.TIPUTILS_TEXT_BP_CARDGROUP_EXPLAIN
    // The text must be set first, as its height counts here. The space above it is repeated below:
    // a height of 60 at y 20 gives 100.
    bubble.height = txt_explain.height + 2 * txt_explain.y
    bubble.scaleX = bubble.scaleY = game.scale
    Control.appointTips('common', bubble, btn_explain.toStage({ x: 0, y: btn_explain.height / 2 }))
  }
}
