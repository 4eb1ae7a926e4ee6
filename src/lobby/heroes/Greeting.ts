import { setRes } from '../../data/utils/pictures'
import { scene } from '../../framework/BaseScene'
import { sound } from '../../framework/sound'
import { ClickStageRemove } from '../../script/popups/ClickStageRemove'

/** Greets a new hero or skin in a beam of light, until the player taps beside it. */
export class Greeting extends scene('heroes/Greeting', { layer: 'panel_dark', readAgain: 'stays' }) {
  protected readonly closer = this.attach(ClickStageRemove)

  override onAwake() {
    this.closer.showTips(this.band)
  }

  override onEnable() {
    sound.playSound('getnewhero')
    this.lightAni.play(0, true)
    this.openAni.play()
  }

  override onDisable() {
    this.lightAni.stop()
    this.openAni.stop()
  }

  protected greet(title: string, painting: string, name: string) {
    setRes(this.title, `title/${title}.png`)
    setRes(this.roleImg, painting)
    this.txt_name.text = name
  }
}
