import { DisplayNode } from '../engine'

interface CachePool {
  class: new () => object
  /** Free instances, oldest first, and those handed out. */
  pool: object[]
  use: object[]
  recoverHandler?: (instance: object) => void
}

type PoolId = number | string

const pools = new Map<PoolId, CachePool>()
/** To which pool an instance belongs. */
const homes = new WeakMap<object, PoolId>()
let next = 1

function poolOf(id: PoolId): CachePool {
  const pool = pools.get(id)
  if (!pool) throw new Error(`there is no pool ${id}`)
  return pool
}

function takeBack(pool: CachePool, instance: object) {
  pool.use.splice(pool.use.indexOf(instance), 1)
  pool.pool.push(instance)
  if (instance instanceof DisplayNode) instance.detach()
  pool.recoverHandler?.call(instance, instance)
}

/** Pools that know which instances they have handed out, and can take all of them back at once. */
export const Cache = {
  /** Makes a pool for a class, in the place of one that had the same id. */
  registe(Class: new () => object, id: PoolId = next++, recoverHandler?: (instance: object) => void): PoolId {
    pools.set(id, { class: Class, pool: [], use: [], recoverHandler })
    return id
  },

  get<T extends object>(id: PoolId): T {
    const pool = poolOf(id)
    const instance = pool.pool.shift() ?? new pool.class()
    homes.set(instance, id)
    pool.use.push(instance)
    return instance as T
  },

  /** False: the instance is of no pool, or came back already. */
  recover(instance?: object): boolean {
    const home = instance && homes.get(instance)
    if (!instance || home === undefined) {
      console.error(`_$CachePoolID 不存在${instance?.constructor.name} ${instance}`)
      return false
    }
    const pool = pools.get(home)
    if (!pool?.use.includes(instance)) return false
    takeBack(pool, instance)
    return true
  },

  recoverAll(id: PoolId) {
    const pool = poolOf(id)
    for (const instance of [...pool.use]) takeBack(pool, instance)
  },

  /** Takes back every instance of the list, which is empty afterwards. */
  recoverArr(instances: object[]) {
    while (instances.length) Cache.recover(instances.shift())
  },
}
