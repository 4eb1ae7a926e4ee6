import { badge, buttonFace, panel, paper } from '../blocks'
import { costPlate, textPlate, upperPlate } from '../cards'
import { type IconName, icon } from '../icons'
import { ripple } from '../lights'
import { type Drawings, lettering, picture, words } from '../picture'
import { at, C, circle, each, fade, glow, grad, INK, line, rect, stroke, text, tube } from '../svg'

/** A short order to the player, with its sign. */
const hint = (name: IconName, label: string, bad = false) =>
  picture(
    480,
    120,
    paper(480, 120, 40) + icon(name, 76, 56, 84) + text(286, 56, label, 42, bad ? '#B4322E' : C.paperInk),
  )
/** Chapter of the rules, as a button 460 wide. */
const chapter = (name: IconName, label: string) =>
  picture(
    460,
    180,
    buttonFace(460, 180, 'blue', 36) +
      icon(name, 98, 84, 118) +
      text(302, 84, label, 52, '#FFFFFF', { edge: '#26307C', edgeWidth: 9 }),
  )

/** A card with a remark for each of its parts: where the remark stands, and where its line ends. */
function cardParts() {
  const remarks: [x: number, y: number, toX: number, toY: number, words: string][] = [
    [130, 96, 322, 104, '消耗的能量'],
    [770, 96, 560, 116, '卡牌名称'],
    [770, 236, 558, 180, '对谁有效'],
    [130, 336, 376, 290, '属于哪位英雄'],
    [770, 436, 536, 396, '卡牌效果'],
  ]
  const card =
    upperPlate(1) +
    icon('book', 128, 132, 104) +
    text(150, 38, '灯下苦读', 36, '#FFFFFF', { edge: '#1B4F3C', edgeWidth: 7 }) +
    at(196, 72, badge(48, 'r51')) +
    at(10, 190, textPlate(1)) +
    text(128, 210, '潮歌', 24) +
    text(128, 280, '潮歌获得', 28, C.paperInk, { regular: true }) +
    text(128, 316, '20点经验', 28, C.paperInk, { regular: true }) +
    at(20, 22, costPlate(42) + text(0, 0, '2', 48, '#FFFFFF', { edge: '#123A80', edgeWidth: 7 }))
  const remark = ([x, y, toX, toY, label]: (typeof remarks)[number]) =>
    tube(`M${x} ${y} L${toX} ${toY}`, C.goldLight, 4, 5) +
    circle(toX, toY, 9, C.gold) +
    at(x - 116, y - 34, paper(232, 72, 26)) +
    text(x, y - 2, label, 32, C.paperInk)
  return picture(900, 540, panel(900, 540, 40) + at(322, 78, card) + remarks.map(remark).join(''))
}

/** What to know of something, step by step, below a title unless the panel has one. */
function lesson(steps: [IconName, string, string][], title = '') {
  const top = title ? 150 : 0
  return picture(
    940,
    top + steps.length * 190 - 20,
    lettering(470, 74, title, 68) +
      steps
        .map(([name, head, line1], i) => {
          const y = top + i * 190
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
/** The pointing hand over the ring of its tap; it goes down until the middle frame. */
function tapping(frame: number) {
  const depth = Math.sin((frame / 8) * Math.PI)
  return (
    (frame > 3 ? at(70, 66, ripple(62, (frame - 3) / 6)) : '') +
    at(100 - depth * 10, 116 - depth * 16, icon('finger', 0, 0, 116), 1, -18)
  )
}

export const guide: Drawings = {
  'guide/tdkp.png': hint('finger', '拖动卡牌到战场'),
  'guide/tt_tsnl.png': hint('energy', '先使用能量卡'),
  'guide/tt_tsqp.png': hint('discard', '弃掉一张手牌'),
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
  'guide/img_mwts.png': picture(
    1080,
    900,
    rect(14, 14, 1052, 872, 48, '#B794FF', `fill-opacity=".12" ${stroke('#E8D9FF', 10)} stroke-dasharray="44 30"`),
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
  'guide_panel/bt_wfgz.png': chapter('rule', '玩法规则'),
  'guide_panel/bt_mcjs.png': chapter('book', '名词解释'),
  'guide_panel/bt_sjsm.png': chapter('map', '事件说明'),
  'guide_panel/bt_zbtj.png': chapter('helmet', '装备图鉴'),
  'guide_panel/bt_zftj.png': chapter('bless', '祝福图鉴'),
  'guide_panel/bt_glhj.png': chapter('advice', '攻略合集'),
  'modelExplain/img_guidedz.png': lesson([
    ['heroes', '轮流选人', '双方各选五位英雄，先选的人先亮牌。'],
    ['deck', '出牌与布阵', '每回合用能量出牌、调整站位、穿戴装备。'],
    ['home', '守住灯塔', '赢下战斗的一方攻击灯塔，三座全灭即败。'],
    ['star', '赢取星星', '胜利得星，升上更高的段位。'],
  ]),
  'modelExplain/img_guideky.png': lesson([
    ['flame', '自带阵容', '直接使用编好的卡组，不再选人。'],
    ['bolt', '节奏更快', '能量和经验都更多，几回合就分胜负。'],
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
      ['supply', '购买补给', '每回合用补给币在商店里购买装备。'],
      ['bag', '拖给英雄', '把背包里的装备拖到英雄身上，最多三件。'],
      ['anvil', '自动合成', '两件基础装备会合成一件更强的装备。'],
    ],
    '对战中的装备',
  ),
  'modelExplain/img_guidezbpve.png': lesson(
    [
      ['box2', '收集装备', '战斗、宝箱和商店都会得到装备。'],
      ['swap', '随时调整', '战斗之间可以在英雄之间更换装备。'],
      ['anvil', '神匠工坊', '神匠打造的装备闪着金光，属性更高。'],
    ],
    '冒险中的装备',
  ),
}
