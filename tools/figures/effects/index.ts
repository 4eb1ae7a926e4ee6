/*
 * Builds one model for each hero line or shared group by turning its descriptions into effects and
 * assembling them. Lines with replacement colours are built a second time as a skin.
 */
import type { Model } from '../model'
import type { Tone } from './bits'
import { type Descriptions, effect } from './families'
import { HERO_EFFECTS, SKIN_TONES } from './heroes'
import { assemble } from './piece'
import { SHARED_EFFECTS } from './shared'

/** Hits of common attacks are known by the ends of their names. */
const isQuiet = (name: string) => /^Hit_.*pg$/.test(name)

/**
 * Tones without a replacement stay as they are. A quiet usual burst shrinks to size 0.96 and 336
 * ms.
 */
const build = (rows: Descriptions, tones: Partial<Record<Tone, Tone>> = {}): Model =>
  assemble(
    Object.fromEntries(
      Object.entries(rows).map(([name, [family, tone, look]]) => [
        name,
        effect(family, { ...look, tone: tones[tone] ?? tone }, isQuiet(name)),
      ]),
    ),
  )

/** Every effect skeleton by its name. */
export const effects = (): Record<string, Model> =>
  Object.fromEntries([
    ...Object.entries({ ...HERO_EFFECTS, ...SHARED_EFFECTS }).map(([name, rows]) => [name, build(rows)]),
    ...Object.entries(SKIN_TONES).map(([name, tones]) => [`${name}_skin1`, build(HERO_EFFECTS[name], tones)]),
  ])
