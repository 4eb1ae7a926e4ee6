import { Data } from '../../data/Data'
import { setPropRes } from '../../data/faces/items'
import type { Amount } from '../../data/prices'
import { getName, getPropSkin } from '../../data/proxy/currencyFaces'
import type { List } from '../../engine'
import { row } from '../../framework/BaseScene'

/** A reward of the run with its name. */
export class ItemBountyReward extends row('bounty/ItemBountyReward') {
  override set dataSource(reward: Amount | undefined) {
    if (!reward) return
    setPropRes(this.p, getPropSkin(reward.id))
    this.txt_num.text = `${getName(reward.id)}×${Math.max(reward.number, 0)}`
  }
}

/** A reward of the run on a plate, with its amount only. */
export class ItemBountyOverReward extends row('bounty/ItemBountyOverReward') {
  override set dataSource(reward: Amount | undefined) {
    if (!reward) return
    setPropRes(this.p, getPropSkin(reward.id))
    this.txt_num.text = reward.number > 0 ? `×${reward.number}` : 0
  }
}

/** Shows what a run with this number of wins brings, in a centred row. */
export function showRewards(list: List, wins: number, type?: number) {
  const rewards = Data.bountyRoom.getRewardList(wins, type)
  list.repeatX = rewards.length
  list.array = rewards
  list.x = ((list.parent?.width ?? 0) - list.width) / 2
}
