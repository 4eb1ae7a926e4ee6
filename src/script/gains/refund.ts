import { Data } from '../../data/Data'
import type { DisplayNode } from '../../engine'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { sound } from '../../framework/sound'
import { FlyLight } from './FlyLight'

/** Shows that the player got a price back: coins fly from `icon` to their counter, which then shows the new amount. */
export function refund(icon: DisplayNode, number: number, counter?: DisplayNode | null) {
  sound.playSound('collect')
  const coins = icon.component(FlyLight) ?? icon.attach(FlyLight).starSkin('main_scene/ic_jb.png', 0.5)
  const landed = () => eventUtils.event(EventName.UPDATE_RES, [Data.user.gold])
  const middle = icon.toStage({ x: icon.width / 2, y: icon.height / 2 })
  coins.initPosition(middle).play(landed, number, icon, counter ?? undefined)
}
