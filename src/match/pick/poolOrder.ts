import { Data } from '../../data/Data'
import { getLocal, saveLocal } from '../../framework/utils/storage'

const KEY = 'SORT_SIGN'

/** How the pool is sorted; the device keeps it for all accounts. */
const SORTS = [
  { sign: '0', skin: 'banpick/bt_azz.png' }, // by race
  { sign: '1', skin: 'banpick/bt_azy.png' }, // by profession
]
const BY_RACE = SORTS[0]

export const poolSort = () => SORTS.find(({ sign }) => sign === getLocal(KEY)) ?? BY_RACE

export function switchSort() {
  const other = SORTS.find(sort => sort !== poolSort())
  saveLocal(KEY, other?.sign ?? BY_RACE.sign)
}

/** The player's heroes first, each part by race and profession or by profession alone. Unknown heroes are left out. */
export function orderPool(list: readonly { id: number }[]): number[] {
  const isByRace = poolSort() === BY_RACE
  const heroes = list.flatMap(({ id }) => Data.heroUtils.heroAll[id] ?? [])
  return heroes
    .toSorted(
      (a, b) =>
        Number(b.have ?? false) - Number(a.have ?? false) ||
        (isByRace ? a.kind - b.kind : 0) ||
        a.profession - b.profession,
    )
    .map(({ id }) => id)
}
