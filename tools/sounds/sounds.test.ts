import { expect, test } from 'vitest'
import { SOUNDS } from '.'
import { RATE } from './synth'

const largest = (samples: Float32Array) => samples.reduce((most, value) => Math.max(most, Math.abs(value)), 0)

test('sounds begin and end in silence, and none of them is too loud', () => {
  const { main, fight, ...effects } = SOUNDS
  for (const [name, make] of Object.entries(effects)) {
    const samples = make()
    expect(Math.abs(samples[0]), name).toBeLessThan(0.01)
    expect(Math.abs(samples[samples.length - 1]), name).toBeLessThan(0.01)
    expect(largest(samples), name).toBeGreaterThan(0.2)
    expect(largest(samples), name).toBeLessThan(0.75)
  }
})

test('the music begins with what rings at its end, so that it can follow on itself', () => {
  const samples = SOUNDS.main()
  const lead = samples.subarray(0, 0.06 * RATE)
  expect(largest(lead)).toBeGreaterThan(0.01)
  const end = samples.length - 0.065 * RATE
  expect(lead).toEqual(samples.subarray(end, end + lead.length))
})
