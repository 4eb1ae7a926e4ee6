/*
 * Runs seeds 1 to 24 one after another, since runs share global state, so each of the eight
 * editions comes up three times.
 */
import { beforeAll, expect, it, vi } from 'vitest'
import { signInByChance } from './signIn'

beforeAll(() => {
  vi.spyOn(console, 'warn').mockReturnValue()
})

it('whoever signs in comes into the game and stays in his account, whatever goes wrong on the way', async () => {
  const faults: string[] = []
  for (let seed = 1; seed <= 24; seed++) faults.push((await signInByChance(seed)) ?? '')
  expect(faults.filter(Boolean)).toEqual([])
}, 120_000)
