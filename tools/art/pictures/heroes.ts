import { figure, painting, portrait } from '../../figures/portrait'
import { badge, medal } from '../blocks'
import { type IconName, icon } from '../icons'
import { type Drawings, picture } from '../picture'
import { at, clip, ellipse, grad, INK, line, path, RACE, rect, shade, stroke, text } from '../svg'

/** "110201" or, in its first further skin, "110201_1". */
const hero = (value: string) => value.split('_').map(Number) as [id: number, skin?: number]
const raceOf = (id: number) => RACE[50 + (Math.floor(id / 10000) % 10)]

function tile(value: string) {
  const [id, skin] = hero(value)
  const { accent, ground } = raceOf(id)
  const band = 'M9 348 L311 348 L311 410 C311 424 304 431 290 431 L30 431 C16 431 9 424 9 410 Z'
  return picture(
    320,
    440,
    rect(3, 3, 314, 434, 28, ground, stroke(INK, 6)) +
      clip(6, 6, 308, 342, 24, painting(id, skin)) +
      path(band, grad(shade(ground, -0.12), shade(ground, -0.45)), '') +
      line('M9 348 L311 348', accent, 5) +
      rect(9, 9, 302, 422, 22, 'none', stroke(accent, 6)),
  )
}
const large = (value: string) => picture(400, 550, at(0, 0, painting(...hero(value)), 1.25))
const raceMark = (id: string) => `r${id}` as IconName
const professionMark = (id: string) => `p${id}` as IconName
const mark = (name: IconName) => picture(68, 58, icon(name, 34, 29, 54))

/** Colours of the roles, as their labels have them. */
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
  'card/race_icon_{race}a.png': id => picture(48, 48, badge(48, raceMark(id))),
  'card/class_icon_{profession}a.png': id => picture(48, 48, badge(48, professionMark(id))),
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
