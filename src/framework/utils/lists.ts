/** Removes, in place, every value that occurred before. */
export function deleRepeat<T>(list: T[]): T[] {
  const kept = new Set(list)
  list.splice(0, list.length, ...kept)
  return list
}

/** A copy in which every element in turn has been moved to a random place. */
export function mullArray<T>(list: readonly T[]): T[] {
  const copy = [...list]
  for (let i = 0; i < copy.length; i++) {
    const [moved] = copy.splice(i, 1)
    copy.splice(Math.floor(Math.random() * list.length), 0, moved)
  }
  return copy
}

/** Shuffles the list itself. */
export function randomArr<T>(list: T[]): T[] {
  for (let i = list.length - 1; i > 0; i--) {
    const other = Math.floor(Math.random() * (i + 1))
    ;[list[i], list[other]] = [list[other], list[i]]
  }
  return list
}

/** One item, with a chance in proportion to its weight. */
export function randomSample<T>(items: readonly T[], weights: readonly number[]): T | undefined {
  let left = Math.random() * weights.reduce((sum, weight) => sum + weight, 0)
  return items[
    weights.findLastIndex(weight => {
      left -= weight
      return left <= 0
    })
  ]
}

/** A copy of the list without the given values; each of them takes out one element, the last that equals it. */
export function deleteArrayFromArray<T>(values: readonly T[], list: readonly T[]): T[] {
  const rest = [...list]
  for (const value of values) {
    const index = rest.lastIndexOf(value)
    if (index >= 0) rest.splice(index, 1)
  }
  return rest
}
