import { setRes } from '../../data/utils/pictures'
import { row } from '../../framework/BaseScene'
import type { ItemRoadReward } from './ItemRoadReward'
import { Kind, type Step } from './steps'

/** The islands of a common step, and the one at the end of the road. */
const ISLANDS = { picture: 'gloryRoad/img_rylz2.png', x: 0, y: 177 }
const PEAK = { picture: 'gloryRoad/img_dfbx.png', x: 24, y: 0 }

/** A step of the glory road: a reward for everybody, and one for holders of the privilege. */
export class ItemGloryRoad extends row('gloryRoad/ItemGloryRoad') {
  declare common_c: ItemRoadReward
  declare vip_c: ItemRoadReward

  override set dataSource(step: Step | undefined) {
    if (!step) return
    const { isPeak, place, row } = step
    const { picture, x, y } = isPeak ? PEAK : ISLANDS
    setRes(this.bg, picture)
    Object.assign(this.bg, { x, y })
    this.c_lv.visible = !isPeak
    this.txt_lv.text = place
    this.txt_cup.text = row.cupCost
    this.common_c.draw(step, Kind.PLAIN)
    this.vip_c.draw(step, Kind.PRIVILEGE)
  }
}
