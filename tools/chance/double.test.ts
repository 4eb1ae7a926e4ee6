/*
 * Runs the double-tap comparison once for each field: the seeds count up from 0, and a seed picks
 * its field by the remainder.
 */
import { beforeAll, expect, it, vi } from 'vitest'
import { tapTwiceByChance } from './double'
import { FIELDS } from './fields'

beforeAll(() => {
  vi.spyOn(console, 'warn').mockReturnValue()
})

it('two quick taps in the same spot ask for and show the same as one, in every field', async () => {
  const faults: string[] = []
  for (const seed of Object.keys(FIELDS).keys()) faults.push((await tapTwiceByChance(seed)) ?? '')
  expect(faults.filter(Boolean)).toEqual([])
}, 300_000)
