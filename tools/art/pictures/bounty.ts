/*
 * Draws the bounty run: the treasure island in two sizes, the lamps on their shelf, the plates for
 * gains and wins, and the lettering. One palm and one lamp are drawn once around fixed points and
 * reused at other scales, mirrored or grey. Wide scenes are plain strings or functions that the
 * table wraps into pictures with a size, while smaller plates are finished pictures already. The
 * size given in the table has to agree with the one the scene was drawn for.
 */
import { panel, ribbon } from '../blocks'
import { bountyBox } from '../chests'
import { icon } from '../icons'
import { beams } from '../lights'
import { type Drawings, digits, lettering, picture, sign, words } from '../picture'
import { cloudBank, glints, moonDisc, nightSea, stars } from '../scenery'
import { at, C, clip, dice, each, ellipse, glow, grad, grey, INK, line, path, rect, stroke, text, tube } from '../svg'
import { dashed } from './rooms'
import { plate } from './shared'

/**
 * The foot of the trunk is at 0, 0, so scaling keeps the tree on its ground and a negative
 * horizontal scale mirrors it. The leaves start at the top of the trunk, -6, -70, and turn in
 * steps of 52 degrees from -200 to 8.
 */
const palm =
  line('M0 0 C4 -30 2 -52 -6 -70', INK, 18) +
  line('M0 0 C4 -30 2 -52 -6 -70', '#7A4A2C', 11) +
  each(5, i =>
    at(
      -6,
      -70,
      path('M0 0 C14 -26 44 -26 58 0 C38 -8 18 -6 0 0 Z', i % 2 ? '#3FA866' : '#2F8A55', stroke(INK, 3)),
      1,
      i * 52 - 200,
    ),
  )

/** The treasure's island in front of the moon; the chest stands on its middle. */
const island =
  nightSea([540, 330, 236], 520) +
  path('M60 640 C150 540 330 506 540 506 C750 506 930 540 1020 640 C900 690 180 690 60 640 Z', '#8A6A3E', '') +
  path(
    'M90 628 C180 540 340 508 540 508 C740 508 900 540 990 628 C860 668 220 668 90 628 Z',
    grad('#F4DCA2', '#D3A763'),
    stroke(INK, 6),
  ) +
  path('M150 590 C230 540 330 520 400 518 C330 560 240 590 150 590 Z', '#74B98A', '') +
  path('M930 590 C850 540 750 520 680 518 C750 560 840 590 930 590 Z', '#74B98A', '') +
  at(196, 570, palm, 2.9) +
  at(892, 572, palm, [-2.5, 2.5]) +
  at(120, 612, palm, 1.5)

/** The island as a picture in a panel. */
function smallIsland(w: number, h: number) {
  // Stars and glints draw from this one sequence, stars first, so another number of stars would
  // also move the glints.
  const roll = dice(5)
  // The water line, 410 for a height of 590, from which beach, palms and shadow are measured. The
  // beach's x values are fixed, though, and are centred only for a width of 948.
  const sea = h - 180
  // The sky reaches 4 below the water line so that no seam opens there. The sea comes after the
  // moon and hides the part of it that would hang below the horizon.
  return clip(
    0,
    0,
    w,
    h,
    26,
    rect(0, 0, w, sea + 4, 0, grad('#141A52', '#6A5CC8'), '') +
      stars(roll, 40, w, sea * 0.8, 0.5) +
      moonDisc(w / 2, 236, 210) +
      rect(0, sea, w, 190, 0, grad('#4A5FC8', '#1B2566'), '') +
      glints(roll, w / 2, sea, 14) +
      path(
        `M84 ${sea + 96} C244 ${sea - 40} 704 ${sea - 40} 864 ${sea + 96} C674 ${sea + 150} 274 ${sea + 150} 84 ${sea + 96} Z`,
        grad('#F3D9A4', '#C99A5A'),
        stroke(INK, 6),
      ) +
      at(184, sea + 72, palm, 2.7) +
      at(764, sea + 72, palm, [-2.5, 2.5]) +
      ellipse(w / 2, sea + 66, 170, 24, '#8A6030', 'fill-opacity=".4"'),
  )
}

/**
 * Shared by the burning and the spent lamp, which therefore stand at the same place in pictures of
 * equal size. Only the lamp goes through grey; the cross is added afterwards and keeps its red.
 */
const lamp = icon('lantern', 60, 76, 118)
/** The shelf for the lamps of the run; the last lamp has a light of its own. */
const shelf = clip(
  0,
  0,
  864,
  360,
  24,
  rect(0, 0, 864, 360, 0, grad('#191C5C', '#3B2F86'), '') +
    glow(690, 200, 330, 260, '#FFB45A', 0.5) +
    rect(0, 300, 864, 60, 0, grad('#A8714F', '#6E4540'), '') +
    line('M0 300 H864', INK, 6),
)
/**
 * The light sits at 82, above the middle at 106, which leaves the lower part of the plate darker.
 */
const gain = picture(
  204,
  212,
  rect(3, 3, 198, 206, 26, INK, '') +
    rect(8, 8, 188, 196, 22, grad('#4E63CC', '#27347C'), stroke('#8FA8FF', 4)) +
    glow(102, 82, 90, 80, '#FFE9A0', 0.55),
)
/**
 * The colour changes between 24 and 76 percent of the face, about 62 to 178, which is inside the
 * part from 60 to 180 that stretches.
 */
const seaPlate = picture(
  240,
  240,
  rect(4, 4, 232, 232, 44, INK, '') +
    rect(9, 9, 222, 222, 40, grad('#2C62A8', '#152058', 'v', [24, 76]), '') +
    rect(16, 16, 208, 208, 34, 'none', `${stroke('#8FD0FF', 4)} stroke-opacity=".6"`),
  60,
)
/** Text with a gap in the middle, where the percentage stands. */
const over = picture(
  700,
  108,
  rect(3, 3, 694, 102, 51, INK, 'fill-opacity=".8"') +
    rect(6, 6, 688, 96, 48, 'none', stroke(C.gold, 4)) +
    icon('crown', 80, 52, 76) +
    text(210, 52, '超过', 44, C.light) +
    text(562, 52, '的玩家', 44, C.light),
)

/**
 * Each digit gets a width of its own, its measured width plus 48, but all are 140 high: 96 * 1.45
 * rounded up. The upper margin of 96 keeps the headings of the reward panels unstretched when a
 * panel grows taller; a change of width would pull the words, which lie between the side margins.
 * The island's background stretches only between 1700 and 1820, far below the beach.
 */
export const bounty: Drawings = {
  'bounty_scene/{0-9}.png': digits(96),
  'bounty_scene/tt_s.png': words('胜', 80),
  'bounty_scene/ic_bx{wins}.png': wins => picture(280, 290, at(140, 166, bountyBox(+wins))),
  'bounty_scene/ic_jb.png': sign('gold', 56),
  'bounty_scene/img_xznc.png': words('选择英雄', 76),
  'bounty_scene/img_xzcz.png': words('选择卡牌', 76),
  'bounty_scene/bg_sjrc.png': picture(1080, 1920, island, '1700,4,100,4'),
  'bounty_scene/img_jlk.png': picture(984, 260, panel(984, 260) + lettering(492, 54, '当前奖励', 44), '96,44,44,44'),
  'bounty_scene/img_jlk2.png': picture(
    984,
    260,
    panel(984, 260, 32, '#4A3796', '#241A5C') + lettering(492, 54, '下一场奖励', 44),
    '96,44,44,44',
  ),
  'bounty_scene/img_cloud.png': picture(520, 220, cloudBank(520, 220)),
  'bounty_scene/img_light2.png': picture(640, 640, at(320, 320, beams(320, '#FFD873', 14))),
  'bounty_scene/img_k.png': plate,
  'bounty_scene/lamp.png': picture(120, 150, glow(60, 78, 60, 66, C.goldLight, 0.9) + lamp),
  'bounty_scene/lamp_out.png': picture(
    120,
    150,
    grey(lamp) + tube('M26 44 L94 112', C.bad, 15, 9) + tube('M94 44 L26 112', C.bad, 15, 9),
  ),
  'bounty_scene/place.png': dashed('#8FD0FF'),
  'bounty_scene/sea.png': seaPlate,
  'bounty_scene/gain.png': gain,
  'bounty_scene/wins.png': picture(480, 146, ribbon(480, 146, '#5A6FD6', '#2F3F9C', C.gold)),
  'bounty_scene/wins_over.png': picture(760, 236, ribbon(760, 236, '#6A5CE0', '#33308F', C.gold)),
  'bounty_scene/over.png': over,
  'bounty_scene/isle.png': picture(948, 590, smallIsland(948, 590)),
  'bounty_scene/shelf.png': picture(864, 360, shelf),
}
