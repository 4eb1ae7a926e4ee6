import type { Cell } from './cell'

/** A bond tier as the table holds it; the card effect engine reads these. */
export interface BondRow {
  buffID: number
  buffDescribe: string
  buffDescribe1: string
  skillIcon: string
  /** Bond points needed for this tier. */
  nextLevel: number
  isDivide: number
  needClass: number
  effect1: Cell
  effect2: Cell
  effect3: Cell
  effect4: Cell
  effect5: Cell
}

/** One tier of the bond of a race or profession. */
export interface BondTier {
  id: number
  name: number
  des: string
  info: string
  icon: string
  /** Bond points needed for this tier. */
  level: number
  isDivide: number
  /** Race or profession id. */
  raceDute: number
  /** Attribute id and value joined by "|". */
  addAttr_1: Cell
  addAttr_2: Cell
  skillID_1: Cell
  skillID_2: Cell
  skillID_3: Cell
  /** Place among the tiers of its bond, from 1. */
  index: number
}

export interface RuneRow {
  id: number
  runeName: string
  runeIcon: string
  runeIntroduction: string
  runeLv: number
  /** Id of the level below; "0" or empty at the first level. */
  runeAdv: Cell
  /** The hero that it belongs to. */
  runeBelong: number
  /** Attribute gains and losses. */
  runeVale: Cell
  runeCut: Cell
  /** Effect ids joined by "|". */
  runeEffect: Cell
}

export interface RuneOwnerRow {
  heroID: number
  /** The hero's rune ids joined by "|". */
  heroRuneID: Cell
}
