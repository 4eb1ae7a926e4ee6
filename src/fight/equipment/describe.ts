import { Data } from '../../data/Data'
import { type Id, sameId } from '../../data/ids'
import { valuesOf } from '../../data/keyed'
import type { LineupHero } from '../../data/player'

/** An attribute that an item raises, and the text that says by how much. */
export interface Gain {
  attrNumber: string
  des: string
}

/** Splits a text like "{2}攻击力+12；{0}…": each part begins with the id of its attribute, or with 0 for the skill. */
export function gainDes(text: string): { gains: Gain[]; skill: string } {
  const pieces = [...text.split('；')].flatMap(piece => {
    const end = piece.indexOf('}')
    return piece.includes('{') && end >= 0 ? { attrNumber: piece.slice(1, end), des: piece.slice(end + 1) } : []
  })
  const isSkill = ({ attrNumber }: Gain) => Number(attrNumber) === 0
  return { gains: pieces.filter(piece => !isSkill(piece)), skill: pieces.findLast(isSkill)?.des ?? '' }
}

/** A way to compose an item with another one. */
export interface Plan {
  otherId: Id
  equipId: Id
  /** Whether the player has the other item. */
  compose: boolean
}

interface Owned {
  /** Place of the item itself, if it lies in the bag. */
  bagIndex?: number
  bag?: readonly Id[]
  /** Heroes whose worn items count, too. */
  heroes?: readonly LineupHero[]
}

export function getFuse(item: Id, { bagIndex, bag = [], heroes = [] }: Owned): Plan[] {
  const has = (id: Id) =>
    bag.some((other, place) => place !== bagIndex && sameId(other, id)) ||
    heroes.some(({ equipArr = [] }) => equipArr.some(worn => sameId(worn, id)))
  return valuesOf(Data.excal_equip).flatMap(({ equipID, equipBelong }) => {
    const parts = String(equipBelong || '').split('|')
    const own = parts.findIndex(part => part && sameId(part, item))
    if (own < 0) return []
    const otherId = parts[1 - own]
    return { otherId, equipId: equipID, compose: has(otherId) }
  })
}
