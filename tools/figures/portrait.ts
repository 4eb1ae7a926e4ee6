import { at, circle, clip, path, RACE, rect, shade, stroke } from '../art/svg'
import { body } from './body'
import { ears, face, hairFront, skull } from './head'
import { behindHead, headgear } from './headgear'
import { still } from './model'
import { torso } from './torso'
import { type Traits, traits } from './traits'
import { shield, weapon } from './weapons'

/** Place and lean of the weapon in a portrait, unless an outfit has its own. */
const GRIP: Record<number, [x: number, y: number, lean: number]> = {
  11: [160, 164, 12],
  12: [164, 164, 10],
  13: [168, 172, 12],
  14: [160, 128, 6],
  15: [169, 150, 5],
  16: [167, 156, 4],
  17: [159, 152, 4],
}

/** Drops that float beside an elemental, made of its element. Outfits take their place. */
function drops({ race, skin, outfit }: Traits): string {
  if (race !== 51 || outfit.hat) return ''
  const drop = path(
    'M0 -13 C7 -4 10 2 10 6 C10 12 5 16 0 16 C-5 16 -10 12 -10 6 C-10 2 -7 -4 0 -13 Z',
    shade(skin, 0.3),
  )
  return at(20, 136, drop) + at(62, 16, drop, 0.7) + at(150, 26, drop, 0.8)
}

/** Head, shoulders and weapon, some 200 x 200. Hats and weapons may be larger than that. */
export function bust(t: Traits): string {
  const [x, y, lean] = t.outfit.grip ?? GRIP[t.profession]
  return (
    drops(t) +
    at(92, 110, behindHead(t)) +
    at(x, y, weapon(t), 1, lean) +
    at(92, 154, torso(t)) +
    at(92, 110, skull(t) + face(t) + hairFront(t) + headgear(t) + ears(t)) +
    (t.profession === 12 ? at(40, 172, shield(t), 0.95, -8) : '') +
    (t.profession === 13 ? at(28, 190, weapon(t), 0.9, -24) : '')
  )
}

const backdrop = ({ race }: Traits) => {
  const { ground, disc } = RACE[race]
  return (
    rect(0, 0, 200, 200, 0, ground, '') + circle(100, 96, 92, disc, '') + circle(100, 96, 62, shade(disc, 0.16), '')
  )
}

/** Square portrait, 200 x 200. Without its own frame it can be put into that of a screen. */
export function portrait(heroId: number, skin = 0, framed = true): string {
  const t = traits(heroId, skin)
  const picture = clip(0, 0, 200, 200, 28, backdrop(t) + bust(t))
  return picture + (framed ? rect(4, 4, 192, 192, 25, 'none', stroke(RACE[t.race].accent, 8)) : '')
}

/** The whole hero, standing on 0, 0 and looking left, some 230 high. */
export const figure = (heroId: number, skin = 0, level = 0) => still(body([traits(heroId, skin, level)]))
