/*
 * Builds the SVG of a face that shows a mood: eyes and mouths are made for all three moods, and
 * the one asked for is picked at the end. Pieces are joined in paint order, so the visor lies
 * under the eyes and the tusks lie over the mouth.
 */
import { both, C, ellipse, INK, line, path, star } from '../art/svg'
import { tusk, visor } from './head'
import type { Traits } from './traits'

/** Mood of an emote: in love, proud, or exhausted. */
export type Mood = 'heart' | 'star' | 'drop'
/** Eyes and mouth of a mood. A mask shows only the eyes. */
export function mimic({ race, profession }: Traits, mood: Mood): string {
  const ink = race === 54 ? '#7CF0FF' : INK
  const eyes = {
    heart: both(line('M11 9 C15 -2 25 -2 29 9', ink, 6)),
    star: race === 54 ? both(path(star(11, 0.45, 5, 19, 4), ink, '')) : both(path(star(14, 0.45, 5, 20, 5), C.gold)),
    drop: line('M-30 -3 L-14 4 L-30 11', ink, 6) + line('M30 -3 L14 4 L30 11', ink, 6),
  }
  const mouths = {
    heart: path('M-12 22 C-6 24 6 24 12 22 C12 36 -12 36 -12 22 Z', '#A8324A'),
    star: path('M-15 21 C-6 23 6 23 15 21 C14 40 -14 40 -15 21 Z', '#A8324A') + ellipse(0, 33, 7, 4, '#FF8FA0'),
    drop: line('M-14 30 C-10 24 -6 24 -3 29 C0 34 4 34 7 29 C9 25 12 25 15 28', INK, 5),
  }
  // The mask hides the lower face, so the mouth is left out, and with it the visor, blush and
  // tusks.
  if (profession === 13) return eyes[mood]
  const blush = race === 54 ? '' : both(ellipse(32, 20, 8, 5, '#F2706A', 'opacity=".35"'))
  return (race === 54 ? visor() : '') + blush + eyes[mood] + mouths[mood] + (race === 53 ? both(tusk()) : '')
}
