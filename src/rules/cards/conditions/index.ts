import { cards } from './cards'
import type { Condition } from './condition'
import { heroes } from './heroes'
import { lastFight } from './lastFight'
import { state } from './state'

/** When a card's trigger half runs, by condition code. */
export const crCardCondition: Record<string, Condition | undefined> = { ...state, ...cards, ...heroes, ...lastFight }
