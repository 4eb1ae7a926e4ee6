import { Data } from '../../data/Data'
import type { Keyed } from '../../data/keyed'
import { isPlayer } from '../../data/proxy/decks'
import type { Cell } from '../../data/rows'
import { PERCENT, percentIncrease } from './attributes'
import * as sources from './bonusSources'

/** Sum of the bonuses on an attribute. */
export interface BonusSum {
  value: number // flat
  percent: number // as a fraction
  list: number[] // each percentage of attack speed, since they multiply
}

const FLAT = 1
export const ATTACK_SPEED = 4

/** What a hero's attributes gain, by attribute: from cards, bonds, equipment, trainings, runes, temples and buffs. */
export function getAddAttr(kind: Cell, profession: Cell, hid: Cell, uid: Cell): Keyed<BonusSum> {
  const { buffData, fdUtils, room } = Data
  const isOwn = isPlayer(uid)
  // what the opponent's cards bring stays hidden until the player has ended the turn
  const fromCards = isOwn ? room.selfHeroAddAttr : fdUtils.isOpen ? room.enemyHeroAddAttr : []
  const bonuses = [
    ...sources.getHeroAddAttr(fromCards, uid, hid),
    ...sources.getFettersAddAttr(uid, hid),
    ...sources.getEquipAddAttr(uid, hid),
    ...sources.getTrainAddAttr(uid, hid),
    ...sources.getRuneAddAttr(uid, hid),
    ...sources.getTempleAddAttr(uid, hid),
    ...sources.getBuffAddAttr((isOwn ? buffData.self_obj : buffData.enemy_obj).advBuffArray, uid, hid),
  ]
  const targets = [kind, profession, hid, ...(sources.extraClasses(uid)?.[hid] ?? [])].map(String)

  const sums: Keyed<BonusSum> = {}
  for (const { target, values, percentAdd, isAdd } of bonuses) {
    if (!targets.includes(String(target))) continue
    const [attribute, kind, amount] = values.split('|').map(Number)
    const sum = sums[attribute] ?? { value: 0, percent: 0, list: [] }
    sums[attribute] = sum
    const change = amount * percentAdd * (isAdd ? 1 : -1)
    const increase = percentIncrease(attribute, kind)
    if (increase === FLAT) sum.value += change
    if (increase === PERCENT) sum.percent += change
    if (attribute === ATTACK_SPEED) sum.list.push(change)
  }
  return sums
}
