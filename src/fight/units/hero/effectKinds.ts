import { Data } from '../../../data/Data'
import type { Id } from '../../../data/ids'
import { type Keyed, valuesOf } from '../../../data/keyed'
import type { EquipmentRow } from '../../../data/rows'

/** What a skill id of a fight record stands for, if it is no skill of the hero itself. */

/** The effects of a table of equipment. Every action of a fight asks for them. */
const known = new WeakMap<Keyed<EquipmentRow>, Set<string>>()

function equipEffects(): Set<string> {
  const table = Data.excal_equip
  const effects = known.get(table) ?? new Set(valuesOf(table).flatMap(({ equipBuff }) => String(equipBuff).split('|')))
  known.set(table, effects)
  return effects
}

export const isEquipEffect = (id: Id): boolean => equipEffects().has(String(id))

/** Equipment shows its effects only where its skill says so. */
export const showsEquipEffect = (id: Id): boolean => isEquipEffect(id) && !!Data.heroUtils.heroSkill[id]?.equipEffect

export const isRuneEffect = (id: Id): boolean => Data.runeData.isRuneByEffect(id)

/** An effect of a bond. */
export const isTeamEffect = (id: Id): boolean => Data.fetters.ids.includes(String(id))
