import { Data } from '../../data/Data'
import type { CollectItem } from '../../data/rows'

/** A kind of thing of which the player uses one at a time, and what its collection has to know about it. */
export interface Finery {
  /** All things of this kind, the default first. `owned` and `used` give ids. */
  all(): readonly CollectItem[]
  owned(): readonly number[]
  used(): number
  /** Event that is raised when one of the things is tapped. */
  clicked: string
  /** Request to use another one, which names it by the server's id, `idOf`. */
  request: 6002 | 6202
  idOf(id: number): number
  /** Address of the background pictures, without the number that tells the state. */
  ground: string
}

export const headFrames: Finery = {
  all: () => Data.headFrame,
  owned: () => Data.user.headObject,
  used: () => Data.user.headNumber,
  clicked: 'click_item_head',
  request: 6002,
  idOf: id => Data.headUtils.headId(id),
  ground: 'bag_scene/img_txkk',
}

export const towerSkins: Finery = {
  all: () => Data.tower,
  owned: () => Data.user.towerObject,
  used: () => Data.user.towerNumber,
  clicked: 'click_item_tower',
  request: 6202,
  idOf: id => Data.towerUtils.towerId(id),
  ground: 'bag_scene/img_fytk',
}
