/*
 * Shows a single reward on a screen that the panel darkens itself. The parameters fill the item
 * view, and enabling resets both animations and fades in a black backdrop. Only the end of that
 * fade starts the animations and attaches `ClickStageRemove`. Disabling stops all of this and
 * fires `DO_GUIDE`.
 */
import type { Id } from '../../data/ids'
import { Sprite, tweens } from '../../engine'
import { scene } from '../../framework/BaseScene'
import { config } from '../../framework/config'
import { coreUtils } from '../../framework/coreUtils'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { sound } from '../../framework/sound'
import { ClickStageRemove } from '../ClickStageRemove'
import type { ItemGetProp } from '../ItemGetProp'

const DIM = 0.7
const DIM_MS = 50

/** One thing that the player was given. Who opens it has credited it already. */
export class GetProp extends scene('panel/GetProp', { layer: 'panel_dark' }) {
  declare ui: ItemGetProp

  private readonly bottom = this.makeBackdrop()

  override addParam(_title: string, id: Id, number: number, toChange?: { id: Id; number: number }) {
    sound.playSound('get')
    // Without a conversion, both `toId` and `toNumber` are 0.
    this.ui.dataSource = { id, number, toId: toChange?.id ?? 0, toNumber: toChange?.number ?? 0 }
    this.ui.toChange()
  }

  override onEnable() {
    this.getAni.stop(0)
    this.turnAni.stop(0)
    this.bottom.alpha = 0
    this.addAt(this.bottom, 0)
    tweens.to(this.bottom, { alpha: DIM }, DIM_MS, { done: () => this.present() })
  }

  override onDisable() {
    this.getAni.stop()
    this.turnAni.stop()
    // A panel closed during the fade must not reach `present()`, which would start the animations
    // again.
    tweens.clear(this.bottom)
    coreUtils.clearScript(this, ClickStageRemove)
    eventUtils.event(EventName.DO_GUIDE)
  }

  private present() {
    this.getAni.play()
    this.turnAni.play(0, true)
    this.attach(ClickStageRemove).showTips()
  }

  private makeBackdrop() {
    const [width, height] = [config.gameW * 2, config.gameH * 2]
    // Centred on the panel and reaching past its edges: with a panel 800 wide and a game width of
    // 1000, x is (800 - 2000) / 2 = -600.
    const place = { width, height, x: (this.width - width) / 2, y: (this.height - height) / 2, mouseEnabled: false }
    const backdrop = Object.assign(new Sprite(), place)
    backdrop.draw.rect(0, 0, width, height, { color: '#000000' })
    return backdrop
  }
}
