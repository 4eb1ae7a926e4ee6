import { mkdir, readdir, readFile, writeFile } from 'node:fs/promises'
import { dirname, join } from 'node:path'
import { cached } from '../cache'
import { work } from '../crew'
import { ownFiles } from '../own'
import { EFFECTS } from './effects'
import { MUSIC } from './music'
import { mix, RATE, thin } from './synth'

/** Samples and thousands of bits a second: few, since every player waits for the sounds, and they have few high tones. */
const EFFECT = { rate: RATE, kilobits: 40 }
/** Music has next to none. */
const TRACK = { rate: 16_000, kilobits: 24 }

export const formOf = (name: string) => (name in MUSIC ? TRACK : EFFECT)

/** Every sound of the game by its name, as samples. */
export const SOUNDS: Record<string, () => Float32Array> = {
  ...Object.fromEntries(Object.entries(EFFECTS).map(([name, { tones, ...room }]) => [name, () => mix(tones, room)])),
  ...MUSIC,
}

/** Files in `assets/sound` that take the place of sounds. */
export const ownSounds = (folder?: string) =>
  ownFiles(
    'sound',
    Object.keys(SOUNDS).map(name => `${name}.mp3`),
    folder,
  )

/** Writes the music and the short sounds. */
export async function buildSounds(out: string, ownFolder?: string): Promise<void> {
  const folder = import.meta.dirname
  const files = (await readdir(folder)).filter(file => !/^\.|\.test\./.test(file))
  const sources = await Promise.all(files.map(file => readFile(join(folder, file), 'utf8')))
  const own = ownSounds(ownFolder)
  await Promise.all(
    Object.entries(SOUNDS).map(async ([name, make]) => {
      const file = join(out, 'sound', `${name}.mp3`)
      await mkdir(dirname(file), { recursive: true })
      const { rate, kilobits } = formOf(name)
      const encode = (made: Float32Array) => {
        const samples = rate === RATE ? made : thin(made, rate)
        return work('encode', { samples, rate, kilobits }, samples.length)
      }
      const mixed = () => cached(`${name} ${sources.join('')}`, () => encode(make()))
      await writeFile(file, own.get(`${name}.mp3`) ?? (await mixed()))
    }),
  )
}
