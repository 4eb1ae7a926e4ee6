/*
 * Draws what a newcomer sees while learning: hints, a talking lighthouse, the frames of a tapping
 * hand, covers and pages of a rule book, and lessons made of steps. Functions with parameters
 * build the pictures that come in families, and the record at the end calls them with an icon, a
 * label or colours. Most entries are drawn at once; those with a range in their key are functions
 * that receive the number from the file name as text. Later parts of a sum cover earlier ones, and
 * several figures rely on that.
 */
import { panel, paper } from '../blocks'
import { costPlate } from '../cards'
import { type IconName, icon } from '../icons'
import { ripple } from '../lights'
import { type Drawings, lettering, picture, words } from '../picture'
import { at, C, circle, each, ellipse, fade, glow, grad, INK, line, path, rect, stroke, text, tube } from '../svg'

/** A short instruction with its sign. */
const hint = (name: IconName, label: string, bad = false) =>
  picture(
    480,
    120,
    paper(480, 120, 40) + icon(name, 76, 56, 84) + text(286, 56, label, 42, bad ? '#B4322E' : C.paperInk),
  )
/** Cover of a book that stands for a chapter of the rules. */
const book = (name: IconName, label: string, from: string, to: string) =>
  picture(
    440,
    400,
    rect(6, 14, 428, 380, 30, '#F4E2B8', stroke(INK, 6)) +
      each(3, i => line(`M426 ${40 + i * 8} L426 360`, '#C9A566', 2)) +
      rect(6, 6, 410, 376, 28, grad(from, to), stroke(INK, 6)) +
      rect(6, 6, 46, 376, 24, '#000000', 'fill-opacity=".22"') +
      rect(64, 22, 336, 344, 18, 'none', stroke(C.gold, 5)) +
      at(237, 160, glow(0, 0, 120, 110, '#FFFFFF', 0.45) + icon(name, 0, 0, 170)) +
      text(235, 308, label, 58, '#FFFFFF', { edge: INK, edgeWidth: 11 }),
  )

/** The little lighthouse that leads newcomers through their first match. One hand points to the side or hangs down. */
function keeper(pose: 'side' | 'down') {
  // Used twice in the figure: first filled, then as a bare outline, because the blue band painted
  // in between covers the inner half of the line along the hem.
  const body = 'M-58 128 C-62 60 -50 10 -42 -26 L42 -26 C50 10 62 60 58 128 C40 138 -40 138 -58 128 Z'
  // The point (x, y) must repeat the end of the curve d, since the hand is a separate circle set
  // there. For the left arm both are (-76, 98).
  const arm = (d: string, x: number, y: number) => tube(d, '#E7EAF8', 17, 9) + circle(x, y, 13, C.goldLight)
  // The highlight sits 3 to the right and 5 up in both eyes. It is not mirrored, so the light
  // seems to come from one side.
  const eye = (x: number) => ellipse(x, 30, 9, 13, INK) + circle(x + 3, 25, 4, '#FFFFFF', '')
  // The arms come before the body, which hides where they start. The lamp room follows the face,
  // then the blue rim covers its lower edge and the roof its upper one.
  const figure =
    glow(0, -40, 100, 100, C.goldLight, 0.85) +
    ellipse(0, 134, 74, 13, C.well, 'fill-opacity=".4"') +
    arm('M-46 64 Q-61 106 -76 98', -76, 98) +
    (pose === 'side' ? arm('M46 62 Q73 70 100 58', 100, 58) : arm('M46 60 Q69 112 92 104', 92, 104)) +
    path(body, grad('#FFFFFF', '#D9DFF5'), stroke(INK, 6)) +
    path('M-57 92 C-30 104 30 104 57 92 L58 126 C40 135 -40 135 -58 126 Z', '#4FA8FF', '') +
    path(body, 'none', stroke(INK, 6)) +
    eye(-19) +
    eye(19) +
    ellipse(-36, 52, 10, 6, '#FF9FA8', 'fill-opacity=".7"') +
    ellipse(36, 52, 10, 6, '#FF9FA8', 'fill-opacity=".7"') +
    path('M-12 52 Q0 72 12 52 Z', '#8C2238', stroke(INK, 4)) +
    rect(-34, -78, 68, 52, 8, grad('#FFF7D0', C.coin), stroke(INK, 5)) +
    line('M-12 -76 L-12 -30 M12 -76 L12 -30', INK, 4) +
    rect(-52, -36, 104, 18, 9, '#4FA8FF', stroke(INK, 5)) +
    path('M-46 -76 C-40 -112 40 -112 46 -76 Z', grad('#6FBEFF', '#2E78D0'), stroke(INK, 6)) +
    circle(0, -110, 9, C.gold, stroke(INK, 5))
  // Both poses share one canvas and one origin, so exchanging the pictures leaves the body in
  // place and only the right arm moves. The space is tight: the shadow ends at y 289 of 290 and
  // the glow begins at y 2.
  return picture(260, 290, at(120, 142, figure))
}

/** Bookmark above a page of the rules. */
const bookmark = (top: number, from: string, to: string, edge = '') =>
  picture(
    160,
    130,
    path(
      `M6 140 L6 ${top + 24} C6 ${top + 8} 16 ${top} 32 ${top} L128 ${top} C144 ${top} 154 ${top + 8} 154 ${top + 24} L154 140 Z`,
      grad(from, to),
      stroke(INK, 6),
    ) + edge,
    '44,36,20,36',
  )

/** Dark strip for a hint. */
const pill = (width: number, height: number) =>
  rect(4, 4, width - 8, height - 8, 38, C.well, `fill-opacity=".86" ${stroke(C.gold, 4)}`)

/** Remarks around an enlarged card, which the game shows below them. Each has its place and the end of its line. */
function cardParts() {
  // The first pair is the point on which the label is set, the second the spot on the card where
  // the line ends. The first remark has its paper from x 8 to 252 and points to x 340. A label's x
  // needs 122 of room on either side, half the width of its paper.
  const remarks: [x: number, y: number, toX: number, toY: number, words: string][] = [
    [130, 100, 340, 104, '消耗的能量'],
    [930, 110, 704, 122, '卡牌名称'],
    [930, 230, 706, 206, '对谁有效'],
    [130, 372, 420, 372, '属于哪位英雄'],
    [930, 484, 690, 484, '卡牌效果'],
  ]
  // The line starts at the label's own point and the paper is painted over it, so it seems to come
  // out from the paper's edge whichever way it points.
  const remark = ([x, y, toX, toY, label]: (typeof remarks)[number]) =>
    tube(`M${x} ${y} L${toX} ${toY}`, C.goldLight, 5, 6) +
    circle(toX, toY, 11, C.gold) +
    at(x - 122, y - 38, paper(244, 80, 28)) +
    text(x, y - 2, label, 35, C.paperInk)
  // The strip is 420 wide and starts at 320, so its middle is x 530, half of the picture's width
  // and the point on which the text is set. Moving or widening the strip means moving the text
  // too.
  const end = at(320, 890, pill(420, 84)) + text(530, 931, '点击屏幕继续', 36, '#FFFFFF')
  // Joined with an empty separator, because adding the array straight to a string would put commas
  // between the remarks.
  return picture(1060, 1000, remarks.map(remark).join('') + end)
}

/** A lesson in steps, below a title unless the panel has one. */
function lesson(steps: [IconName, string, string][], title = '') {
  // Room for the title; without one the first panel starts at the upper edge.
  const top = title ? 150 : 0
  // Each step takes 190, a panel of 170 and a gap of 20, and the last gap is taken off again.
  // Three steps below a title give 150 + 570 - 20 = 700, four without a title give 740. At least
  // one step is needed for a sensible height.
  return picture(
    940,
    top + steps.length * 190 - 20,
    lettering(470, 74, title, 68) +
      steps
        .map(([name, head, line1], i) => {
          const y = top + i * 190
          // The sign's centre is 85 down, half of the panel's height. Both texts start at 204, to
          // the right of the ring, and nothing here breaks a long line: up to the panel's edge at
          // 920 there is room for about 22 full-width characters of size 32.
          return (
            at(20, y, panel(900, 170, 32)) +
            at(
              112,
              y + 85,
              circle(0, 0, 60, grad('#5A6FD6', '#27347C'), stroke(INK, 5)) +
                circle(0, 0, 52, 'none', stroke(C.gold, 4)) +
                icon(name, 0, 0, 78),
            ) +
            text(204, y + 58, head, 42, C.goldLight, { anchor: 'start' }) +
            text(204, y + 114, line1, 32, C.light, { anchor: 'start', regular: true })
          )
        })
        .join(''),
  )
}
/** The pointing hand over the ring of its tap. It moves down until the middle frame, and up again. */
function tapping(frame: number) {
  // Half a sine wave over the frames 0 to 8: 0 at the start, about 0.71 at frame 2, 1 at frame 4
  // and back to 0 at the end. The 8 belongs to the nine pictures tx_tp1 to tx_tp9; with another
  // number of frames the hand would not return to its starting point.
  const depth = Math.sin((frame / 8) * Math.PI)
  // The ring appears from frame 4 on, when the hand is at its deepest, and grows from 1/6 to 5/6
  // of its course. It is drawn first so that the hand stays above it. At full depth the hand has
  // moved 10 left and 16 up, from (100, 116) to (90, 100), towards the ring's centre.
  return (
    (frame > 3 ? at(70, 66, ripple(62, (frame - 3) / 6)) : '') +
    at(100 - depth * 10, 116 - depth * 16, icon('finger', 0, 0, 116), 1, -18)
  )
}

/**
 * File numbers start at 1 and frames at 0, hence the +n - 1, whose plus sign also turns the text
 * into a number. The eight tx_t pictures run from 0 to 7/8, stopping short of the full course. The
 * strip from pill is used alone here and also inside cardParts, and the two calls give the same
 * size separately. In edge.png two bands of 28% overlap, so the glow is about 48% strong near the
 * bright core and weaker outside.
 */
export const guide: Drawings = {
  'guide/tdkp.png': hint('finger', '拖动卡牌到战场'),
  'guide/tt_tsnl.png': hint('energy', '先打出能量牌'),
  'guide/tt_tsqp.png': hint('discard', '丢弃一张手牌'),
  'guide/tt_nlbz.png': hint('energy', '能量不足', true),
  'guide/img_g142.png': cardParts(),
  'guide/img_k2.png': picture(
    140,
    140,
    glow(70, 70, 70, 70, '#8FE3FF', 1) +
      at(70, 70, fade(0.55, costPlate(44))) +
      at(
        70,
        70,
        each(6, i => `<g transform="rotate(${i * 60})">${line('M0 -52 L0 -64', '#FFFFFF', 5)}</g>`),
      ),
  ),
  // the client places it by half of its height, so that its lower part frames the fog
  'guide/img_mwts.png': picture(
    1080,
    1100,
    rect(14, 484, 1052, 602, 48, '#B794FF', `fill-opacity=".12" ${stroke('#E8D9FF', 10)} stroke-dasharray="44 30"`),
  ),
  'guide/tx_sz6.png': picture(140, 140, icon('finger', 70, 70, 130)),
  'guide/tx_t{1-8}.png': n => picture(160, 160, at(80, 80, ripple(78, (+n - 1) / 8))),
  'guide/tx_tp{1-9}.png': n => picture(180, 190, tapping(+n - 1)),
  'guide/bg_xszd.png': picture(200, 160, paper(200, 160, 36), 48),
  'guide/img_k4.png': picture(
    120,
    120,
    rect(10, 10, 100, 100, 26, 'none', `${stroke(C.gold, 16)} stroke-opacity=".4"`) +
      rect(10, 10, 100, 100, 26, 'none', stroke('#FFF3C0', 6)),
    40,
  ),
  'guide/tt_jzbt.png': words('新手教学', 64),
  'guide/img_g451.png': picture(
    720,
    360,
    at(10, 10, panel(700, 340, 36)) +
      icon('heroes', 150, 150, 150) +
      icon('right', 288, 150, 70) +
      icon('exp', 410, 150, 110) +
      icon('right', 510, 150, 70) +
      icon('star', 610, 150, 120) +
      text(360, 288, '积累经验，英雄就会升级', 40, C.light),
  ),
  'guide/img_qxzy.png': words('请选择一项', 60),
  'guide/tt_gxhd.png': words('恭喜获得', 72),
  'guide/keeper_side.png': keeper('side'),
  'guide/keeper_down.png': keeper('down'),
  'guide/speech.png': picture(
    200,
    200,
    rect(6, 10, 188, 186, 44, INK, 'fill-opacity=".35"') +
      rect(6, 4, 188, 182, 44, C.goldEdge, stroke(INK, 6)) +
      rect(11, 9, 178, 166, 38, grad('#FFFDF4', '#F6E7C4', 'v', [26, 74]), ''),
    52,
  ),
  'guide/speech_line.png': picture(160, 148, rect(3, 3, 154, 142, 30, 'none', stroke(C.gold, 5)), 40),
  'guide/notch.png': picture(
    90,
    60,
    path('M6 -4 L84 -4 L45 52 Z', '#F6E7C4', stroke(INK, 6)) + rect(9, -8, 72, 11, 0, '#F6E7C4', ''),
  ),
  'guide/more.png': picture(48, 40, path('M6 8 L42 8 L24 34 Z', C.gold, stroke(C.goldEdge, 5))),
  'guide/pill.png': picture(420, 84, pill(420, 84)),
  'guide/trail.png': picture(
    200,
    470,
    path('M100 10 L168 96 L128 96 L116 460 L84 460 L72 96 L32 96 Z', grad(C.goldLight, C.gold), stroke(INK, 7)) +
      fade(0.5, path('M100 30 L140 84 L60 84 Z', '#FFFFFF', '')),
  ),
  'guide/arrow.png': picture(
    200,
    220,
    path('M62 8 L138 8 L138 104 L188 104 L100 208 L12 104 L62 104 Z', grad(C.goldLight, C.goldDeep), stroke(INK, 9)) +
      path('M74 20 L92 20 L92 112 L74 112 Z', '#FFFFFF', 'fill-opacity=".5"'),
  ),
  'guide/edge.png': picture(
    40,
    40,
    [34, 22].map(height => rect(0, 20 - height / 2, 40, height, 0, C.gold, 'fill-opacity=".28"')).join('') +
      rect(0, 15, 40, 10, 0, C.goldLight, ''),
    '0,4,0,4',
  ),
  'guide_panel/bt_wfgz.png': book('rule', '玩法规则', '#5F8BFF', '#2E46B0'),
  'guide_panel/bt_mcjs.png': book('book', '名词解释', '#4FC6A0', '#1F7A5A'),
  'guide_panel/bt_sjsm.png': book('map', '事件说明', '#4FC6C0', '#1F7F94'),
  'guide_panel/bt_zbtj.png': book('helmet', '装备图鉴', '#FF9C6E', '#B8443A'),
  'guide_panel/bt_zftj.png': book('bless', '祝福图鉴', '#B98AFF', '#6234B0'),
  'guide_panel/bt_glhj.png': picture(
    904,
    150,
    paper(904, 150, 34) + icon('advice', 300, 70, 96) + text(500, 68, '攻略合集', 56, C.paperInk),
  ),
  'guide_panel/shelf.png': picture(
    240,
    240,
    rect(4, 4, 232, 232, 50, INK, '') +
      rect(10, 10, 220, 220, 44, grad('#5A3A2A', '#2E1C22', 'v', [24, 76]), '') +
      rect(19, 19, 202, 202, 36, 'none', stroke(C.gold, 5)),
    56,
  ),
  'guide_panel/board.png': picture(
    120,
    48,
    rect(4, 4, 112, 40, 12, grad('#9A6A40', '#6E4526'), stroke(INK, 6)) + rect(14, 10, 92, 6, 3, '#D9A66E', ''),
    '0,24,0,24',
  ),
  'guide_panel/page.png': picture(
    240,
    240,
    rect(6, 6, 228, 228, 36, '#7A3F22', stroke(INK, 7)) +
      rect(16, 14, 208, 206, 24, '#D9B778', stroke(C.goldInk, 3)) +
      rect(20, 14, 200, 200, 22, grad('#FFF9E6', '#F1DFB6', 'v', [24, 76]), ''),
    52,
  ),
  'guide_panel/mark_on.png': bookmark(6, '#FFF9E6', '#FFF9E6', rect(30, 14, 100, 9, 4, C.gold, '')),
  'guide_panel/mark_off.png': bookmark(18, '#C0563A', '#8A3424'),
  'guide_panel/tint.png': picture(80, 80, rect(0, 0, 80, 80, 18, '#D9A85A', 'fill-opacity=".2"'), 24),
  'modelExplain/img_guidedz.png': lesson([
    ['heroes', '轮流选人', '双方轮流选出五位英雄，可以与对手选同一位。'],
    ['deck', '出牌与布阵', '每回合用能量出牌、调整站位、穿戴装备。'],
    ['home', '守住防御塔', '赢下战斗就攻击对方的塔，三座塔全毁即败。'],
    ['star', '赢取星星', '胜利得星，升上更高的段位。'],
  ]),
  'modelExplain/img_guideky.png': lesson([
    ['flame', '自带阵容', '直接使用编好的卡组，不再选人。'],
    ['deck', '卡牌与符文', '每名英雄带六张自选卡牌和一个符文。'],
    ['star', '独立段位', '狂野段位单独计算，奖励也单独领取。'],
  ]),
  'modelExplain/img_guidemx.png': lesson([
    ['map', '跨越群岛', '沿着航线逐关前进，每关都有新的对手。'],
    ['shop', '途中的事件', '商店、宝箱、神像和交易所，选择你的路。'],
    ['bless', '祝福与契约', '祝福带来增益，契约有得也有失。'],
    ['box3', '通关奖励', '走完一座岛屿，打开岛上的宝箱。'],
  ]),
  'modelExplain/img_guidezbpvp.png': lesson(
    [
      ['supply', '用银币购买', '把商店里的装备拖到英雄身上，就买下了。'],
      ['buy', '一键购买', '第二回合起，商店旁的按钮会自动选购装备。'],
      ['anvil', '自动合成', '每名英雄最多三件，两件基础装备会合成一件。'],
    ],
    '对战中的装备',
  ),
  'modelExplain/img_guidezbpve.png': lesson(
    [
      ['box2', '收集装备', '战斗、宝箱和商店都会得到装备。'],
      ['swap', '穿戴装备', '把背包里的装备拖到英雄身上，就穿上了。'],
      ['anvil', '神匠工坊', '神匠打造的装备闪着金光，属性更高。'],
    ],
    '冒险中的装备',
  ),
}
