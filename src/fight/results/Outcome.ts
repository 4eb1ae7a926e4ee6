import { isPlayer } from '../../data/proxy/decks'
import { setRes } from '../../data/utils/pictures'
import { Component, type DisplayNode, type Picture, type Timeline } from '../../engine'
import type { BaseScene } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { sound } from '../../framework/sound'
import { MiniInterface } from '../../platform/MiniInterface'
import type { FightResult } from '../result'

/** What the layouts of all results have in common. */
interface Result extends BaseScene {
  /** "Victory" or "defeat". */
  result: Picture
  light: DisplayNode
  night: { sky: Picture }
}
interface ResultPanel extends Result {
  water: DisplayNode
  /** The buttons, hidden until `btnAni` opens them. */
  btn_c: DisplayNode
  lightAni: Timeline
  winAni: Timeline
  btnAni: Timeline
}

export const isWon = ({ winner }: FightResult) => isPlayer(winner)

/** Shows "victory" before the moon, or "defeat" before a storm. */
export function announce({ result, light, night }: Result, isVictory: boolean) {
  setRes(result, isVictory ? 'fight_result/ic_sl.png' : 'fight_result/ic_sb.png')
  setRes(night.sky, isVictory ? 'adventure_result/night.jpg' : 'adventure_result/storm.jpg')
  sound.playSound(isVictory ? 'win' : 'lose')
  light.visible = isVictory
}

/** Shows a result panel's victory or defeat. */
export class Outcome extends Component {
  declare owner: ResultPanel

  override onEnable() {
    eventUtils.event(EventName.CLEAR_EQUIP_DRAG_VIEW)
  }

  override onDisable() {
    const { lightAni, winAni, btnAni } = this.owner
    lightAni.stop(0)
    btnAni.stop(0)
    // the animation begins with a larger emblem, which the next defeat must not show
    winAni.stop(winAni.frames)
    MiniInterface.hideResultBanner()
  }

  draw(isVictory: boolean) {
    const { lightAni, water, btn_c } = this.owner
    water.visible = false
    btn_c.scaleX = btn_c.scaleY = 0
    announce(this.owner, isVictory)
    if (isVictory) lightAni.play(0, true)
    else lightAni.stop(0)
  }

  celebrate() {
    this.owner.water.visible = true
    this.owner.winAni.play()
  }
}
