import { experienceHooks } from './experienceHooks'
import { hostHooks } from './hostHooks'
import { costHooks, playHooks } from './playHooks'

/** The fixed points of a card fight at which blessings and pacts act. */
export const crAdvEffectBuriedPoint = { ...costHooks, ...playHooks, ...experienceHooks, ...hostHooks }
