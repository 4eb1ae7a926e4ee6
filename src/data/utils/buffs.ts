import { Data } from '../Data'
import type { Id } from '../ids'

/** Fields in which two buffs may differ and still count as one. */
const OWN_FIELDS = ['uuid', 'value_limit']

const isMerge = ({ cardID = 0 }: { cardID?: Id }) => Data.cardDataArr[cardID]?.isMerge ?? 0

/** Whether two buffs of a fight count as layers of one. Only with `isMerge` set must they come from the same card. */
export function equals(first?: object | null, second?: object | null): boolean {
  if (!first || !second) return false
  const ignored = isMerge(first) || isMerge(second) ? OWN_FIELDS : [...OWN_FIELDS, 'cardID']
  const other: Record<string, unknown> = { ...second }
  return Object.entries(first).every(([name, value]) => ignored.includes(name) || String(value) === String(other[name]))
}
