/*
 * Draws the icons of items, skills, runes, equipment and blessings as SVG strings and maps file
 * names to them. Small builders compose a body around the origin, and the shared frame moves that
 * origin to the middle of a 120 x 120 picture. Entries with braces in their key are functions that
 * get the matching part of the file name; the others are finished pictures, made while the module
 * loads. Those call the builders at once, so the constants they read have to stand above the final
 * table.
 */
import { head } from '../../figures/faces'
import type { Mood } from '../../figures/moods'
import { portrait } from '../../figures/portrait'
import { tower } from '../../figures/towers'
import { traits } from '../../figures/traits'
import { FRAMES, headFrame } from '../frames'
import { ICON, type IconName, icon, isIcon } from '../icons'
import { type Drawings, picture, sign } from '../picture'
import { blankRune, rune } from '../runes'
import { at, C, circle, fade, gilded, grad, hex, INK, line, path, shade, star, stroke, text } from '../svg'

const SIZE = 120
/**
 * Moves the origin to (60, 60), so a body may reach from -60 to 60 both ways before the picture
 * cuts it off.
 */
const item = (body: string) => picture(SIZE, SIZE, at(SIZE / 2, SIZE / 2, body))
/**
 * At a scale of 1.72 the picture spans about -35 to 35 in the icon's own units.
 */
const large = (name: IconName) => item(at(0, 0, ICON[name], 1.72))
/** A large amount of something, which lies before its container. */
const load = (holder: IconName, what: IconName) => item(at(-4, -8, ICON[holder], 1.5) + at(26, 26, ICON[what], 0.86))
/**
 * Later pieces are painted over earlier ones, so the larger third copy comes last and lies in
 * front of the two behind it.
 */
const few = (what: IconName) =>
  item(at(-20, -14, ICON[what], 1) + at(22, -8, ICON[what], 1) + at(0, 18, ICON[what], 1.15))
/**
 * Takes '12' or '12_3' and passes the numbers on as arguments, so the second one is simply absent
 * for a short name. The division by 200 takes portraits as 200 units wide: at size 104 the scale
 * is 0.52, and the face spans -52 to 52.
 */
const face = (hero: string, size = 104) =>
  at(-size / 2, -size / 2, portrait(...(hero.split('_').map(Number) as [number, number?])), size / 200)
/**
 * Outline of the foil, computed once, since the pack paints it twice: first as the filled ground,
 * then as the border over everything printed on it.
 */
const FOIL = (() => {
  // Makes 13 points, 7 units apart, from x -42 to 42. Odd ones are shifted by the second argument:
  // for the upper edge the first is -42 -50 and the next -35 -56. The count is odd, so both ends
  // keep the plain height and form clean corners.
  const teeth = (y: number, towards: number) =>
    Array.from({ length: 13 }, (_, i) => `${-42 + i * 7} ${y + (i % 2 ? towards : 0)}`)
  // Runs along the top to the right, down, then back along the bottom. The lower points must be
  // reversed for that, or the outline would cross itself. The sides narrow from 42 to 40 at half
  // height.
  return `M${teeth(-50, -6).join(' L')} L40 0 L${teeth(50, 6).toReversed().join(' L')} L-40 0 Z`
})()

/** A card pack of foil, welded above and below; what is printed on it surrounds the emblem. */
const pack = (colour: string, mark: IconName, print = '') =>
  item(
    path(FOIL, grad(shade(colour, 0.25), shade(colour, -0.3)), '') +
      path('M-40 30 L14 -42 L34 -42 L-38 50 Z', '#FFFFFF', 'opacity=".25"') +
      path('M-6 42 L40 -18 L40 -6 L4 42 Z', '#FFFFFF', 'opacity=".18"') +
      print +
      fade(0.3, `<path d="M-38 -46 H38 M-38 46 H38" stroke="${INK}" stroke-width="10" stroke-dasharray="2 5"/>`) +
      line('M-39 -37 H39 M-39 37 H39', C.goldLight, 3) +
      path(FOIL, 'none', stroke(INK, 5)) +
      path(hex(33), C.ground, stroke(INK, 9)) +
      path(hex(33), C.ground, stroke(C.gold, 5)) +
      at(0, -1, ICON[mark], 0.74),
  )
const MIST = line('M-32 -28 H-6 M8 -26 H33 M-33 24 H-4 M6 29 H32', '#FFFFFF', 4)
/**
 * Both beams start at (0, -8), which the emblem's hexagon covers later, so the light seems to come
 * from behind it.
 */
const BEAMS = path('M0 -8 L-38 -34 L-38 2 Z M0 -8 L38 -34 L38 2 Z', C.goldLight, 'opacity=".7"')
/**
 * Each row holds x, y and radius of a four-pointed star; the positions keep to the corners, around
 * the emblem.
 */
const STARS = [
  [-28, -26, 7],
  [29, -24, 9],
  [-29, 26, 9],
  [28, 27, 6],
]
  .map(([x, y, r]) => path(star(r, 0.35, 4, x, y), '#FFF6CF', ''))
  .join('')
/**
 * Special names, looked up before all other rules. Functions keep a picture from being drawn until
 * its name is asked for.
 */
const PACKS: Record<string, () => ReturnType<typeof item>> = {
  box1: () => pack('#C97F43', 'deck'),
  box2: () => pack('#6F8CF5', 'sun', MIST),
  box3: () => pack('#3FAE86', 'home', BEAMS),
  box4: () => pack('#A863EE', 'star', STARS),
  ic_kb1: () => pack('#7C93F2', 'deck'),
  box_rune: () => load('box4', 'rune'),
  box_bless: () => load('box2', 'bless'),
  box_bless2: () => load('box1o', 'bless'),
  box_hero: () => load('box1o', 'heroes'),
  gold1: () => few('gold'),
  gold2: () => load('buy', 'gold'),
  gold3: () => load('box1o', 'gold'),
  dust1: () => large('dust'),
  dust2: () => few('dust'),
  dust3: () => load('supply', 'dust'),
  medal1: () => few('medal'),
  medal2: () => load('buy', 'medal'),
  medal3: () => load('supply', 'medal'),
  medal4: () => load('box2', 'medal'),
  medal5: () => load('sail', 'medal'),
  Item_jb: () => large('gold'),
  Item_jc: () => large('dust'),
  Item_xz: () => large('medal'),
  Item_Wnq: () => large('ticket'),
  Item_ryd: () => large('glory'),
  ticket_old: () => item(fade(0.75, at(0, 0, ICON.ticket, 1.72))),
  ic_vipn: () => item(at(0, -2, ICON.season, 1.5) + at(28, 28, ICON.privilege, 0.86)),
  Item_vip_sj: () => item(at(0, -2, ICON.noads, 1.55) + at(28, 28, ICON.clock, 0.8)),
  Item_vip_yj: () => item(at(0, -2, ICON.noads, 1.55) + at(26, 28, ICON.infinity, 0.86)),
}
/** The picture of an item, 120 x 120. */
export function prop(name: string) {
  // 'hero_12_3' gives the kind 'hero' and the rest ['12', '3']; a name without an underscore
  // leaves the rest empty.
  const [kind, ...rest] = name.split('_')
  // Has to come before the icon test: 'box1' is also the name of an icon, and would otherwise show
  // the chest instead of the foil pack.
  if (PACKS[name]) return PACKS[name]()
  if (isIcon(name)) return large(name)
  // The rest is joined again because the face splits it itself: 'skin_12_3' hands over '12_3'.
  if (kind === 'hero' || kind === 'skin') return item(face(rest.join('_')))
  // A head frame is 148 units wide; 148 x 0.73 is about 108, so starting at -54 centres it.
  if (kind in FRAMES) return item(at(-54, -54, headFrame(kind), 0.73))
  // The number follows the five letters of the word: 'tower0' gives 0.
  if (kind.startsWith('tower')) return item(at(0, 51, tower(+kind.slice(5)), 0.35))
  // Whatever is left is read as a hero's number and a mood, such as '12_' followed by the mood.
  // Neither is checked here, so a new kind of name needs its own rule above.
  const [hero, mood] = [+kind, rest[0] as Mood]
  // The head sits a little left and low to free the upper right corner for the mood's icon. The
  // mood serves as icon name too, so each one needs an entry there.
  return item(at(-5, 12, head(traits(hero), mood), 0.57) + at(38, -36, ICON[mood], 0.7))
}

/** Blessings shine on gold, pacts on dark red. */
function blessing(name: string) {
  const pact = name.startsWith('pact_')
  const [from, to, ring] = pact ? ['#8C2238', '#3A0F2C', C.bad] : ['#7C93F2', '#2F3F9C', C.gold]
  // Only the right horn is described; a pact adds its mirror image. Both are painted before the
  // disc, which hides their roots.
  const horn = path('M22 -44 C26 -62 46 -64 50 -50 C42 -52 38 -44 38 -34 Z', C.bad)
  return item(
    (pact ? horn + at(0, 0, horn, [-1, 1]) : '') +
      circle(0, 0, 52, grad(from, to), stroke(INK, 5)) +
      circle(0, 0, 45, 'none', stroke(ring, 5)) +
      at(0, 0, ICON[name.replace('pact_', '') as IconName], 1.1),
  )
}
function equipment(name: string) {
  // The ending '_2' marks the gilded variant; it is removed for the icon's name, so both variants
  // share one drawing.
  const master = name.endsWith('_2')
  const body = icon(name.replace('_2', '') as IconName, 48, 48, 84)
  return picture(96, 96, master ? gilded(body) : body)
}
const small = (name: IconName) => sign(name, 48)
const flying = (name: IconName) => sign(name, 75)

export const items: Drawings = {
  'hero_skill_icon/{skill}.png': name =>
    picture(
      104,
      104,
      at(
        52,
        52,
        circle(0, 0, 50, INK, '') +
          circle(0, 0, 46, grad('#7C93F2', '#3A4AA0'), '') +
          circle(0, 0, 43, 'none', stroke(C.gold, 4)) +
          ICON[name as IconName],
      ),
    ),
  'runeIcon/{rune}.png': name =>
    picture(208, 248, at(104, 108, rune(...(name.split('_').map(Number) as [number, number, number])), 2)),
  'runeIcon/wh.png': picture(208, 248, at(104, 108, blankRune('#7C86B8', text(0, -2, '?', 60, C.light)), 2)),
  'equipIcon/{equipment}.png': equipment,
  'equipIcon/BJB_001.png': sign('transfer', 96),
  'equipIcon/BJB_002.png': picture(96, 96, icon('rune', 44, 50, 78) + icon('up', 74, 24, 42)),
  'adventure_bless_icon/{blessing}.png': blessing,
  'adventure_bless_icon/None.png': item(
    circle(0, 0, 52, C.well, 'fill-opacity=".55"') +
      circle(0, 0, 47, 'none', `${stroke(C.line, 4)} stroke-dasharray="12 13"`),
  ),
  'btnRes/img_jb.png': small('gold'),
  'btnRes/img_jc.png': small('dust'),
  'btnRes/img_xz.png': small('medal'),
  'btnRes/img_jx.png': small('star'),
  'btnRes/img_yx.png': small('silverStar'),
  'btnRes/img_wnq.png': small('ticket'),
  'btnRes/img_ryd.png': small('glory'),
  'btnRes/ic_sp.png': small('video'),
  'btnRes/img_vip.png': small('privilege'),
  'main_scene/ic_jb.png': flying('gold'),
  'main_scene/ic_jc.png': flying('dust'),
  'main_scene/ic_xz.png': flying('medal'),
  'main_scene/ic_wnq.png': flying('ticket'),
  'main_scene/ic_jb1.png': flying('cup'),
  'main_scene/ic_star1.png': flying('star'),
  'main_scene/ic_starx2.png': flying('silverStar'),
  'main_scene/ic_r.png': sign('dust', 48),
  'prop_icon/{item}.png': prop,
  'prop_icon/tower0.png': prop('tower0'),
  'prop_icon/img_txk_0.png': prop('frame0'),
  'prop_icon/Item_jb.png': prop('Item_jb'),
  'prop_icon/Item_jc.png': prop('Item_jc'),
  'prop_icon/Item_xz.png': prop('Item_xz'),
  'prop_icon/Item_jiangb.png': large('cup'),
  'prop_icon/Item_jx.png': large('star'),
  'prop_icon/Item_yx.png': large('silverStar'),
  'prop_icon/Item_Wnq.png': prop('Item_Wnq'),
  'prop_icon/Item_ryd.png': prop('Item_ryd'),
  'prop_icon/ic_jc2.png': few('dust'),
  'prop_icon/ic_heroxz.png': few('medal'),
  'prop_icon/ic_kb1.png': prop('ic_kb1'),
  'prop_icon/unknown.png': item(
    at(0, 0, ICON.gift, 1.72) + circle(30, 30, 23, C.ground, stroke(INK, 5)) + text(30, 30, '?', 34, C.gold),
  ),
  'headFrame/{frame}.png': name => picture(148, 148, headFrame(name)),
  'headFrame/img_txk_0.png': picture(148, 148, headFrame('frame0')),
}
