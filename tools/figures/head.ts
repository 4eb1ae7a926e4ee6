/*
 * Draws the parts of a hero's head as pieces of svg text, chosen by his traits. Race decides the
 * shape, while `mark`, `style` and `order` select variants of face, hair and lamp. Each function
 * depends on its traits alone and returns text that the caller joins from back to front, since
 * later text covers earlier text. Parts that a hero lacks are empty strings, so they can be joined
 * without a check.
 */
import { at, both, circle, ellipse, INK, line, path, pick, RACE, rect, shade, stroke } from '../art/svg'
import type { Traits } from './traits'

// A head lies around 0, 0, some 96 x 96.

const LAMPS = ['#FFE26B', '#7CF0FF', '#FF8A7A']
/** Professions whose headgear leaves the hair visible. */
const BAREHEADED = [11, 14, 15, 16]

/**
 * Ears and side plates come before the head in the text, so that the head covers their inner
 * edges. Races without a case of their own get the pointed chin of the default.
 */
export function skull({ race, profession, skin }: Traits): string {
  switch (race) {
    case 51:
      return path('M-46 0 C-46 -38 -22 -46 0 -46 C22 -46 46 -38 46 0 C46 32 24 46 0 46 C-24 46 -46 32 -46 0 Z', skin)
    case 52:
      return (
        both(circle(46, 6, 9, skin)) +
        path('M-46 -4 C-46 -38 -24 -46 0 -46 C24 -46 46 -38 46 -4 C46 28 24 44 0 44 C-24 44 -46 28 -46 -4 Z', skin)
      )
    // Profession 13 goes without ears here.
    case 53:
      return (
        (profession === 13 ? '' : both(path('M46 -8 L70 -18 L46 16 Z', skin))) +
        path(
          'M-48 -8 C-48 -40 -24 -46 0 -46 C24 -46 48 -40 48 -8 L48 18 C46 40 26 48 0 48 C-26 48 -46 40 -48 18 Z',
          skin,
        )
      )
    case 54:
      // The plates reach from 44 to 62 and the head to 48, so 4 units of each plate are hidden and
      // no gap shows.
      return both(rect(44, -8, 18, 28, 6, shade(skin, -0.3))) + rect(-48, -44, 96, 90, 22, skin)
    default:
      return path('M-44 -6 C-44 -38 -22 -46 0 -46 C22 -46 44 -38 44 -6 C44 18 22 40 0 48 C-22 40 -44 18 -44 -6 Z', skin)
  }
}

/**
 * The accent is read before the race is chosen, so `RACE` needs an entry even for races that don't
 * use it. `mark` must be 0, 1 or 2 wherever it selects from a list, or the word "undefined" would
 * end up in the drawing.
 */
export function face(t: Traits): string {
  const { accent } = RACE[t.race]
  switch (t.race) {
    case 51: {
      const white = path('M33 5 C29 -10 13 -10 8 5 C12 18 29 18 33 5 Z', shade(t.skin, 0.88))
      // Pupils are drawn one by one instead of through `both`, because a mirrored glint would sit
      // on opposite sides. Here it lies 2.5 to the left in both eyes, at -21.5 and 16.5.
      const pupil = (x: number) => ellipse(x, 5, 7, 9, INK) + circle(x - 2.5, 1.5, 3.2, '#FFFFFF', '')
      return (
        both(white + ellipse(31, 22, 8, 5, '#FF5E8A', 'opacity=".4"')) +
        pupil(-19) +
        pupil(19) +
        line('M-7 26 Q0 31 7 26', INK, 4)
      )
    }
    case 52: {
      const eye = (x: number) => ellipse(x, 6, 7.5, 11, INK) + circle(x - 2.5, 2, 3.2, '#FFFFFF', '')
      const marks = ['', both(line('M12 -12 L27 -10', INK, 4)), line('M28 -4 L34 16', '#B5523F', 3.5)]
      return (
        both(ellipse(29, 19, 8, 5, '#F2706A', 'opacity=".35"')) +
        eye(-19) +
        eye(19) +
        line('M-7 25 Q0 30 7 25', INK, 4) +
        marks[t.mark]
      )
    }
    case 53: {
      const paint = [
        both(line('M40 18 L27 21', accent, 6)),
        line('M0 -16 L0 14', accent, 7),
        line('M-42 6 L-30 10 M-42 17 L-30 19', '#FFF3D9', 5),
      ]
      // The glints again stand apart from the mirrored eyes: both lie 2 to the left of the centres
      // at -19 and 19.
      return (
        both(line('M30 -6 L10 0', INK, 7) + ellipse(19, 10, 6.5, 8, INK)) +
        circle(-21, 7, 2.6, '#FFFFFF', '') +
        circle(17, 7, 2.6, '#FFFFFF', '') +
        line('M-18 31 Q0 27 18 31', INK, 4) +
        both(tusk()) +
        paint[t.mark]
      )
    }
    case 54: {
      // `hairBehind` picks the ball on the rod with the same `order`, so eyes and ball share one
      // colour.
      const lamp = pick(LAMPS, t.order)
      const lamps = [
        both(circle(17, 4, 8.5, lamp, '')),
        rect(-26, -2, 52, 12, 6, lamp, ''),
        circle(0, 4, 12, lamp, '') + circle(0, 4, 5, '#FFFFFF', ''),
      ]
      // The visor has to come first, as it would cover the lamps otherwise.
      return visor() + lamps[t.mark] + grille(t)
    }
    default: {
      const eye = path('M32 10 C26 -4 14 -2 8 8 C16 18 27 17 32 10 Z', '#FFFFFF')
      return (
        both(eye + ellipse(18, 8, 5, 8, shade(accent, -0.25))) +
        line('M-5 29 Q0 32 5 29', INK, 3.5) +
        line('M-38 20 L-26 22 M38 20 L26 22', accent, 4)
      )
    }
  }
}
export const tusk = () => path('M19 32 L15 17 L9 30 Z', '#FFF8E6', stroke(INK, 3))
export const visor = () => rect(-37, -13, 74, 34, 16, '#1E2450')
const grille = ({ skin }: Traits) =>
  line('M-16 32 L16 32', shade(skin, -0.45), 5) + line('M-8 27 L-8 38 M8 27 L8 38', shade(skin, -0.45), 4)

/**
 * The other races get a crest or a rod from `hairBehind` instead.
 */
const hairy = ({ race }: Traits) => race === 52 || race === 53 || race === 55

/**
 * Hair over the forehead appears only under headgear that leaves it visible; otherwise the result
 * is empty. `style` runs from 0 to 3, as it does for `CRESTS`.
 */
export function hairFront(t: Traits): string {
  if (!hairy(t) || !BAREHEADED.includes(t.profession)) return ''
  const styles = [
    'M-49 2 C-58 -40 -30 -58 2 -58 C34 -58 58 -40 49 2 C44 -8 40 -16 34 -22 C22 -14 4 -14 -8 -24 C-18 -14 -36 -16 -49 2 Z',
    'M-50 10 C-58 -40 -30 -58 0 -58 C30 -58 58 -40 50 10 C44 -6 38 -14 26 -20 C10 -14 -6 -16 -14 -28 C-22 -12 -44 -14 -50 10 Z',
    'M-50 6 C-58 -40 -30 -58 0 -58 C30 -58 58 -40 50 6 C46 -10 36 -20 0 -22 C-36 -20 -46 -10 -50 6 Z',
    'M-48 0 L-60 -24 L-46 -30 L-50 -58 L-26 -50 L-12 -76 L8 -54 L30 -72 L34 -48 L56 -46 L48 -24 L50 0 C42 -10 38 -16 30 -22 L14 -12 L2 -24 L-14 -12 L-28 -22 C-38 -16 -44 -10 -48 0 Z',
  ]
  return path(styles[t.style], t.hair)
}

/** Long hair, the crest of an element or the rod of a machine. */
export function hairBehind(t: Traits): string {
  if (t.race === 51) {
    // A crest takes its colour from the skin, not the hair: darker for an odd `order`, lighter for
    // an even one.
    const crest = path(CRESTS[t.style], shade(t.skin, t.order % 2 ? -0.22 : 0.35))
    // Under these four professions the crest is wider and a little higher: a point at x 50 moves
    // to 58.
    return [12, 13, 15, 17].includes(t.profession) ? at(0, 0, crest, [1.16, 1.06]) : crest
  }
  if (t.race === 54) {
    const rod = 'M-30 -36 L-42 -78'
    // The same line is drawn twice, 11 wide in ink and 4 wide in colour, which leaves an outline
    // of 3.5 on each side.
    return line(rod, INK, 11) + line(rod, shade(t.skin, -0.2), 4) + circle(-43, -82, 9, pick(LAMPS, t.order))
  }
  // Only styles 1 and 2 have hair behind the head. Crests and rods have returned by now, so
  // `style` can't give those races long hair.
  if (t.style === 1) return path('M-52 -8 C-58 30 -60 56 -48 70 L48 70 C60 56 58 30 52 -8 Z', t.hair)
  if (t.style === 2) return both(path('M50 0 C74 10 72 44 58 62 C52 50 44 40 40 30 Z', t.hair))
  return ''
}
/**
 * The lower edges end at 20 to 24, well above the chin at 46, so the skull hides them when it is
 * drawn over the crest.
 */
const CRESTS = [
  'M-50 20 C-70 -20 -44 -40 -46 -70 C-26 -62 -20 -54 -14 -46 C-10 -66 0 -76 6 -92 C20 -74 20 -62 20 -50 C30 -56 36 -62 46 -66 C44 -40 68 -20 50 20 Z',
  'M-54 22 C-74 0 -64 -22 -62 -36 C-56 -54 -40 -56 -34 -62 C-20 -82 18 -82 32 -62 C44 -58 60 -50 62 -36 C66 -20 74 0 54 22 Z',
  'M-50 24 L-74 -8 L-52 -18 L-58 -54 L-30 -46 L-20 -82 L0 -56 L24 -88 L30 -48 L60 -52 L52 -16 L74 -6 L50 24 Z',
  'M-48 24 C-84 10 -78 -30 -50 -34 C-60 -64 -22 -76 -8 -54 C-6 -86 40 -84 32 -50 C62 -62 82 -26 56 -10 C76 6 60 24 48 24 Z',
]

/** The tall ears of spirits, which stand over any hat. */
export const ears = ({ race, hair }: Traits) =>
  race === 55
    ? both(
        path('M14 -42 C24 -66 38 -86 58 -100 C70 -76 68 -46 54 -22 Z', hair) +
          path('M30 -46 C38 -62 45 -73 55 -82 C61 -66 58 -50 50 -36 Z', '#FFD9EC', ''),
      )
    : ''
