/*
 * Fills a table of drawings for the glory road: wide rows, lettering, title ribbons and a gold
 * bar, with `emblem`, `plate` and `sheet` taken over from shared.ts.
 */
import { gem, row } from '../blocks'
import { icon } from '../icons'
import { type Drawings, lettering, picture, words } from '../picture'
import { C, glow, grad, INK, rect, stroke } from '../svg'
import { emblem, plate, sheet } from './shared'

/**
 * The gems sit 34 from either end of the 420, so a new width has to move the right one and resize
 * both frames.
 */
const ribbon = (from: string, to: string) =>
  picture(
    420,
    88,
    rect(3, 3, 414, 78, 20, grad(from, to), stroke(INK, 5)) +
      rect(10, 10, 400, 64, 14, 'none', stroke(C.goldLight, 3)) +
      gem(34, 42) +
      gem(386, 42),
    '30,64,30,64',
  )
/**
 * The bar in img_zhu.png runs from -10 to 130 in a picture 120 high, which keeps its short ends
 * and their outlines out of sight.
 */
export const shop: Drawings = {
  'gloryRoad/img_dfbx.png': picture(
    984,
    240,
    row(984, 240, 32, '#FFB648', '#A8450F', C.goldLight) +
      glow(160, 120, 170, 120, '#FFF3C0', 0.7) +
      icon('box4', 160, 112, 170) +
      lettering(470, 120, '巅峰宝箱', 60),
    '40,40,40,680',
  ),
  'gloryRoad/img_rylz2.png': picture(984, 180, row(984, 180, 32), 44),
  'gloryRoad/ic_ryzl.png': words('荣誉之路', 64),
  'gloryRoad/img_gjry.png': words('最高荣誉', 44, 'white'),
  'gloryRoad/img_sjtq.png': words('赛季特权', 44),
  'gloryRoad/img_sjtq1.png': words('赛季特权', 76),
  'gloryRoad/img_sjtq2.png': plate,
  'gloryRoad/tt_sjtq.png': ribbon('#FF9C88', '#B83A4A'),
  'gloryRoad/tt_sjtq3.png': ribbon('#B678F0', '#5B2A8C'),
  'gloryRoad/img_ryzlbox.png': sheet,
  'gloryRoad/img_zhu.png': picture(
    36,
    120,
    rect(6, -10, 24, 140, 0, C.well, stroke(INK, 4)) + rect(12, -10, 12, 140, 0, grad(C.gold, C.goldDeep, 'h'), ''),
    '0,0,0,0',
  ),
  'gloryRoad/ic_title.png': emblem('trophyRoad'),
  'gloryRoad/tt_title.png': words('荣誉之路', 60),
}
