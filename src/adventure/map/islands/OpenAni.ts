/*
 * Plays a box opening and then hands control on. addParam sets the two pictures and starts the
 * main animation, whose mark starts the looping light and whose end removes the scene and runs the
 * callback.
 */
import { setRes } from '../../../data/utils/pictures'
import { scene } from '../../../framework/BaseScene'
import { sceneLayer } from '../../../framework/sceneLayer'
import { sound } from '../../../framework/sound'
import { Backdrop, NIGHT } from '../../../script/popups/Backdrop'

/** Frame in which the lid flies up, and the light begins to turn. */
const LID_FRAME = 60

/** Shows how a box opens. */
export class OpenAni extends scene('map/OpenAni', { layer: 'panel_dark', readAgain: 'stays' }) {
  #opened?: () => void

  override onAwake() {
    this.attach(Backdrop, NIGHT)
    this.openAni.mark(LID_FRAME, 'open_Label')
    this.openAni.on('mark', () => this.rotaAni.play(0, true))
    this.openAni.on('complete', () => {
      // Removal comes before the callback: a callback that shows this scene again would otherwise
      // have it taken away at once.
      const opened = this.#opened
      sceneLayer.remove(this)
      opened?.()
    })
  }

  override addParam(box: { closeSkin?: string; openSkin?: string } = {}, opened?: () => void) {
    sound.playSound('get')
    this.#opened = opened
    setRes(this.box1, box.closeSkin)
    setRes(this.box2, box.openSkin)
    this.rotaAni.stop(0)
    this.openAni.play()
  }

  override onDisable() {
    this.openAni.stop()
    this.rotaAni.stop()
  }
}
