/*
 * Checks the sounds at two stages: as samples fresh from the synthesizer, and as files. All sounds
 * are mixed once when the module loads, and the first two tests share them. The second test reads
 * the files in `build/public/sound`, so the build must have run before; the last one builds into a
 * temporary folder of its own.
 */
import { mkdirSync, mkdtempSync, rmSync, statSync, writeFileSync } from 'node:fs'
import { readFile } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { MPEGDecoder } from 'mpg123-decoder'
import { expect, test } from 'vitest'
import { buildSounds, formOf, ownSounds, SOUNDS } from '.'
import { MUSIC } from './music'
import { loudness, RATE, thin } from './synth'

/** The samples of each sound. */
const made = Object.entries(SOUNDS).map(([name, make]) => [name, make()] as const)

/**
 * Looks at both signs, and gives 0 for no samples.
 */
const largest = (samples: Float32Array) => samples.reduce((most, value) => Math.max(most, Math.abs(value)), 0)

test('sounds begin and end in silence, and none of them is too loud', () => {
  for (const [name, samples] of made) {
    expect(Math.abs(samples[0]), name).toBeLessThan(0.01)
    expect(Math.abs(samples[samples.length - 1]), name).toBeLessThan(0.01)
    // Catches a sound that came out nearly silent.
    expect(largest(samples), name).toBeGreaterThan(0.15)
    expect(largest(samples), name).toBeLessThan(0.8)
  }
})

/** Strength in dB of the first 24 ms. */
const stroke = (samples: Float32Array) =>
  10 * Math.log10(samples.subarray(0, 0.024 * RATE).reduce((sum, value) => sum + value ** 2, 0))

test('a file sounds as loud, begins as clearly and lasts as long as what went into it', async () => {
  // Gapless decoding cuts off the silence named in the first frame that `encode` writes; without
  // it the lengths below would differ.
  const decoder = new MPEGDecoder({ enableGapless: true })
  const own = ownSounds()
  // Files of an artist were not made from these samples, so there is nothing to compare them with.
  for (const [name, whole] of made.filter(([name]) => !own.has(`${name}.mp3`))) {
    const { rate } = formOf(name)
    const samples = rate === RATE ? whole : thin(whole, rate)
    await decoder.ready
    const file = await readFile(join(import.meta.dirname, '../../build/public/sound', `${name}.mp3`))
    const { channelData, sampleRate } = decoder.decode(file)
    expect([sampleRate, channelData[0].length], name).toEqual([rate, samples.length])
    // `loudness` assumes `RATE`, so for music its figure is shifted, but equally on both sides.
    expect(Math.abs(loudness(channelData[0]) - loudness(samples)), name).toBeLessThan(2)
    // Only a weaker beginning fails, not a stronger one.
    if (rate === RATE) expect(stroke(samples) - stroke(channelData[0]), name).toBeLessThan(4)
    await decoder.reset()
  }
  decoder.free()
})

test('a track closes and rings out, so that nobody hears a seam when it begins anew', () => {
  for (const [name, make] of Object.entries(MUSIC)) {
    const samples = make()
    // Exactly 0, because every tone is moved back by the lead of 0.1 seconds and echoes only come
    // later.
    expect(largest(samples.subarray(0, 0.1 * RATE)), name).toBe(0)
    expect(loudness(samples.subarray(-0.5 * RATE)), name).toBeLessThan(-60)
  }
})

test("an artist's file is taken in place of a sound", async () => {
  const folder = mkdtempSync(join(tmpdir(), 'sound-'))
  const [own, out] = [join(folder, 'own'), join(folder, 'out')]
  mkdirSync(own)
  // Three bytes are enough, since the file is copied as it is and never decoded.
  writeFileSync(join(own, 'fight.mp3'), 'ID3')
  await buildSounds(out, own)
  const sizes = ['fight', 'main'].map(name => statSync(join(out, 'sound', `${name}.mp3`)).size)
  // The sizes are already read, and removing the folder before the check cleans up even if that
  // fails.
  rmSync(folder, { recursive: true })
  expect([sizes[0], sizes[1] > 10_000]).toEqual([3, true])
}, 120_000)
