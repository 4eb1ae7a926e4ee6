import { Data } from '../../data/Data'
import type { CollectItem } from '../../data/rows'

/** What a player wears, one of a kind at a time: how its collection knows and asks for it. */
export interface Finery {
  /** All of them, the default first; the ids of those that the player owns, and of the one in use. */
  all(): readonly CollectItem[]
  owned(): readonly number[]
  used(): number
  /** Raised when one of the collection is tapped. */
  clicked: string
  /** Asks for another one, by the id that the server knows. */
  request: number
  idOf(id: number): number
  /** The grounds of its places; their numbers tell the state. */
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
