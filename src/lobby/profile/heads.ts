import { Data } from '../../data/Data'
import { LanguageUtils, Words } from '../../data/LanguageUtils'

/** A profile picture that the player can choose. */
export interface Head {
  /** Id of the hero, or 0 for the emblem that everybody has. */
  id: number
  name: string
  isOwned: boolean
}

export const heads = (): Head[] => [
  { id: 0, name: Words.TIPUTILS_TEXT_ZHSHJ, isOwned: true },
  ...Data.heroUtils.heroActual.map(({ have, id, name }) => ({
    id: Number(id),
    name: LanguageUtils.fylabels(name),
    isOwned: Boolean(have),
  })),
]

/** The player's picture may also be an address or missing; then none of the choices is worn. */
export const isWorn = ({ id }: Head) => Number.parseInt(Data.user.headUrl, 10) === id
