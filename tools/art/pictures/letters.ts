/*
 * Draws the pictures of the mail and of the newspaper. The parts are SVG strings composed once
 * while the module loads, each building on constants above it, and the table at the end gives them
 * their picture sizes. Since later shapes cover earlier ones, the order within each sum decides
 * what lies in front.
 */
import { tower } from '../../figures/towers'
import { type Drawings, picture } from '../picture'
import { at, C, circle, each, ellipse, glow, grad, INK, line, path, rect, star, stroke, text, turn } from '../svg'
import { emblem } from './shared'

// ---- mail

const WING = 'M150 120 C110 40 40 30 8 62 C50 62 70 92 96 128 Z'
/**
 * Starts at the same corner (8, 62) as the wing and is painted over it, without an outline of its
 * own.
 */
const WING_TIP = 'M8 62 C22 60 36 62 48 68 L60 82 C40 62 24 60 8 62 Z'
/**
 * Drawn for the left side. The gull mirrors it at x 300, which turns x into 300 - x, so both wings
 * meet at 150 behind the body.
 */
const wing = path(WING, grad('#FFFFFF', '#C9D3EA'), stroke(INK, 6)) + path(WING_TIP, '#4A5588', '')
/**
 * The outline grows with the seal: radius 20 gives a width of 6, radius 15 gives 4.75.
 */
const seal = (x: number, y: number, r: number) => circle(x, y, r, C.dot, stroke(INK, r / 4 + 1))

/** A gull that carries a letter. */
const gull =
  wing +
  at(300, 0, wing, [-1, 1]) +
  ellipse(150, 128, 56, 44, grad('#FFFFFF', '#D5DEFF'), stroke(INK, 6)) +
  circle(150, 92, 32, '#FFFFFF', stroke(INK, 6)) +
  ellipse(150, 112, 26, 16, '#FFFFFF') +
  circle(138, 86, 5, INK, '') +
  circle(162, 86, 5, INK, '') +
  path('M140 98 L160 98 L150 114 Z', C.gold) +
  at(
    150,
    182,
    rect(-58, -36, 116, 76, 10, grad(C.paper, C.paperLow), stroke(INK, 6)) +
      line('M-56 -32 L0 12 L56 -32', C.paperEdge, 6) +
      seal(0, 10, 15),
  )

/**
 * The glow comes first to stay behind the letter; the star shares the seal's centre (0, 12).
 */
const sealed =
  glow(90, 75, 88, 72, C.goldLight, 0.9) +
  at(
    90,
    76,
    rect(-66, -44, 132, 90, 12, grad('#FFFFFF', '#F3E4C0'), stroke(INK, 6)) +
      line('M-62 -38 L0 12 L62 -38', C.paperEdge, 6) +
      seal(0, 12, 20) +
      path(star(10, 0.45, 5, 0, 12), C.goldLight, ''),
  )
/**
 * Three layers: the raised flap, the sheet, then the pocket that hides the sheet's lower corners.
 * The pocket's notch reaches down to y 26, just where the sheet ends, so no gap opens below it.
 */
const opened = at(
  90,
  82,
  path('M-66 -14 L0 -62 L66 -14 Z', '#A89F96', stroke(INK, 6)) +
    rect(-46, -44, 92, 70, 6, '#E9E2D2', stroke(INK, 5)) +
    line('M-28 -22 H28 M-28 -4 H28', '#A89F96', 6) +
    path('M-66 -14 L0 26 L66 -14 V46 H-66 Z', grad('#D9D0C0', '#B5AA98'), stroke(INK, 6)),
)

/**
 * The notched upper edge leaves room to see what lies behind. Its sides at 30 and 1010 match those
 * of the envelope's back, so both must change together.
 */
const envelopeFront =
  path(
    'M30 20 L520 190 L1010 20 V592 C1010 614 996 630 974 630 H66 C44 630 30 614 30 592 Z',
    grad('#F6E6C2', '#DDBF8A'),
    stroke(INK, 8),
  ) + line('M40 618 L380 146 M1000 618 L660 146', '#C29F66', 6)

/**
 * The dark rim is a larger filled square beneath a smaller one, 6 units in on every side.
 */
const place =
  rect(3, 3, 178, 178, 30, INK, '') +
  rect(9, 9, 166, 166, 25, grad('#3D4EA8', '#1B2359'), '') +
  glow(92, 82, 84, 76, C.goldLight, 0.45)

// ---- news

const olderSheet = (angle: number, colour: string) =>
  at(520, 820, turn(angle, rect(-487, -763, 974, 1530, 14, colour, stroke(INK, 6))))
/**
 * Unturned, the older sheets would vanish completely behind the front page, which is larger; only
 * their slight angles let the edges peep out. They must be painted first.
 */
const frontPage =
  olderSheet(-1.6, '#C9B58E') +
  olderSheet(1.1, '#DCCBA6') +
  rect(28, 46, 984, 1552, 14, grad(C.paper, '#EFE0BE'), stroke(INK, 7)) +
  line('M60 92 H980', C.paperInk, 4) +
  line('M60 318 H980', C.paperInk, 8) +
  line('M60 332 H980', C.paperInk, 3)
/**
 * The beams widen towards the picture's sides at 0 and 900; the tower is painted after them.
 */
const lighthouse =
  path('M350 156 L0 110 V178 Z M550 156 L900 110 V178 Z', C.gold, 'fill-opacity=".35"') + at(450, 296, tower(0), 0.9)
/**
 * The two halves stand at 165 and 755, evenly around the middle 460, and leave the space between
 * them free.
 */
const masthead = text(165, 65, '群岛', 112, C.paperInk) + text(755, 65, '头条', 112, C.paperInk)

/** Letters and the newspaper. */
export const letters: Drawings = {
  'email/ic_wd.png': picture(180, 150, sealed),
  'email/ic_yd.png': picture(180, 150, opened),
  'email/img_yj.png': picture(300, 230, gull),
  'email/back.png': picture(
    1040,
    700,
    path('M30 210 L520 8 L1010 210 V690 H30 Z', grad('#D9C39A', '#B89A68'), stroke(INK, 8)),
  ),
  'email/sheet.png': picture(900, 1180, rect(8, 8, 884, 1168, 18, grad('#FFFFFF', '#F6EBD0'), stroke(INK, 7))),
  'email/front.png': picture(1040, 640, envelopeFront),
  'email/place.png': picture(184, 184, place),

  'news_scene/bg_news.png': picture(1040, 1640, frontPage),
  'news_scene/img_news.png': picture(900, 316, lighthouse),
  'news_scene/tt_xwtt.png': picture(920, 130, masthead),
  'news_scene/dashes.png': picture(
    904,
    4,
    each(56, i => rect(i * 16 + 3, 0, 9, 4, 2, C.paperEdge, '')),
  ),
  'news_scene/ic_title.png': emblem('news'),
}
