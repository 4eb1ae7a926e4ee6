import { Data } from '../../data/Data'
import type { DisplayNode } from '../../engine'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { sound } from '../../framework/sound'
import { FlyLight } from './FlyLight'

/** The player has got the price of something back: coins fly from its picture to their counter, which then tells of it. */
export function refund(icon: DisplayNode, number: number, counter?: DisplayNode | null) {
  sound.playSound('collect')
  const coins = icon.component(FlyLight) ?? icon.attach(FlyLight).starSkin('main_scene/ic_jb.png', 0.5)
  const landed = () => eventUtils.event(EventName.UPDATE_RES, [Data.user.gold])
  const middle = icon.toStage({ x: icon.width / 2, y: icon.height / 2 })
  coins.initPosition(middle).play(landed, number, icon, counter ?? undefined)
}
