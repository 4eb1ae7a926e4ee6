import { bust, figure, portrait } from '../../figures/portrait'
import { traits } from '../../figures/traits'
import { badge, medal } from '../blocks'
import { type IconName, icon } from '../icons'
import { type Drawings, picture } from '../picture'
import { at, circle, clip, ellipse, grad, INK, line, path, RACE, rect, shade, stroke, text } from '../svg'

/** Reads the id of a hero and the number of a skin: "110201", or "110201_1" for the first further skin. */
const hero = (value: string) => value.split('_').map(Number) as [id: number, skin?: number]

/** How far the headgear of each profession reaches over the frame of a tile. */
const LIFT: Record<number, number> = { 11: 34, 12: 36, 13: 30, 14: 30, 15: 14, 16: 44, 17: 26 }

/**
 * Tile of a hero who steps out of the frame. The name stands on the plate below, from 350 on. The backgrounds are
 * plain: all tiles lie in one picture for which every player waits, and gradients would treble its size.
 */
function tile(value: string) {
  const t = traits(...hero(value))
  const { accent, disc, ground } = RACE[t.race]
  const frame = (paint: string, width: number) => rect(9, 50, 302, 376, 24, 'none', stroke(paint, width))
  const plate = 'M4 350 L316 350 L316 420 Q316 434 302 434 L18 434 Q4 434 4 420 Z'
  return picture(
    320,
    440,
    clip(9, 50, 302, 376, 24, rect(9, 50, 302, 376, 0, ground, '') + circle(160, 206, 173, disc, '')) +
      frame(INK, 12) +
      frame(accent, 6) +
      clip(0, 0, 320, 380, 0, at(8, 50 - LIFT[t.profession], bust(t), 1.54)) +
      path(plate, shade(ground, -0.1), stroke(INK, 6)) +
      line('M8 355 L312 355', accent, 5),
  )
}

/** The hero without a background, for screens whose plates cover the lower edge. */
const large = (value: string) => picture(560, 690, at(8, 92, bust(traits(...hero(value))), 2.62))

/** The hero's face in a ring, legible on a card in the hand of a phone. */
function medallion(value: string) {
  const [id, skin] = hero(value)
  const face = clip(26, 20, 140, 140, 70, portrait(id, skin, false))
  const ring =
    circle(96, 90, 68, 'none', stroke(INK, 14)) + circle(96, 90, 68, 'none', stroke(RACE[traits(id).race].accent, 7))
  return picture(72, 72, at(-10, -7, face + ring, 0.48))
}

const raceMark = (id: string) => `r${id}` as IconName
const professionMark = (id: string) => `p${id}` as IconName
const mark = (name: IconName) => picture(68, 58, icon(name, 34, 29, 54))

/** Colours of the roles, the same as on their labels. */
export const ROLE: Record<string, string> = {
  坦克: '#F85151',
  控制: '#986FBB',
  爆发: '#FFC13D',
  治疗: '#FC99AC',
  输出: '#F58A2B',
  增益: '#C76CA1',
  生存: '#C29585',
  召唤: '#B7C205',
  减益: '#6188C2',
  群伤: '#C76CA1',
}

export const heroes: Drawings = {
  'piece_panel/{hero}.png': large,
  'piece_panel/{skin}.png': large,
  'adventure_map_hero/{hero}.png': value =>
    picture(190, 230, ellipse(95, 208, 52, 15, '#0B1030', 'fill-opacity=".45"') + at(95, 206, figure(+value), 0.86)),
  'role/{hero}.png': tile,
  'role/{skin}.png': tile,
  'hero_head/img_{hero}.png': value => picture(140, 140, at(0, 0, portrait(+value), 0.7)),
  'race_class_icon/race_icon_{race}.png': id => mark(raceMark(id)),
  'race_class_icon/class_icon_{profession}.png': id => mark(professionMark(id)),
  'race_class_icon/img_race_icon_{race}.png': id => picture(52, 52, badge(52, raceMark(id))),
  'race_class_icon/img_class_icon_{profession}.png': id => picture(52, 52, badge(52, professionMark(id))),
  'card/hero_{hero}a.png': medallion,
  'card/race_icon_{race}a.png': id => picture(72, 72, badge(72, raceMark(id))),
  'card/class_icon_{profession}a.png': id => picture(72, 72, badge(72, professionMark(id))),
  'equipIcon/equip_{bond}.png': id =>
    picture(96, 96, medal(96, +id > 50 ? raceMark(id) : professionMark(id), '#4E63CC', '#1B2456')),
  'common/{speciality}.png': word =>
    picture(
      92,
      46,
      rect(2, 2, 88, 42, 12, grad(shade(ROLE[word], 0.12), shade(ROLE[word], -0.12))) +
        text(46, 23, word, 30, '#FFFFFF', { edge: shade(ROLE[word], -0.55), edgeWidth: 5 }),
    ),
}
