/*
 * Moves items between a bag, which maps places to item ids, and the lists of items that heroes
 * wear. The actions check everything first, so a negative code means that bag and heroes are
 * unchanged; a positive code comes with the details of what was done. Two items can merge into
 * another, either on request or as a side effect of putting one on. Worn lists are replaced by new
 * arrays, not edited in place.
 */
import { listOf } from '../../amounts'
import { draw, type Random } from '../../random'
import type { Gear } from '../Match'
import { equipment } from './tables'

const PLACES = 30
const SLOTS = 3

/** Kinds of equipment that heroes can wear. */
const WORN = [1, 5, 6, 7, 8]
export const Kind = { blessing: 2, dismantler: 3, resetter: 4, runeStone: 8 } as const

export const kindOf = (id = 0) => equipment.get(id)?.equipType
export const isWorn = (id: number) => WORN.includes(kindOf(id) ?? 0)

const wornBy = ({ worn }: Gear, heroId: number) => worn.get(heroId) ?? []

/**
 * Places run from 0 to 29 and come in ascending order, so the first one here is the lowest free
 * one.
 */
const freePlaces = ({ bag }: Gear) => Array.from({ length: PLACES }, (_, place) => place).filter(it => !bag.has(it))

/** Puts an item into the first free place; false when there is none. */
export function putInBag(gear: Gear, id: number) {
  const [place] = freePlaces(gear)
  // Place 0 is valid, so a full bag has to be told by undefined and not by a falsy value.
  if (place === undefined) return false
  gear.bag.set(place, id)
  return true
}

/** What two items make, if anything. */
function composed(one: number, two: number) {
  // Sorting makes the order of the two items irrelevant. It compares as text, so 9 and 10 become
  // "10,9", which is harmless because the table's pair is sorted the same way.
  const wanted = [one, two].sort().join()
  for (const row of equipment.values()) {
    if (row.equipBelong && listOf(row.equipBelong).map(Number).sort().join() === wanted) return row.equipID
  }
}

/** Puts an item on a hero, or composes it with one that the hero wears. */
export function wear(gear: Gear, heroId: number, id: number): { equipId: number; replaced?: number } | undefined {
  const worn = wornBy(gear, heroId)
  // Composing comes before the check for a free slot, so a hero with three items can still take a
  // fourth that merges with one of them.
  const partner = worn.find(other => composed(other, id))
  if (partner) {
    const equipId = composed(partner, id) as number
    gear.worn.set(heroId, worn.with(worn.indexOf(partner), equipId))
    return { equipId, replaced: partner }
  }
  if (worn.length >= SLOTS) return
  gear.worn.set(heroId, [...worn, id])
  return { equipId: id }
}

const FAILED = (code: number) => ({ code })

/** What a player can do with equipment in the bag and on heroes; each action gives its answer without the mode. */
export const gearActions = {
  wear(gear: Gear, heroId: number, bagPos: number) {
    const id = gear.bag.get(bagPos)
    if (id === undefined || !isWorn(id)) return FAILED(-1)
    // The item leaves the bag only after this succeeds; a hero without room leaves it where it
    // was.
    const result = wear(gear, heroId, id)
    if (!result) return FAILED(-2)
    gear.bag.delete(bagPos)
    const { equipId, replaced } = result
    const common = { heroId, bagPos, equipId }
    return replaced ? { code: 2, ...common, replacedEquipId: replaced } : { code: 1, ...common }
  },

  dismantle(gear: Gear, heroId: number, bagPos: number) {
    if (kindOf(gear.bag.get(bagPos)) !== Kind.dismantler) return FAILED(-2)
    const worn = wornBy(gear, heroId)
    if (!worn.length) return FAILED(-1)
    // The dismantler is used up, so its own place counts as free. With it at 7 and places 4 and 9
    // empty, three worn items go to 7, 4 and 9.
    const places = [bagPos, ...freePlaces(gear)]
    if (places.length < worn.length) return FAILED(-3)
    const equips = worn.map((equipId, index) => ({ equipId, toPos: places[index] }))
    // This has to come before the loop, which puts the first item into the same place.
    gear.bag.delete(bagPos)
    for (const { equipId, toPos } of equips) gear.bag.set(toPos, equipId)
    gear.worn.delete(heroId)
    return { code: 1, heroId, bagPos, equips }
  },

  /** Every item becomes another one of its kind and price. */
  reset(gear: Gear, heroId: number, bagPos: number, random: Random) {
    if (kindOf(gear.bag.get(bagPos)) !== Kind.resetter) return FAILED(-2)
    const worn = wornBy(gear, heroId)
    if (!worn.length) return FAILED(-1)
    gear.bag.delete(bagPos)
    const equips = worn.map(id => {
      const { equipType, price } = equipment.get(id) ?? {}
      const others = [...equipment.values()].filter(
        row => row.equipID !== id && row.equipType === equipType && row.price === price,
      )
      // An item without an alternative of the same kind and price stays as it is.
      return draw(others, 1, random)[0]?.equipID ?? id
    })
    gear.worn.set(heroId, equips)
    return { code: 1, heroId, bagPos, equips }
  },

  compose(gear: Gear, way: number, heroId: number, bagPos: number, target: number) {
    const worn = wornBy(gear, heroId)
    const inBag = way === 1
    const id = gear.bag.get(bagPos)
    // For way 1 the target is a place in the bag, otherwise it is the id of an item that the hero
    // wears.
    const other = inBag ? gear.bag.get(target) : worn.find(it => it === target)
    if (id === undefined || other === undefined || (inBag && target === bagPos)) return FAILED(-1)
    const newEquipId = composed(id, other)
    if (!newEquipId) return FAILED(-2)
    gear.bag.delete(bagPos)
    // The result takes the place of the target, and the place at bagPos becomes free.
    if (inBag) gear.bag.set(target, newEquipId)
    else gear.worn.set(heroId, worn.with(worn.indexOf(other), newEquipId))
    return { code: 1, way, heroId, bagPos, target, newEquipId }
  },

  move({ bag }: Gear, fromPos: number, toPos: number) {
    const id = bag.get(fromPos)
    if (id === undefined) return FAILED(-1)
    // The item's own place counts as taken too, so moving it onto itself gives -2.
    if (bag.has(toPos) || toPos >= PLACES) return FAILED(-2)
    bag.delete(fromPos)
    bag.set(toPos, id)
    return { code: 1, fromPos, toPos }
  },

  takeOff(gear: Gear, heroId: number, equipId: number, bagPos: number) {
    const worn = wornBy(gear, heroId)
    const index = worn.indexOf(equipId)
    if (index < 0) return FAILED(-1)
    if (gear.bag.has(bagPos) || bagPos >= PLACES) return FAILED(-2)
    // Removes a single entry, so a second copy of the same item stays on the hero.
    gear.worn.set(heroId, worn.toSpliced(index, 1))
    gear.bag.set(bagPos, equipId)
    return { code: 1, heroId, equipId, bagPos }
  },
}

/** One entry for each item that is worn. */
export const wornList = (worn: Map<number, number[]>) =>
  [...worn].flatMap(([heroId, items]) => items.map(equipId => ({ heroId, equipId })))
