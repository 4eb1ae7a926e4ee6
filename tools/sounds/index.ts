import { mkdir, readdir, readFile, writeFile } from 'node:fs/promises'
import { dirname, join } from 'node:path'
import { Mp3Encoder } from '@breezystack/lamejs'
import { cached } from '../cache'
import { EFFECTS } from './effects'
import { MUSIC } from './music'
import { mix, RATE } from './synth'

const KILOBITS = 64
/** Samples that the encoder takes at once. */
const BLOCK = 1152

function encode(samples: Float32Array): Buffer {
  const encoder = new Mp3Encoder(1, RATE, KILOBITS)
  const whole = Int16Array.from(samples, value => Math.round(value * 32767))
  const parts: Buffer[] = []
  for (let i = 0; i < whole.length; i += BLOCK)
    parts.push(Buffer.from(encoder.encodeBuffer(whole.subarray(i, i + BLOCK))))
  return Buffer.concat([...parts, Buffer.from(encoder.flush())])
}

/** Every sound of the game by its name, as samples. */
export const SOUNDS: Record<string, () => Float32Array> = {
  ...Object.fromEntries(Object.entries(EFFECTS).map(([name, { tones, ...room }]) => [name, () => mix(tones, room)])),
  ...MUSIC,
}

/** Writes the music and the short sounds. */
export async function buildSounds(out: string): Promise<void> {
  const folder = import.meta.dirname
  const files = (await readdir(folder)).filter(file => !file.includes('.test.'))
  const sources = await Promise.all(files.map(file => readFile(join(folder, file), 'utf8')))
  for (const [name, make] of Object.entries(SOUNDS)) {
    const file = join(out, 'sound', `${name}.mp3`)
    await mkdir(dirname(file), { recursive: true })
    await writeFile(file, await cached(`${name} ${sources.join('')}`, () => encode(make())))
  }
}
