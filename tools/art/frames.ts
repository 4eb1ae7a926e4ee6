/*
 * Builds the SVG of the frames once, when the module loads, and hands them out by name. A frame
 * starts with `ring`, whose three strokes get narrower so that the wider ones show as rims;
 * ornaments come after it and cover it.
 */
import { ICON } from './icons'
import { at, C, circle, each, INK, line, QUALITY, rect, stroke } from './svg'

/** Frames around a player's head, 148 x 148; the head fits in 116 x 116 at 16, 16. */
const ring = (colour: string, edge: string, width = 16) =>
  rect(12, 12, 124, 124, 30, 'none', stroke(INK, width + 8)) +
  rect(12, 12, 124, 124, 30, 'none', stroke(edge, width)) +
  rect(11, 11, 126, 126, 31, 'none', stroke(colour, width * 0.5))
/**
 * Runs top left, top right, bottom left, bottom right, at 18 or 130 on each axis. Lists and tests
 * on `i` rely on this order: in `frame6`, 0 and 3 put the moons on one diagonal.
 */
const corners = (draw: (i: number) => string) => each(4, i => at(i % 2 ? 130 : 18, i > 1 ? 130 : 18, draw(i)))
const topAndSides = (inner: string, scale = 0.5) => at(74, 14, inner, scale)

export const FRAMES: Record<string, string> = {
  frame0: ring(C.gold, C.goldEdge),
  /** Hemp rope. */
  frame1:
    ring('#E9CF9A', '#C99A5A') +
    rect(12, 12, 124, 124, 30, 'none', `stroke="#8A5A2C" stroke-width="14" stroke-dasharray="3 11"`) +
    corners(() => circle(0, 0, 11, '#E9CF9A') + circle(0, 0, 4, '#8A5A2C', '')),
  frame2: ring('#FFD9C9', '#D9805C') + corners(() => at(0, 0, ICON.shell, 0.5)),
  frame3:
    ring('#D98B4C', '#7A4A2C') +
    corners(i => line(['M-2 -2 L-12 -12', 'M2 -2 L12 -12', 'M-2 2 L-12 12', 'M2 2 L12 12'][i], '#D98B4C', 9)) +
    topAndSides(ICON.anchor),
  frame4: ring('#8FD4FF', '#2E78D0') + at(20, 126, ICON.wave, 0.62) + at(128, 126, ICON.wave, [-0.62, 0.62]),
  frame5: ring('#FFE07A', '#D9781A') + at(18, 24, ICON.lantern, 0.56) + at(130, 24, ICON.lantern, 0.56),
  frame6: ring('#B794FF', '#4A3796') + corners(i => at(0, 0, i % 3 ? ICON.star : ICON.moon, 0.46)),
  frame7: ring(C.gold, '#B83A4A') + topAndSides(ICON.crown, 0.66) + at(74, 134, ICON.glory, 0.5),
  frame8:
    ring(QUALITY[5], '#5B2A8C') +
    at(20, 74, ICON.feather, [-0.6, 0.6]) +
    at(128, 74, ICON.feather, 0.6) +
    topAndSides(ICON.flag, 0.56),
}
/**
 * The name must be a key of `FRAMES`; another one yields undefined.
 */
export const headFrame = (name: string) => FRAMES[name]
