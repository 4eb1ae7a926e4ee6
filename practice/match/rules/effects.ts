import { listOf } from '../../amounts'
import type { Side } from '../Match'
import { activeBonds } from './bonds'
import { classesOf } from './bonuses'
import { equipment, runeTable } from './tables'

/** The effects in cells of the tables, by the ids of their skills. */
const idsIn = (cells: readonly (string | number | undefined)[]) =>
  cells.flatMap(cell => listOf(String(cell ?? '')).map(Number)).filter(Boolean)

export const effectsOfGear = (items: readonly number[], runes: readonly string[]) =>
  idsIn([...items.map(id => equipment.get(id)?.equipBuff), ...runes.map(id => runeTable.get(id)?.runeEffect)])

/** What the equipment of a hero, its rune and its bonds do in a fight besides strengthening it. */
export function effectsOf(side: Side, heroId: number): number[] {
  const classes = classesOf(side, heroId)
  const bonds = activeBonds(side).filter(({ needClass }) => classes.includes(String(needClass)))
  const rune = side.runes.get(heroId)
  return [
    ...effectsOfGear(side.gear.worn.get(heroId) ?? [], rune ? [rune] : []),
    ...idsIn(bonds.flatMap(({ effect3, effect4, effect5 }) => [effect3, effect4, effect5])),
  ]
}
