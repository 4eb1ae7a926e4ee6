/** Ids and amounts come as numbers or as their decimal texts; both mean the same. */
export type Id = number | string

export const int = (value: Id): number => Math.trunc(Number.parseFloat(String(value)))

/** Ids that are not set yet (0 or empty) count as the same. */
export const sameId = (a: Id, b: Id): boolean => Number(a) === Number(b)

/** The whole numbers of a "|" list. */
export const ints = (list: Id): number[] => String(list).split('|').filter(Boolean).map(int)

export function addOnce<T>(list: T[], value: T) {
  if (!list.includes(value)) list.push(value)
}
