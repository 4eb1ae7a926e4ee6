/*
 * Checks the pool with two instances: the order they return in, a doubled return, and a pool
 * replaced under the same id.
 */
import { expect, it, vi } from 'vitest'
import { Cache } from './Cache'

class Watchdog {}

it('a pool hands out what came back first, and takes everything back once', () => {
  const error = vi.spyOn(console, 'error').mockReturnValue()
  const back = vi.fn()
  const id = Cache.registe(Watchdog, undefined, back)
  const [one, two] = [Cache.get(id), Cache.get(id)]
  expect([Cache.recover(one), Cache.recover(one), back.mock.calls]).toEqual([true, false, [[one]]])
  expect(Cache.get(id)).toBe(one)
  Cache.recoverAll(id)
  expect([Cache.get(id), Cache.get(id)]).toEqual([two, one])

  // a new pool with the same id knows none of the instances
  Cache.registe(Watchdog, id)
  const strangers = [two, {}]
  Cache.recoverArr(strangers)
  // `two` still has a home, but the new pool never handed it out, so only the plain object logs an
  // error.
  expect([back.mock.calls.length, error.mock.calls.length, strangers]).toEqual([3, 1, []])
})
