import { Data } from '../data/Data'
import { valuesOf } from '../data/keyed'
import type { Cell } from '../data/rows'
import { FWYJ, LHMZ } from '../data/tables/adventure'
import { toArray } from './cards/cells'

const BLESSING = 2
const PROPS = [3, 4]
const ADVENTURE = [6, 7]
const RUNE_STONE = 8
const WORN = [1, 5, ...ADVENTURE, RUNE_STONE]

const typeOf = (id: Cell) => Data.excal_equip[id]?.equipType ?? 0

const inOrder = (ids: Cell[]) => ids.map(Number).sort((a, b) => a - b)

/** Tells kinds of equipment apart, and knows what ingredients make. */
export class EquipUtils {
  /** The items for moving experience and for raising a rune, and the names under which the shop sells them. */
  static readonly LHMZ = LHMZ
  static readonly FWYJ = FWYJ
  static readonly LHMZ_ALIAS = 'prop_changeExp'
  static readonly FWYJ_ALIAS = 'prop_uplvRune'

  /** The item that the ingredients make together; 0 for none. */
  compose(...ingredients: Cell[]): Cell {
    const given = inOrder(ingredients)
    // An item that is not composed has no parts, which would match anything
    const made = valuesOf(Data.excal_equip).find(({ equipBelong }) => {
      const parts = inOrder(toArray(equipBelong))
      return parts.length > 0 && parts.every((part, index) => part === given[index])
    })
    return made?.equipID ?? 0
  }

  isWear(id: Cell): boolean {
    return WORN.includes(typeOf(id))
  }

  /** Whether heroes can wear it in the adventure only. */
  isAdventureEquip(id: Cell): boolean {
    return ADVENTURE.includes(typeOf(id))
  }

  isBlessProp(id: Cell): boolean {
    return typeOf(id) === BLESSING
  }

  /** Whether it is a tool that takes a hero's equipment off or exchanges it. */
  isEquipProp(id: Cell): boolean {
    return PROPS.includes(typeOf(id))
  }

  /** Whether it gives or raises a rune. */
  isFWYJ(id: Cell): boolean {
    return id === EquipUtils.FWYJ_ALIAS || typeOf(id) === RUNE_STONE
  }

  /** Id of the item that the shop sells under this name. */
  getKeyById(alias: Cell): string | undefined {
    if (alias === EquipUtils.LHMZ_ALIAS) return EquipUtils.LHMZ
    return alias === EquipUtils.FWYJ_ALIAS ? EquipUtils.FWYJ : undefined
  }
}
