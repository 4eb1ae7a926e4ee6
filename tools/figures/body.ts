/*
 * Builds the jointed model of a hero from SVG drawings: bones, the slots whose pictures hang on
 * them, two skins and the motions. `body` takes the race, the profession and most colours from the
 * first look, and draws the parts that change with the level once for each look. The drawings pass
 * through `sized`, while the places of the bones are multiplied by the same scale, so that
 * pictures and joints stay together.
 */
import { at, C, circle, ellipse, mirror, path, RACE, rect, shade, stroke } from '../art/svg'
import { ears, face, hairFront, skull } from './head'
import { behindHead, headgear } from './headgear'
import { type Bone, hang, type Model } from './model'
import { mimic } from './moods'
import { isBlade, motions } from './motions'
import { torso } from './torso'
import type { Traits } from './traits'
import { shield, weapon } from './weapons'

/** Place, lean and size of each profession's weapon in the front hand. */
const GRIP: Record<number, [x: number, y: number, lean: number, size: number]> = {
  11: [-58, -62, -18, 0.82],
  12: [-56, -62, -14, 0.8],
  13: [-56, -62, -22, 0.86],
  14: [-52, -72, 0, 0.8],
  15: [-54, -66, -6, 0.8],
  16: [-54, -66, -6, 0.8],
  17: [-54, -66, -6, 0.8],
}
const HEAD = 0.86
/** Height on the weapon at which the light of a skill gathers. */
const TIP: Record<number, number> = { 11: -96, 12: -94, 13: -70, 14: 0, 15: -100, 16: -110, 17: -100 }

/**
 * Throws for a profession without a row in `GRIP`, so a new one needs a row there and in `TIP`.
 * The size in that row is left out here, since `body` applies it to the picture of the weapon.
 * Profession 13 holds a second weapon in the off hand, hence its place 10 farther out and its
 * lean.
 */
function bones({ profession }: Traits): Bone[] {
  const [x, y, lean] = GRIP[profession]
  return hang([
    { name: 'root', x: 0, y: 0 },
    { name: 'body', parent: 'root', x: 0, y: 0 },
    { name: 'legBack', parent: 'body', x: 15, y: -44 },
    { name: 'legFront', parent: 'body', x: -15, y: -44 },
    { name: 'torso', parent: 'body', x: 0, y: -30 },
    { name: 'armBack', parent: 'torso', x: 30, y: -86, rotation: -28 },
    {
      name: 'offHand',
      parent: 'armBack',
      ...(profession === 13 ? { x: 50, y: -58, rotation: 24 } : { x: 40, y: -58 }),
    },
    { name: 'armFront', parent: 'torso', x: -32, y: -88, rotation: 38 },
    { name: 'weapon', parent: 'armFront', x, y, rotation: lean },
    { name: 'head', parent: 'torso', x: 0, y: -102 },
    { name: 'aura', parent: 'root', x: 0, y: -100 },
  ])
}

/**
 * A jointed hero, some 230 high at scale 1, looking left. `looks` holds the hero's traits for each level that can be
 * shown. Skins 1 and 2 draw a ring around the feet: 1 in the colour of the player, 2 in that of the opponent.
 */
export function body(looks: Traits[], scale = 1): Model {
  // The first look stands for the whole hero, so there must be at least one, and looks of
  // different races or professions can't be mixed.
  const t = looks[0]
  const { accent } = RACE[t.race]
  // An empty drawing gives no picture at all instead of an empty one. At scale 0.5, a head part is
  // drawn at 0.5 * 0.86 = 0.43.
  const sized = (drawing: string, by = 1) => (drawing ? [at(0, 0, drawing, +(scale * by).toFixed(4))] : [])
  const levels = (draw: (t: Traits) => string, by = 1) => looks.flatMap(look => sized(draw(look), by))
  // `sized` shrinks the shift along with the drawing, so it is divided by `HEAD` first: -34 / 0.86
  // is about -39.5, and times 0.86 it is -34 again. An empty drawing stays empty, for `sized` to
  // drop.
  const onHead = (drawing: string) => drawing && at(0, -34 / HEAD, drawing)
  // The weapon grows by 4 % with each level above the first: 1 at level 1, 1.08 at level 3.
  const armed = (look: Traits) =>
    at(0, 0, look.profession === 14 ? mirror(weapon(look)) : weapon(look), 1 + 0.04 * Math.max(0, look.level - 1))
  // The outfit's own colour comes first; otherwise race 51 shows its skin here, and the others
  // their cloth.
  const sleeve = t.outfit.sleeve ?? shade(t.race === 51 ? shade(t.skin, -0.12) : t.cloth, -0.12)
  const hand = t.race === 54 ? shade(t.skin, -0.15) : t.skin
  const arm = sized(rect(-9, -6, 18, 40, 9, sleeve) + circle(0, 34, 10, hand))
  const leg = sized(rect(-11, 0, 22, 46, 9, t.race === 54 ? shade(t.skin, -0.35) : shade(t.cloth, -0.45)))
  // The key must be the name of the slot, which has no pictures of its own and gets them from the
  // skin.
  const ring = (light: string, colour: string) => ({
    ring: sized(ellipse(0, 0, 78, 27, colour, 'opacity=".35"') + ellipse(0, 0, 78, 27, 'none', stroke(light, 5))),
  })
  // Only places are scaled, not rotations: at scale 0.5 the head's y goes from -102 to -51. Slots
  // are listed from back to front, so the second weapon of profession 13 comes before the torso,
  // and the shield of profession 12 at the very end.
  return {
    bones: bones(t).map(bone => ({ ...bone, x: (bone.x ?? 0) * scale, y: (bone.y ?? 0) * scale })),
    slots: [
      { name: 'ring', bone: 'root', pictures: [] },
      { name: 'shadow', bone: 'root', pictures: sized(ellipse(0, 0, 52, 15, C.well, 'opacity=".45"')) },
      { name: 'aura', bone: 'aura', pictures: sized(halo(accent)), show: -1 },
      ...(isBlade(t.profession) ? [{ name: 'streak', bone: 'torso', pictures: sized(streak(accent)), show: -1 }] : []),
      { name: 'headBack', bone: 'head', pictures: sized(onHead(behindHead(t)), HEAD) },
      { name: 'legBack', bone: 'legBack', pictures: leg },
      { name: 'legFront', bone: 'legFront', pictures: leg },
      { name: 'armBack', bone: 'armBack', pictures: arm },
      ...(t.profession === 13 ? [{ name: 'offHand', bone: 'offHand', pictures: levels(weapon, 0.8) }] : []),
      { name: 'torso', bone: 'torso', pictures: levels(look => at(0, -66 / 0.56, torso(look)), 0.56) },
      { name: 'weapon', bone: 'weapon', pictures: levels(armed, GRIP[t.profession][3]) },
      { name: 'light', bone: 'weapon', pictures: sized(at(0, TIP[t.profession] * 0.8, gleam(accent))), show: -1 },
      { name: 'armFront', bone: 'armFront', pictures: arm },
      { name: 'head', bone: 'head', pictures: sized(onHead(skull(t) + face(t) + hairFront(t)), HEAD) },
      {
        name: 'faint',
        bone: 'head',
        pictures: sized(onHead(skull(t) + mimic(t, 'drop') + hairFront(t)), HEAD),
        show: -1,
      },
      { name: 'headgear', bone: 'head', pictures: levels(look => onHead(headgear(look)), HEAD) },
      ...(t.race === 55 ? [{ name: 'ears', bone: 'head', pictures: sized(onHead(ears(t)), HEAD) }] : []),
      ...(t.profession === 12 ? [{ name: 'offHand', bone: 'offHand', pictures: levels(shield, 0.8) }] : []),
    ],
    skins: [
      { name: 'self', pictures: ring('#9FE4FF', C.energy) },
      { name: 'enemy', pictures: ring('#FFB09C', C.bad) },
    ],
    motions: motions(t.profession, scale),
  }
}

/** The streak that a blade leaves in the air, from above the head to the ground before the feet. */
const streak = (accent: string) =>
  path('M-34 -194 A128 128 0 0 0 -151 -1 A240 240 0 0 1 -34 -194 Z', shade(accent, 0.35), 'opacity=".75"') +
  path('M-50 -192 A128 128 0 0 0 -151 -1 A170 170 0 0 1 -50 -192 Z', '#FFFFFF', 'opacity=".9"')
/** The light around whoever casts a skill. */
const halo = (accent: string) =>
  circle(0, 0, 104, accent, 'opacity=".3"') +
  circle(0, 0, 104, 'none', `${stroke(accent, 16)} opacity=".6"`) +
  circle(0, 0, 104, 'none', stroke('#FFFFFF', 6))
/**
 * Drawn around 0, 0, since the slot moves it up the weapon: for profession 11 to -96 * 0.8 =
 * -76.8.
 */
const gleam = (accent: string) =>
  circle(0, 0, 30, accent, 'opacity=".45"') + circle(0, 0, 16, '#FFFFFF', 'opacity=".9"')
