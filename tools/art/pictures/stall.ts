import { flag } from '../blocks'
import { type IconName, icon } from '../icons'
import { type Drawings, lettering, picture, words } from '../picture'
import { at, C, circle, each, glow, grad, INK, line, path, rect, shade, stroke, text, textWidth } from '../svg'
import { prop } from './items'

/** The shop is a market stall by night: goods stand on shelves under an awning, with price tags hanging below. */

const WOOD = [shade(C.wood, 0.12), '#8A5028'] as const
const PURPLE = ['#9A63E0', '#5B2A8C'] as const

/** Back wall of dark boards; it stretches downwards. */
const wall = (from: string, to: string) =>
  picture(
    1048,
    160,
    rect(4, 4, 1040, 152, 30, grad(from, to, 'v', [25, 75]), stroke(INK, 6)) +
      each(6, i => rect(148 + i * 150, 8, 4, 144, 0, C.well, 'fill-opacity=".28"')) +
      rect(13, 13, 1022, 134, 22, 'none', `${stroke(C.line, 3)} stroke-opacity=".6"`),
    40,
  )

const STRIPE = 120
/** A red and a white stripe of the awning. The piece is slightly too wide, so that it overlaps the next one. */
const awning = picture(
  STRIPE * 2 + 2,
  170,
  rect(-10, 0, STRIPE * 2 + 20, 30, 0, '#7A4A2C', stroke(INK, 5)) +
    each(2, i => {
      const [left, right] = [i * STRIPE, (i + 1) * STRIPE]
      const cloth = i ? grad('#FFFFFF', '#D5DEFF') : grad('#FF9C88', '#E2504E')
      const hem = `M${left + 4} 92 H${right - 4} V104 C${right - 6} 138 ${left + 6} 138 ${left + 4} 104 Z`
      return (
        path(`M${left} 26 H${right} V104 C${right} 146 ${left} 146 ${left} 104 Z`, cloth, stroke(INK, 5)) +
        path(hem, INK, 'fill-opacity=".16"')
      )
    }) +
    rect(0, 26, STRIPE * 2 + 2, 12, 0, INK, 'fill-opacity=".25"'),
)

const lamp = picture(
  90,
  130,
  glow(45, 78, 45, 45, '#FFE9A0', 0.8) +
    line('M45 0 V44', INK, 5) +
    rect(27, 44, 36, 12, 5, C.gold) +
    path('M29 56 H61 L57 96 H33 Z', grad('#FFF7D0', C.gold)) +
    rect(31, 94, 28, 9, 4, C.gold),
)

/** A board from side to side, 52 high unless it is stretched, with its shadow. */
const board = ([from, to]: readonly [string, string], y: number, height: number, left = -20, width = 400) =>
  rect(left, y + height, width, 12, 0, C.well, 'fill-opacity=".45"') +
  rect(left, y, width, height, 0, grad(from, to), stroke(INK, 5)) +
  rect(left, y + 4, width, height * 0.135, 0, '#FFFFFF', 'fill-opacity=".28"')
/** The whole shelf of a block, with its ends. It begins 3 above the pieces in the cells, which lie before it. */
const shelf = (wood: readonly [string, string]) =>
  picture(
    120,
    70,
    rect(2, 54, 116, 14, 7, C.well, 'fill-opacity=".45"') +
      rect(3, 3, 114, 52, 10, grad(...wood), stroke(INK, 5)) +
      rect(7, 7, 106, 7, 3, '#FFFFFF', 'fill-opacity=".28"'),
    '16,30,30,30',
  )

/** A price tag that hangs from a shelf whose lower edge is at `edge`. */
const tag = (x: number, y: number, width: number, edge: number, from = C.panel, to = C.ground) =>
  line(`M${x + 40} ${edge} V${y + 6} M${x + width - 40} ${edge} V${y + 6}`, INK, 5) +
  rect(x, y, width, 58, 18, C.well, stroke(INK, 5)) +
  rect(x + 4, y + 4, width - 8, 50, 15, grad(from, to), stroke(C.gold, 3))

/** The parts of a cell in front of its goods: a piece of the shelf and the price tag that hangs from it. */
const cell = (isEmote: boolean) => {
  const [edge, from, to] = isEmote ? [238, '#5B3A9C', '#2B1A5C'] : [252, C.panel, C.ground]
  return picture(252, 330, (isEmote ? '' : board(WOOD, 205, 52)) + tag(26, 266, 200, edge, from, to))
}

/** The sign over a block. */
function title(what: string, name: IconName) {
  const width = Math.ceil(textWidth(what, 40)) + 148
  return picture(
    width,
    92,
    rect(4, 4, width - 8, 76, 22, C.goldEdge, stroke(INK, 5)) +
      rect(9, 9, width - 18, 62, 18, grad('#3D4EA8', '#27347C'), stroke(C.gold, 4)) +
      icon(name, 54, 40, 56) +
      lettering((width + 58) / 2, 41, what, 40),
  )
}

/** A digit of a price. Side by side the outlines of digits meet. */
const digit = (value: string) =>
  picture(38, 64, text(19, 32, value, 50, grad('#FFF3C0', C.gold), { edge: '#5A2C08', edgeWidth: 9 }))

export const stall: Drawings = {
  'mall/{0-9}.png': digit,
  'mall/{goods}.png': name => picture(240, 240, at(0, 0, prop(name).body, 2)),
  'mall/awning.png': awning,
  'mall/lamp.png': lamp,
  'mall/bg_sp.png': wall('#33408F', '#1B2359'),
  'mall/bg_sp2.png': wall('#5E46AE', '#281C60'),
  'mall/bg_jbxz.png': wall('#C9702B', '#7A3A1C'),
  'mall/bg_czth.png': wall('#1F8A9C', '#123F66'),
  'mall/shelf.png': shelf(WOOD),
  'mall/shelf2.png': shelf(PURPLE),
  'mall/light.png': picture(126, 130, glow(63, 65, 62, 64, '#BFD0FF', 0.6)),
  'mall/bg_jcdh2.png': cell(false),
  'mall/bg_jcdh3.png': cell(true),
  'mall/tag.png': picture(196, 78, tag(4, 16, 188, 3)),
  'mall/ei.png': picture(
    72,
    72,
    circle(36, 36, 32, '#B678F0', stroke(INK, 5)) +
      circle(36, 36, 27, 'none', stroke('#F0DCFF', 3)) +
      icon('cloak', 36, 36, 44),
  ),
  'mall/bg_xsjx.png': title('限时精选', 'clock'),
  'mall/bg_kbzq.png': title('卡包专区', 'deck'),
  'mall/tt_zybj.png': title('资源补给', 'supply'),
  'mall/tt_bq.png': title('表情', 'chat'),
  'mall/tt_xzbj.png': title('勋章补给', 'medal'),
  'mall/img_czth.png': picture(150, 52, flag(150, 52, '超值特惠')),
  'mall/tt_title.png': words('商店', 60),
}
