/*
 * Shows a single reward, while the attached `Backdrop` darkens the screen behind it. The end of
 * that fade starts both animations, which wait at their start until then, and lets a tap beside
 * the panel close it. Closing stops them and fires `DO_GUIDE`.
 */
import type { Id } from '../../data/ids'
import { scene } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { sound } from '../../framework/sound'
import { clearScript } from '../../framework/utils/nodes'
import type { ItemGetProp } from '../gains/ItemGetProp'
import { Backdrop } from './Backdrop'
import { ClickStageRemove } from './ClickStageRemove'

/** One thing that the player was given. It has been credited before the panel opens. */
export class GetProp extends scene('script/GetProp', { layer: 'panel_dark', readAgain: 'stays' }) {
  declare ui: ItemGetProp

  override onAwake() {
    // `Backdrop` clears its fade when it is disabled, so a panel closed before the screen is dark
    // is not presented.
    this.attach(Backdrop, { done: () => this.#present() })
  }

  override addParam(_title: string, id: Id, number: number, toChange?: { id: Id; number: number }) {
    sound.playSound('get')
    this.ui.dataSource = { id, number, toId: toChange?.id ?? 0, toNumber: toChange?.number ?? 0 }
    this.ui.toChange()
  }

  override onEnable() {
    this.getAni.stop(0)
    this.turnAni.stop(0)
  }

  override onDisable() {
    this.getAni.stop()
    this.turnAni.stop()
    // `#present` attaches a new one after each fade.
    clearScript(this, ClickStageRemove)
    eventUtils.event(EventName.DO_GUIDE)
  }

  #present() {
    this.getAni.play()
    this.turnAni.play(0, true)
    this.attach(ClickStageRemove).showTips()
  }
}
