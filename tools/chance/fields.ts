import { lobby, run } from './adventure'
import { bounty } from './bounty'
import { map } from './map'
import { friends, match, newcomer } from './match'
import type { Field } from './player'

/** Fields that can be tried, by name. A new one joins with the values that client and server must have in common. */
export const FIELDS: Record<string, () => Field> = { bounty, friends, lobby, map, match, newcomer, run }
