import { Data } from '../../data/Data'
import type { Id } from '../../data/ids'
import type { FightMap } from '../replay/FightMap'
import type { DragonHero } from './DragonHero'

/** The board of the match; there is none before the first one. */
export const board = (): FightMap | undefined => Data.temporary.fightScene?.getMapLayer()

/** A unit by the name that the running fight record gives it. */
export const unitOf = (onlyId: Id = ''): DragonHero | undefined => board()?.getHeroList()[onlyId]
