import { Data } from '../Data'
import { type Id, sameId } from '../ids'
import { Words } from '../LanguageUtils'
import type { Deck } from '../player'

/** The player's deck in use; empty before the decks have arrived. */
export const currentDeck = (): Deck => Data.fightHero[Data.user.battleIndex] ?? []

/** Name of the deck in use; its number until the player has named it. */
export const deckName = (): string => currentDeck().groupName || Words.TIPUTILS_ZDY + Data.user.battleIndex

/** Makes a filter for the entries of one hero. */
export const isHero = (heroId: Id) => (hero: { id: Id }) => sameId(hero.id, heroId)

export const isPlayer = (uid: Id): boolean => sameId(uid, Data.user.uid)

/** The player's opponent in a match. */
export const isEnemy = (uid: Id): boolean => sameId(uid, Data.enemy.uid)
