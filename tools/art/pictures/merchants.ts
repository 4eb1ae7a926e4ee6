/*
 * Draws the parts of the merchants' stalls as SVG markup and lists them by output path. The small
 * builders return strings that are joined with +, so what stands later in a sum is painted over
 * what stands before it. The four entries with braces are functions: they look the name from the
 * braces up in the table of trades and hand its values to a builder. The other entries are
 * finished pictures, made while the module loads.
 */
import { figure } from '../../figures/portrait'
import { hexPlate } from '../blocks'
import { type IconName, icon } from '../icons'
import { type Drawings, picture } from '../picture'
import { at, C, each, glow, grad, INK, line, path, rect, shade, stroke } from '../svg'

/** The merchants of a run: one stall in four colours, and what hangs above the decks. */

interface Trade {
  /**
   * Colour of stripes 0, 2, 4, 6 and 8 of the awning, so both outer stripes have it; the four
   * between them are cream.
   */
  cloth: string
  wood: string
  keeper: number
  sign: IconName
  /** Goods on the shelves: four above, four below. */
  goods: IconName[]
}

/**
 * The keys must match the names in the braces below. Record<string, Trade> lets a misspelt key
 * compile, and its lookup gives undefined, on which the builders throw.
 */
const trades: Record<string, Trade> = {
  equipment: {
    cloth: '#4FA8FF',
    wood: '#7A4A38',
    keeper: 130101,
    sign: 'helmet',
    goods: ['hammer', 'shield', 'bow', 'axe', 'helmet', 'armour', 'anvil', 'boots'],
  },
  card: {
    cloth: '#A56BE0',
    wood: '#4A3A8A',
    keeper: 110901,
    sign: 'book',
    goods: ['scroll', 'potion', 'book', 'map', 'deck', 'book', 'scroll', 'lantern'],
  },
  rune: {
    cloth: '#E2504E',
    wood: '#7C3048',
    keeper: 130901,
    sign: 'rune',
    goods: ['rune', 'flame', 'rune', 'spark', 'wave', 'rune', 'leaf', 'rune'],
  },
  training: {
    cloth: '#4FBF74',
    wood: '#2F6A5E',
    keeper: 140101,
    sign: 'dummy',
    goods: ['sword', 'shield', 'bow', 'axe', 'boots', 'staff', 'dummy', 'hammer'],
  },
}

/**
 * Tops of the two boards. Goods are 76 high and centred 38 above, so on the upper board they reach
 * from 138 to 214 and seem to stand on it.
 */
const SHELVES = [214, 334]
/**
 * The x values belong to the goods by index: 0 to 3 stand on the upper board, 4 to 7 on the lower,
 * and a ninth would have no x. They leave the middle free, from 292 to 656 above and from 222 to
 * 726 below.
 */
const wall = ({ goods, wood }: Trade) =>
  rect(4, 4, 940, 480, 0, grad(shade(wood, -0.55), shade(wood, -0.3)), stroke(INK, 8)) +
  SHELVES.map(y => rect(20, y, 908, 14, 5, shade(wood, 0.05), stroke(INK, 5))).join('') +
  goods
    .map((name, i) => icon(name, [170, 254, 694, 778, 94, 184, 764, 854][i], SHELVES[i < 4 ? 0 : 1] - 38, 76))
    .join('') +
  glow(474, 254, 300, 226, '#FFD873', 0.6)

/** Striped cloth on a beam, 1080 wide, with the sign of the trade on its middle. */
function awning(cloth: string, wood: string, sign: IconName, length: number): string {
  // Width of a stripe at the beam and at the hem. Nine make about 960 at the top, from 60 to 1020,
  // and 1040 below, from 20 to 1060, so the cloth flares evenly about 540.
  const [near, far] = [106.7, 115.6]
  const stripe = (i: number) => {
    const [left, right, low] = [20 + i * far, 20 + (i + 1) * far, 60 + length]
    return path(
      `M${60 + i * near} 60 L${60 + (i + 1) * near} 60 L${right} ${low} C${right} ${low + 46} ${left} ${low + 46} ${left} ${low} Z`,
      i % 2 ? '#FFF3DC' : cloth,
      stroke(INK, 7),
    )
  }
  // The beam must follow the stripes, because it hides their upper ends at 60.
  return (
    each(9, stripe) +
    rect(40, 36, 1000, 40, 16, wood, stroke(INK, 7)) +
    at(540, 66, hexPlate(62, C.goldLight, C.goldDeep, '#FFF3C0') + icon(sign, 0, 0, 76))
  )
}

/** A counter whose front stretches downwards. */
const counter = ({ wood }: Trade) =>
  rect(24, 54, 1012, 180, 20, grad(shade(wood, -0.1), shade(wood, -0.5), 'v', [28, 80]), stroke(INK, 8)) +
  each(8, i => line(`M${70 + i * 131} 62 V222`, shade(wood, -0.4), 5)) +
  rect(4, 4, 1052, 54, 16, grad('#F0C58A', '#B9793F'), stroke(INK, 8))

const lantern =
  line('M130 6 V54', INK, 7) +
  glow(130, 100, 126, 100, '#FFD873', 0.9) +
  path('M100 62 H160 L168 124 H92 Z', grad('#FFF3C0', '#FFB03A'), stroke(INK, 6)) +
  rect(106, 52, 48, 14, 6, C.wood, stroke(INK, 5))

/** Water that runs over a rim of stone. */
const spring =
  each(12, i => {
    // The remainder makes the lower ends uneven but the same on each run: 130, 167, 154 and 141
    // for the first four. A streak is as wide as the step of 82, so neighbours touch.
    const [x, low] = [70 + i * 82, 130 + ((i * 37) % 50)]
    return path(
      `M${x - 30} 60 H${x + 52} V${low} C${x + 52} ${low + 30} ${x - 30} ${low + 30} ${x - 30} ${low} Z`,
      i % 2 ? '#7FD6F4' : '#4FB4E6',
      stroke(INK, 6),
    )
  }) +
  rect(16, 26, 1048, 56, 24, grad('#C5CFFA', '#6F7FD0'), stroke(INK, 8)) +
  line('M50 44 H1030', '#F4F7FF', 7) +
  at(540, 66, hexPlate(62, '#A9E8FF', '#2E8FE0', '#E2F7FF') + icon('fountain', 0, 0, 80))
/** Glints on the running water, which repeat after 80. */
const glints = each(12, i => each(2, j => line(`M${24 + i * 82} ${16 + j * 80 + (i % 3) * 14} v26`, '#E2F7FF', 7)))

/**
 * The water picture is 160 high, two periods of the glints. They lie between 16 and 70 and between
 * 96 and 150, so none is cut where one copy meets the next.
 */
export const merchants: Drawings = {
  'adventure_stall/wall_{card,equipment,rune,training}.png': trade => picture(948, 488, wall(trades[trade])),
  'adventure_stall/keeper_{card,equipment,rune,training}.png': trade =>
    picture(520, 520, at(260, 512, figure(trades[trade].keeper), 2.05)),
  'adventure_stall/counter_{card,equipment,rune,training}.png': trade =>
    picture(1060, 240, counter(trades[trade]), '70,40,50,40'),
  'adventure_stall/awning_{card,equipment,rune,training}.png': trade => {
    const { cloth, sign, wood } = trades[trade]
    // With a length of 130 the curved hem reaches 60 + 130 + 34.5 = 224.5 of the 240 available. A
    // longer cloth needs a higher picture.
    return picture(1080, 240, awning(cloth, shade(wood, 0.1), sign, 130))
  },
  'adventure_stall/awning_trade.png': picture(1080, 210, awning(C.goldDeep, C.goldEdge, 'swap', 90)),
  'adventure_stall/awning_water.png': picture(1080, 220, spring),
  'adventure_stall/img_water.png': picture(960, 160, glints),
  'adventure_stall/img_lantern.png': picture(260, 204, lantern),
  'adventure_stall/img_shelf.png': picture(
    316,
    240,
    glow(158, 110, 150, 110, '#FFE9A0', 0.4) + rect(18, 206, 280, 16, 8, '#E9B878', stroke(INK, 5)),
  ),
  'adventure_stall/img_medal.png': picture(
    200,
    200,
    glow(100, 100, 100, 100, C.gold, 0.55) +
      at(
        100,
        100,
        `<circle r="84" fill="${grad('#7C93F2', '#3A4AA0')}" ${stroke(INK, 8)}/><circle r="75" fill="none" ${stroke(C.gold, 8)}/>`,
      ),
  ),
}
