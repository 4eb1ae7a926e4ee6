/*
 * Holds the colours of the towers and draws any of them as the same lighthouse, in SVG text that
 * rises from the origin into negative y. Shaded side and gallery are derived from wall and roof,
 * so another tower needs no more than another entry.
 */
import { C, circle, INK, line, path, rect, shade, stroke } from './svg'

/** Looks of the towers: wall, roof and band, and what grows around the foot. */
export interface TowerLook {
  /**
   * Wall and roof must be written as # and six hex digits, because `shade` reads them in pairs.
   */
  wall: string
  roof: string
  foot?: string
}
/**
 * An entry without a foot, such as tower0, gets the default of `lighthouse`.
 */
export const TOWERS: Record<string, TowerLook> = {
  tower0: { wall: '#F2F0FF', roof: C.own },
  tower1: { wall: '#FFE3DA', roof: '#FF6F7D', foot: '#FF9A8A' },
  tower2: { wall: '#D9DFEE', roof: '#9FD05F', foot: '#8C97B8' },
  tower3: { wall: '#DDF6FF', roof: '#6FC6F0', foot: '#BFEFFF' },
  tower4: { wall: '#E9D3AE', roof: '#3FA866', foot: '#74B98A' },
}

/** A lighthouse standing on 0, 0, some 250 high. */
export function lighthouse({ wall, roof, foot = '#7C88B8' }: TowerLook): string {
  return (
    path('M-76 2 C-80 -22 80 -22 76 2 C62 14 -62 14 -76 2 Z', foot) +
    path('M-62 -6 L-42 -190 L42 -190 L62 -6 C31 4 -31 4 -62 -6 Z', wall) +
    path('M19 -1 L13 -190 L42 -190 L62 -6 C50 -2 31 0 19 -1 Z', shade(wall, -0.16), '') +
    path('M-58 -46 L-52 -95 L52 -95 L58 -46 Z', roof) +
    rect(-13, -34, 26, 34, 12, '#3A2C5C') +
    rect(-54, -202, 108, 16, 6, shade(roof, -0.35)) +
    rect(-36, -240, 72, 40, 6, '#FFE9A0') +
    line('M0 -238 L0 -204', '#D9962F', 4) +
    path('M-50 -238 L0 -302 L50 -238 Z', roof, stroke(INK, 4)) +
    circle(0, -304, 7, C.coin)
  )
}
