/*
 * Draws the scene in which a blessing or a pact is offered: background, figures, their glowing
 * eyes and the frames of the choices. A mood supplies the colours of the background, picked by the
 * same name that fills the placeholder of the file. The eyes are pictures of their own, cut from
 * the figure's coordinates at the figure's scale, so both have to change together.
 */
import { demon, halo, pupils, statue } from '../idols'
import { rays } from '../lights'
import { type Drawings, picture } from '../picture'
import { at, C, circle, each, fade, glow, grad, INK, line, path, rect, stroke } from '../svg'

/** The figures that offer blessings and pacts, behind their table. */

interface Mood {
  /**
   * Exactly two colours, because the pair is spread into the first two parameters of grad.
   */
  sky: [top: string, low: string]
  light: string
  table: [top: string, low: string]
}
/**
 * The keys have to match the names in the placeholder below. The type accepts any string, so a
 * missing mood would show only when shrine takes it apart and throws.
 */
const moods: Record<string, Mood> = {
  bless: { sky: ['#101844', '#4F58C8'], light: '#FFE9A0', table: ['#3A4AA0', '#0D1238'] },
  demon: { sky: ['#2A0E2C', '#7C1F36'], light: C.bad, table: ['#5C2040', '#1B0A20'] },
}

/** Background with the table, higher than any screen. The table's edge lies at 1030. */
function shrine({ light, sky, table }: Mood): string {
  // Remainders scatter the stars without chance, so each run gives the same sky. Star 3 stands at
  // 1191 % 1080 = 111 and 1839 % 1100 = 739, with radius 2 and opacity 0.5.
  const star = (i: number) =>
    circle((i * 397) % 1080, (i * 613) % 1100, 2 + (i % 3), '#FFFFFF', `fill-opacity="${0.2 + (i % 5) / 10}"`)
  // The table is painted after the stars and rays and hides what reaches below its edge. That edge
  // curves up to about 962 in the middle, and its ends lie outside the picture so that no side
  // outline shows.
  return (
    rect(0, 0, 1080, 2400, 0, grad(...sky), '') +
    each(60, star) +
    at(540, 660, glow(0, 0, 620, 620, light, 0.35) + fade(0.8, rays(620, 18))) +
    path('M-40 1030 C240 940 840 940 1120 1030 V2410 H-40 Z', grad(...table), stroke(INK, 8)) +
    line('M-40 1046 C240 956 840 956 1120 1046', light, 5) +
    glow(540, 1240, 620, 260, light, 0.3)
  )
}

const finger =
  rect(-24, -46, 48, 104, 24, grad('#E2504E', '#8C2238'), stroke(INK, 8)) +
  path('M-17 40 L0 92 L17 40 Z', '#FFF3DC', stroke(INK, 6))
/**
 * The fingers stand at x 48, 96, 144 and 192, one finger's width apart, and the outer two hang 8
 * lower: 72 against 64.
 */
const claw = each(4, i => at(120 + (i - 1.5) * 48, 60 + Math.abs(i - 1.5) * 8, finger))

const frame = (from: string, to: string, edge: string, width: number) =>
  picture(
    120,
    120,
    rect(4, 4, 112, 112, 36, grad(from, to, 'v', [30, 70]), stroke(INK, 8)) +
      rect(16, 16, 88, 88, 26, 'none', stroke(edge, width)),
    44,
  )

/**
 * The shift brings the eyes to the middle of their small picture: 30 + 132 * 1.12 sends the
 * figure's height of -132 to 30. In the large picture the same point lies at 430 - 147.84 =
 * 282.16, where the eyes have to be laid.
 */
export const blessings: Drawings = {
  'adventure_choice/{bless,demon}.jpg': name => picture(1080, 2400, shrine(moods[name])),
  'adventure_choice/img_bless.png': picture(940, 780, at(470, 430, statue, 1.12)),
  'adventure_choice/img_demon.png': picture(560, 660, at(280, 360, demon, 1.28)),
  'adventure_choice/img_eye_bless.png': picture(180, 60, at(90, 30 + 132 * 1.12, halo, 1.12)),
  'adventure_choice/img_eye_demon.png': picture(220, 40, at(110, 20 - 14 * 1.28, pupils, 1.28)),
  'adventure_choice/img_claw.png': picture(240, 180, claw),
  'adventure_choice/img_cord.png': picture(
    14,
    16,
    rect(0, 0, 14, 16, 0, '#8A5A24', '') + rect(4, 0, 6, 16, 0, C.gold, ''),
  ),
  'adventure_choice/box_{bless,demon}.png': name =>
    name === 'bless' ? frame('#2F3F9C', '#141B48', '#5466BE', 4) : frame('#5C2040', '#2E1030', '#A8506A', 4),
  'adventure_choice/on_{bless,demon}.png': name =>
    name === 'bless' ? frame('#5A6FD6', '#27347C', C.gold, 8) : frame('#B5384E', '#4A1230', C.gold, 8),
}
