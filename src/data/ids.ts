/** Ids and amounts come as numbers or as their decimal texts; both mean the same. */
export type Id = number | string

export const int = (value: Id): number => Math.trunc(Number.parseFloat(String(value)))

/** Two ids that are both not set yet are the same, too. */
export const sameId = (a: Id, b: Id): boolean => Number(a) === Number(b)

/** The whole numbers of a "|" list. */
export const ints = (list: Id): number[] => String(list).split('|').filter(Boolean).map(int)

export function addOnce<T>(list: T[], value: T) {
  if (!list.includes(value)) list.push(value)
}
