export type Random = () => number

/** A sequence of random numbers from 0 to 1 that depends on the seed alone. */
export function randomFrom(seed: number): Random {
  let state = seed
  return () => {
    state = (state + 0x6d2b79f5) | 0
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state)
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32
  }
}

/** A random whole number from `low` to `high`, both included. */
export const between = (low: number, high: number, random: Random) => low + Math.floor(random() * (high - low + 1))

/** Random members of a list, each at most once; all of them if the list is shorter than `count`. */
export function draw<T>(list: Iterable<T>, count: number, random: Random): T[] {
  const left = [...list]
  const drawn: T[] = []
  while (drawn.length < count && left.length) drawn.push(...left.splice(between(0, left.length - 1, random), 1))
  return drawn
}

/** The same, but those that are preferred come first. */
export const drawFirst = <T>(list: Iterable<T>, isPreferred: (member: T) => boolean, count: number, random: Random) =>
  draw(list, Infinity, random)
    .sort((one, two) => Number(isPreferred(two)) - Number(isPreferred(one)))
    .slice(0, count)
