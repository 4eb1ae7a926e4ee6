import type { Keyed } from '../data/keyed'
import { RoomRecord } from '../data/received'
import type { AdvBuff } from './cards'
import type { ShownBuff } from './shownBuffs'

/** What the card rules keep of the current match; the room's own record extends it. */
export class CardRoom extends RoomRecord {
  /** A match is running. */
  isFight = false
  round = 0
  curPower = 0
  allPower = 0

  /** Card buffs as the buff columns show them, and the hero attributes among them. */
  selfBuffArr: ShownBuff[] = []
  enemyBuffArr: ShownBuff[] = []
  selfHeroAddAttr: ShownBuff[] = []
  enemyHeroAddAttr: ShownBuff[] = []
  /** Adventure buffs, and the hero attributes among them. */
  selfAdventureBuffArr: AdvBuff[] = []
  enemyAdventureBuffArr: AdvBuff[] = []
  selfAdventureAttrBuffArr: AdvBuff[] = []
  enemyAdventureAttrBuffArr: AdvBuff[] = []

  /** Experience of the heroes. */
  selfHeroExpArr: Keyed<number> = {}
  enemyHeroExpArr: Keyed<number> = {}

  /** Cards in the own draw pile and discard pile. */
  selfCardHeapArr: number[] = []
  selfDiscardHeapArr: number[] = []

  /** The badge that counts the cards dealt this round against their limit. */
  customBuff: { first?: { pre_value: number; tail_value: number } } = {}
}
