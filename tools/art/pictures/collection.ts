/*
 * Draws the hero and rune pages: large scenes, frames and groups that stretch, and small badges
 * for level, count and state. Scenes come from other modules as strings for a given width and
 * height, and the table repeats the same two numbers for the picture, so both have to be changed
 * together. Frames, tabs and counters come in pairs for the plain and the chosen state, made by
 * one helper with different colours, so that size and margins agree.
 */
import { gem, hexPlate, medal, panel, row } from '../blocks'
import { icon } from '../icons'
import { type Drawings, lettering, picture, sign, words } from '../picture'
import { blankRune } from '../runes'
import { runeHall } from '../scenery'
import { altar, levelLanes, moonlitSea, runeNiche, theatre } from '../stages'
import { at, C, glow, INK, rect, stroke, text } from '../svg'
import { sheet } from './shared'

/** Hollow frame that stretches. */
const frame = (colour: string, radius = 26) =>
  picture(
    120,
    120,
    rect(6, 6, 108, 108, radius, 'none', stroke(INK, 11)) + rect(6, 6, 108, 108, radius, 'none', stroke(colour, 6)),
    36,
  )
/**
 * The margin of 36 is wider than the corner radius of 26, so corners keep their shape and 48 in
 * the middle stretches.
 */
const group = (edge: string, from = '#33428F', to = '#1B2560') =>
  picture(120, 120, row(120, 120, 26, from, to, edge), 36)
/**
 * Both states measure 72 by 72 and differ in colour only. No margin is set, so the tab is meant
 * for its own size.
 */
const pageTab = (inUse: boolean) =>
  picture(
    72,
    72,
    inUse ? row(72, 72, 18, '#FFB648', '#D9781A', C.goldLight) : row(72, 72, 18, '#2F3D8C', '#212C6B', C.line),
  )
/**
 * The round ends take 3 + 21 = 24, exactly the side margins, which leaves 64 of the width to
 * stretch and 8 of the height.
 */
const countPill = (edge: string) =>
  picture(112, 48, rect(3, 3, 106, 42, 21, C.well, `fill-opacity=".9" ${stroke(edge, 4)}`), '20,24,20,24')

/**
 * Plates and runes that are drawn around their own zero are moved to the middle by at; panels and
 * rows start at the corner and need no shift. Pictures with words, such as the green label, have
 * no margin, except the card panel: its heading lies within the upper 96, so it may grow in height
 * but not in width. The two entries with sheet share one object, and a change to it reaches both.
 */
export const collection: Drawings = {
  'hero_scene/bg_sea.png': picture(1014, 700, moonlitSea(1014, 700, [330, 300, 280], 550)),
  'hero_scene/bg_shore.png': picture(996, 822, moonlitSea(996, 822, [498, 350, 290], 630)),
  'hero_scene/bg_theatre.png': picture(996, 822, theatre(996, 822)),
  'hero_scene/img_lanes.png': picture(1002, 222, levelLanes(1002, 222)),
  'hero_scene/img_emblem.png': picture(200, 200, medal(200, undefined, '#4E63CC', '#1B2456')),
  'hero_scene/img_altar.png': picture(440, 150, at(220, 54, altar)),
  'hero_scene/bg_niche.png': picture(930, 630, runeNiche(930, 630)),
  'hero_scene/bg_kp1.png': picture(160, 160, panel(160, 160, 36, '#4E63CC', '#1B2560'), 48),
  'hero_scene/bg_kp2.png': picture(984, 220, panel(984, 220) + lettering(492, 54, '英雄卡牌', 44), '96,44,44,44'),
  'hero_scene/bg_kp3.png': picture(
    150,
    150,
    glow(75, 75, 75, 75, C.gold, 0.8) + rect(11, 11, 128, 128, 28, 'none', stroke(C.goldLight, 6)),
    48,
  ),
  'hero_scene/bg_kp4.png': sheet,
  'hero_scene/bt_page1.png': pageTab(false),
  'hero_scene/bt_page2.png': pageTab(true),
  'hero_scene/bg_k.png': frame(C.gold),
  'hero_scene/bg_kz.png': group(C.line),
  'hero_scene/bg_kz2.png': group(C.gold, '#4E63CC', '#27347C'),
  'hero_scene/bg_pf.png': sheet,
  'hero_scene/img_card.png': picture(
    256,
    384,
    rect(4, 4, 248, 376, 24, C.well, `fill-opacity=".5" ${stroke(C.line, 5)} stroke-dasharray="18 16"`) +
      icon('plus', 128, 192, 84),
  ),
  'hero_scene/img_hd.png': picture(24, 160, rect(3, 3, 18, 154, 9, '#8FA2E8'), '12,10,12,10'),
  'hero_scene/img_herolv.png': picture(76, 80, at(38, 40, hexPlate(36, '#3D6FD8', '#1C3F86', C.level))),
  'hero_scene/img_k.png': frame(C.line),
  'hero_scene/img_kz.png': group(C.line, '#2F3D8C', '#212C6B'),
  'hero_scene/img_tfksl1.png': countPill(C.line),
  'hero_scene/img_tfksl2.png': countPill(C.gold),
  'hero_scene/img_xzmx.png': words('选择英雄', 56),
  'hero_scene/img_ysjfw.png': sign('rune', 56),
  'hero_scene/img_yxk.png': picture(
    150,
    52,
    rect(3, 3, 144, 46, 23, '#3FB069', stroke('#FFFFFF', 4)) + text(75, 26, '已选择', 32, '#FFFFFF'),
  ),
  'hero_scene/img_yzb.png': picture(
    60,
    60,
    at(30, 30, hexPlate(27, C.good, '#2F8A55', '#E9FFDF')) + icon('check', 30, 29, 40),
  ),
  'hero_scene/img_zz.png': picture(100, 100, rect(0, 0, 100, 100, 28, C.well, 'fill-opacity=".66"'), 32),
  'hero_scene/tt_title.png': words('英雄', 60),
  'rune/img_fwxk.png': picture(56, 60, at(28, 26, blankRune('#D5E2FF'), 0.5)),
  'rune/img_fwxd.png': picture(14, 14, gem(7, 7, 0.52)),
  'rune/img_fwbox3.png': group(C.line),
  'rune/bg_hall.png': picture(1080, 1920, runeHall()),
}
