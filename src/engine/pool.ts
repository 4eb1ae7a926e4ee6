const pools = new Map<string, object[]>()
const waiting = new Set<object>()

/** Objects that wait for their next use, by sign. */
export const pool = {
  /** The object that has waited longest, or a new one. */
  take<T extends object>(sign: string, create: () => T): T {
    const object = pools.get(sign)?.shift() as T | undefined
    if (!object) return create()
    waiting.delete(object)
    return object
  },

  /** Gives false if a pool holds the object already, under any sign. */
  give(sign: string, object: object): boolean {
    if (waiting.has(object)) return false
    waiting.add(object)
    const list = pools.get(sign)
    if (list) list.push(object)
    else pools.set(sign, [object])
    return true
  },

  /** Hands out and forgets all objects of a sign, before their resources are dropped. */
  drain<T extends object>(sign: string): T[] {
    const objects = (pools.get(sign) ?? []) as T[]
    pools.delete(sign)
    for (const object of objects) waiting.delete(object)
    return objects
  },
}

export function resetPools() {
  pools.clear()
  waiting.clear()
}
