import type { Cell } from '../../data/rows'
import { hasEffectSkins } from '../heroSkeletons'

/** An animation on the fight board, and how it is placed. */
export interface EffectRow {
  skillID: string // the cause that shows it: a skill, an effect of equipment, of a rune or of a bond, or a tower
  dragonSkin: string // its skeleton
  name: string // its animation; without one nothing is to be seen, and the effect ends at once
  /** On the board beneath ("down") or above ("top") all units; on the unit above ("up") or beneath ("") its body. */
  layer: '' | 'up' | 'top' | 'down'
  scale: number
  offx: number // place on the unit, counted from the foot point; mirrored with its direction
  offy: number
  y?: number // share of the unit's height, which takes the place of `offy`
  loop: boolean // runs until its owner ends it
  indefinite: boolean // looks as the skin of the hero who caused it
  single?: boolean // one projectile for all targets; of a buff, only the first target shows it
  aim?: 'self' // on the acting unit instead of the targets
  follow?: boolean // stays with a unit that walks, even on a layer of the board
  uniqueName?: string // a unit shows one effect of this name at a time
  no_recover?: boolean // plays to its end even when the unit's effects are cleared
  partner?: string // the animation for units on the side of the hero who caused it
  cala?: boolean // a hit turned towards the attacker
  rr?: boolean // a hit turned at random
  /** Height at which a projectile hits its target, as a share of the target's height; a fixed height without it. */
  hity?: number
}

/** Effects that differ in their keys only. Spaces separate the keys; "10102-10106" stands for a range of ids. */
type Run = [dragonSkin: string, name: string, keys: string, look?: Partial<EffectRow>]

function* idsOf(keys: string) {
  for (const key of keys.split(' ')) {
    const [first, last] = key.split('-')
    if (!last) yield key
    else for (let id = Number(first); id <= Number(last); id++) yield String(id)
  }
}

/** The rows of several runs, which share a common look. */
export const effectRows = (common: Partial<EffectRow>, runs: Run[]): EffectRow[] =>
  runs.flatMap(([dragonSkin, name, keys, look]) =>
    [...idsOf(keys)].map(skillID => ({
      skillID,
      dragonSkin,
      name,
      layer: 'up',
      scale: 0.88,
      offx: 0,
      offy: 0,
      loop: false,
      indefinite: hasEffectSkins(dragonSkin),
      ...common,
      ...look,
    })),
  )

export class EffectTable {
  readonly #rows = new Map<string, EffectRow[]>()

  constructor(rows: EffectRow[]) {
    for (const row of rows) this.#rows.set(row.skillID, [...(this.#rows.get(row.skillID) ?? []), row])
  }

  has(key?: Cell): boolean {
    return this.#rows.has(String(key))
  }

  /** The effects of a key in their order, placed for a unit of this height. The caller may change the rows. */
  find(key?: Cell, height = 0): EffectRow[] {
    const rows = this.#rows.get(String(key)) ?? []
    return rows.map(row => ({ ...row, offy: row.y && height ? -row.y * height : row.offy }))
  }
}
