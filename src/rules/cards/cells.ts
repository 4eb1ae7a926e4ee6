import type { Cell, EffectColumns, Half } from './records'

/** Thrown when an effect cannot read a cell. The effect then gives nothing. */
export class BadCell extends Error {}

/** The parts of a joined cell; an empty one has none. */
export const toArray = (cell: Cell | undefined, separator = '|') => {
  const text = String(cell ?? '')
  return text === '' ? [] : text.split(separator)
}

export const amount = (cell: Cell | undefined) => {
  const value = Number(cell ?? 0)
  if (!Number.isFinite(value)) throw new BadCell(`not an amount: ${cell}`)
  return value
}

/** The whole number that a cell begins with: 12.7 gives 12, "5|2" gives 5. */
export const whole = (cell: Cell | undefined) => amount(Number.parseInt(String(cell || 0), 10))

/** Both ends of a range or the two fields of a capped amount. */
export const pair = (cell: Cell, separator = '|') => {
  const [first, second] = toArray(cell, separator)
  if (second === undefined) throw new BadCell(`not a pair: ${cell}`)
  return [amount(first), amount(second)] as const
}

/** The fields of an attribute cell: attribute, kind and amount, which may be joined itself. */
export const attributeParts = (cell: Cell) => {
  const parts = toArray(cell)
  if (parts.length < 3) throw new BadCell(`not an attribute: ${cell}`)
  return parts
}

/** The four cells of one half. */
export const cellsOf = (row: EffectColumns, half: Half) => ({
  type: Number(row[`${half}EffectType`]),
  count: row[`${half}EffectCount`],
  target: row[`${half}EffectTarget`],
  coe: row[`${half}EffectCoe`],
})

/** Ids are the same whether written as a number or as a text. */
export const sameId = (a: Cell | undefined, b: Cell | undefined) => String(a) === String(b)

/** A keyword filter: 0 lets every card pass. */
export const keyMatches = (key: Cell | undefined, keywords: string[]) =>
  String(key) === '0' || keywords.includes(String(key))

/** The quotient of a value and a step; 0 for a step of 0. */
export const share = (value: number, step: number) => (step ? value / step : 0)
