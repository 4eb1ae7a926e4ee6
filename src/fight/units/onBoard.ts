import { Data } from '../../data/Data'
import type { Id } from '../../data/ids'
import type { Board } from '../board'
import type { DragonHero } from './DragonHero'

/** The board of the match; there is none before the first one. */
export const board = (): Board | undefined => Data.temporary.fightScene?.getMapLayer()

/** A unit by the name that the running fight record gives it. */
export const unitOf = (onlyId: Id = '') => board()?.getHeroList()[onlyId] as DragonHero | undefined
