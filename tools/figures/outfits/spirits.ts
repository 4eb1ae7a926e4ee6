/*
 * Draws one costume in the colours of an evening sky, with a single palette running through its
 * backdrop, coat and blade.
 */
import { at, both, circle, clip, each, line, path, rect } from '../../art/svg'
import { HEADBAND } from '../headgear'
import { BODY } from '../torso'
import { DYE, type Outfit } from './outfit'

const SKY = [DYE.sun, '#FF9A5C', '#FF6A7A', '#B758B8', '#6A4BC4']
const cloud = (colour: string) =>
  path('M-40 12 C-56 12 -54 -8 -38 -8 C-36 -26 -10 -30 -2 -16 C10 -28 34 -20 32 -4 C50 -8 54 12 38 12 Z', colour)

/** The sun goes down behind him, and clouds take its colours. */
export const sunset: Outfit = {
  // The bands are discs cut off above y -30, -6, 18 and 42, and each covers the lower part of the
  // one before. Their radius is 82 instead of 84, and the outline is drawn again afterwards, so
  // the edge stays whole.
  behind: () =>
    circle(0, -22, 84, SKY[0]) +
    each(4, i => clip(-90, -30 + i * 24, 180, 90, 0, circle(0, -22, 82, SKY[i + 1], ''))) +
    circle(0, -22, 84, 'none') +
    at(-56, 44, cloud('#FFB7A0'), 0.7) +
    at(66, 30, cloud('#E98BC0'), 0.7),
  hat: ({ cloth, trim }) =>
    path(HEADBAND, cloth) +
    path('M-22 -14 A22 22 0 0 1 22 -14 Z', trim) +
    each(5, i => at(0, -14, line('M0 -28 L0 -36', trim, 5), 1, i * 36 - 72)),
  coat: ({ trim }) =>
    path(BODY, SKY[4]) +
    path('M-60 66 C-30 78 30 54 61 66 L60 92 C30 80 -30 104 -60 92 Z', SKY[3], '') +
    both(at(36, 22, cloud('#FFB7A0'), 0.95)) +
    at(0, 34, cloud('#FFE0B0'), 0.8) +
    circle(0, 38, 8, trim),
  // The colour bands have no outline and cover the inner half of the blade's, hence the second,
  // unfilled path on top.
  weapon: ({ trim }) =>
    path('M-11 -16 L-13 -96 L0 -118 L13 -96 L11 -16 Z', SKY[2]) +
    path('M-12 -60 L12 -60 L13 -96 L0 -118 L-13 -96 Z', SKY[0], '') +
    path('M-11 -34 L11 -34 L12 -64 L-12 -64 Z', SKY[1], '') +
    path('M0 -16 L0 -118 L13 -96 L11 -16 Z', '#6A1F5C', 'fill-opacity=".22"') +
    path('M-11 -16 L-13 -96 L0 -118 L13 -96 L11 -16 Z', 'none') +
    rect(-26, -20, 52, 12, 6, trim) +
    rect(-6, -10, 12, 30, 5, '#6A4BC4') +
    circle(0, 24, 8, trim),
}
