/*
 * Draws the parts from which cards are put together, and the small icons that stand for attributes
 * on cards and on the hero's page. The parts of a card face are separate pictures, chosen by the
 * keyword in the file name, which arrives as a string and is turned into a number for the plates.
 * Most of the table pairs a file name with the name of an icon; the size comes from the helper, so
 * one edit there resizes a whole group.
 */
import { cardBack, costPlate, keywordPlate, textPlate, upperPlate } from '../cards'
import { type IconName, icon } from '../icons'
import { type Drawings, picture, sign } from '../picture'
import { at, C, rect, stroke, text } from '../svg'

/** Attribute icons, for the cards and, larger, for the hero's page. */
const attribute = (name: IconName) => sign(name, 44)
/**
 * The icon fills 94 percent of its square, about 52.6 here against 41.4 for the small ones.
 */
const large = (name: IconName) => sign(name, 56)
/**
 * Takes the keyword as a number, unlike the functions in the table. At the usual 132 the margin of
 * 40 leaves 52 to stretch; a smaller d must stay above 80 for anything to be left.
 */
const frame = (keyword: number, d = 132) => picture(d, d, keywordPlate(d, keyword), 40)

/**
 * The cost plate ignores its keyword, so each keyword gets the same picture under its own name.
 * The cast to IconName is not checked: a card's name has to be the name of an icon as well. The
 * glow around a card is three lines of 26, 18 and 10 at opacity 0.3 on the same edge; where all
 * overlap they add up to about 66 percent, with 51 and then 30 further out. The widest reaches 13
 * outwards, from 30 to 17, and stays inside the picture.
 */
export const cards: Drawings = {
  'card/img_card_{keyword}pa.png': () => picture(92, 92, at(46, 46, costPlate(41))),
  'card/img_card_{keyword}pb.png': keyword => picture(236, 184, textPlate(+keyword)),
  'card/img_card_{keyword}pc.png': keyword => picture(256, 384, upperPlate(+keyword)),
  'fight_equip/{card}.png': name => sign(name as IconName, 112),
  'fight_card/img_bottom_{keyword}.png': keyword => picture(140, 140, keywordPlate(140, +keyword)),
  'fight_card/img_bk_bj.png': sign('draw', 56),
  'fight_card/img_card3.png': picture(256, 384, cardBack()),
  'fight_card/img_yx.png': picture(
    320,
    448,
    [26, 18, 10]
      .map(width => rect(30, 30, 260, 388, 26, 'none', `${stroke(C.gold, width)} stroke-opacity=".3"`))
      .join('') + rect(30, 30, 260, 388, 26, 'none', stroke('#FFF3C0', 6)),
    70,
  ),
  'fight_card/img_ready2.png': picture(
    620,
    150,
    rect(3, 20, 614, 110, 55, C.well, `${stroke(C.gold, 4)} fill-opacity=".8"`) +
      icon('check', 76, 75, 72) +
      text(340, 58, '已准备', 46, C.goldLight) +
      text(340, 102, '等待对手', 30, C.mist, { regular: true }),
  ),
  'fight_card/img_scbg1.png': picture(80, 20, rect(2, 2, 76, 16, 8, '#7FD4FF', '')),
  'fight_card/img_scbg2.png': picture(80, 20, rect(2, 2, 76, 16, 8, '#FF8A7A', '')),
  'card/ic_shengmingzhi.png': attribute('heart'),
  'card/ic_gongjili.png': attribute('sword'),
  'card/ic_faqiang.png': attribute('staff'),
  'card/ic_gongsu.png': attribute('haste'),
  'card/ic_shecheng.png': attribute('range'),
  'card/ic_hujia.png': attribute('armour'),
  'card/ic_mokang.png': attribute('ward'),
  'card/ic_yisu.png': attribute('boots'),
  'card/ic_mingzhong.png': attribute('hit'),
  'card/ic_shanbi.png': attribute('dodge'),
  'card/ic_baojilv.png': attribute('crit'),
  'card/ic_baojishanghai.png': attribute('critHurt'),
  'card/ic_jianren.png': attribute('tenacity'),
  'card/ic_chuanjia.png': attribute('pierce'),
  'card/ic_fachuan.png': attribute('pierceMagic'),
  'card/ic_yxmj3.png': attribute('crown'),
  'card/ic_jingyan.png': attribute('exp'),
  'card/ic_nengliang.png': attribute('energy'),
  'card/ic_huihebupai.png': attribute('draw'),
  'card/ic_yongjiubupai.png': attribute('drawEver'),
  'hero_scene/ic_shengmingzhi2.png': large('heart'),
  'hero_scene/ic_gongjili2.png': large('sword'),
  'hero_scene/ic_faqiang2.png': large('staff'),
  'hero_scene/ic_gongsu2.png': large('haste'),
  'hero_scene/ic_shecheng2.png': large('range'),
  'hero_scene/ic_hujia2.png': large('armour'),
  'hero_scene/ic_mokang2.png': large('ward'),
  'hero_scene/ic_yisu2.png': large('boots'),
  'hero_scene/ic_mingzhong2.png': large('hit'),
  'hero_scene/ic_shanbi2.png': large('dodge'),
  'hero_scene/ic_baojilv2.png': large('crit'),
  'hero_scene/ic_baojishanghai2.png': large('critHurt'),
  'hero_scene/ic_jianren2.png': large('tenacity'),
  'hero_scene/ic_chuanjia2.png': large('pierce'),
  'hero_scene/ic_fachuan2.png': large('pierceMagic'),
  'hero_scene/ic_lengquesuojian.png': large('cooldown'),
  'hero_scene/ic_wangzhecifu.png': large('crown'),
  'common/ic_jy.png': sign('exp', 48),
  'common/ic_nl.png': sign('energy', 48),
  'common/ic_qh.png': sign('sword', 48),
  'common/ic_fs.png': sign('scroll', 48),
  'hero_card_edit/img_jy.png': picture(64, 64, keywordPlate(64, 1) + icon('exp', 32, 32, 42)),
  'hero_card_edit/img_nl.png': picture(64, 64, keywordPlate(64, 2) + icon('energy', 32, 32, 42)),
  'hero_card_edit/img_qh.png': picture(64, 64, keywordPlate(64, 3) + icon('sword', 32, 32, 42)),
  'hero_card_edit/img_fs.png': picture(64, 64, keywordPlate(64, 4) + icon('scroll', 32, 32, 42)),
  'hero_card_edit/img_jybox.png': frame(1),
  'hero_card_edit/img_nlbox.png': frame(2),
  'hero_card_edit/img_fsbox.png': frame(4),
}
