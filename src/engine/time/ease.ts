type Curve = (share: number) => number

/** How far an animation has come, 0 to 1, for the share of its time that has passed. */
const curves = {
  linear: x => x,
  quartIn: x => x ** 4,
  quartOut: x => 1 - (1 - x) ** 4,
  cubicOut: x => 1 - (1 - x) ** 3,
  expoOut: x => 1 - 2 ** (-10 * x),
  expoInOut: x => (x < 0.5 ? 2 ** (20 * x - 10) : 2 - 2 ** (10 - 20 * x)) / 2,
  circIn: x => 1 - Math.sqrt(1 - x ** 2),
  sineInOut: x => (1 - Math.cos(Math.PI * x)) / 2,
  /** Overshoots by a tenth, then settles. */
  backOut: x => 1 + 2.70158 * (x - 1) ** 3 + 1.70158 * (x - 1) ** 2,
} satisfies Record<string, Curve>

export type Ease = keyof typeof curves

export const eased = (share: number, ease: Ease = 'linear') => (share < 1 ? curves[ease](Math.max(share, 0)) : 1)
