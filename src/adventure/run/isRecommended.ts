import { Data } from '../../data/Data'
import { type Id, sameId } from '../../data/ids'
import type { ClearRecord } from './ClearRecord'

/** Only composed equipment is recommended, basic pieces never are. */
function isComposed(id: Id) {
  const row = Data.excal_equip[id]
  return !!row && !(row.equipType === 1 && !row.equipBelong)
}

/** Whether a record has this card, blessing, pact or equipment, or any level of this rune. */
export function isRecommended({ blessArr, demonArr, list }: ClearRecord, id: Id): boolean {
  const { runeData } = Data
  const has = (ids: readonly Id[] = []) => ids.some(other => sameId(other, id))
  const rune = runeData._getLowRuneId(id)
  return (
    has(blessArr) ||
    has(demonArr) ||
    list.some(({ talentArr }) => has(talentArr)) ||
    (isComposed(id) && list.some(({ equipArr }) => has(equipArr))) ||
    list.some(({ runeArr = [] }) => runeArr.some(other => sameId(runeData._getLowRuneId(other), rune)))
  )
}
