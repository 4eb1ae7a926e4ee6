import { Data } from '../../../data/Data'
import type { Id } from '../../../data/ids'
import type { EquipmentRow } from '../../../data/rows'
import { listedIds } from '../../../rules/listedIds'

/** These tell what a skill id of a fight record stands for if it is not a skill of the hero itself. */

const equipEffects = listedIds<EquipmentRow>('equipBuff')

export const isEquipEffect = (id: Id): boolean => equipEffects(Data.excal_equip).has(String(id))

/** Equipment shows its effects only where its skill says so. */
export const showsEquipEffect = (id: Id): boolean => isEquipEffect(id) && !!Data.heroUtils.heroSkill[id]?.equipEffect

export const isRuneEffect = (id: Id): boolean => Data.runeData.isRuneByEffect(id)

/** Whether the id is an effect of a bond. */
export const isTeamEffect = (id: Id): boolean => Data.fetters.ids.includes(String(id))
