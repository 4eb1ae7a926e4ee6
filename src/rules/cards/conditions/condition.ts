import type { EffectOptions } from '../records'

/** How often the trigger half runs; 0 when the condition is not met. */
export type Condition = (options: EffectOptions) => number

export type Conditions = Record<string, Condition>

/** A condition that is met or not. */
export const when =
  (isMet: (options: EffectOptions, coe: number) => boolean | undefined): Condition =>
  options =>
    isMet(options, Number(options.cardData.triggerReqCoe)) ? 1 : 0

/** Fires once for every full step; never for a step of 0. */
export const perStep =
  (count: (options: EffectOptions) => number): Condition =>
  options => {
    const step = Number(options.cardData.triggerReqCoe)
    return step ? Math.max(0, Math.floor(count(options) / step)) || 0 : 0
  }
