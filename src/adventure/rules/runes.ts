import { type Id, sameId } from '../../data/ids'

/** The chain of levels that a rune belongs to, as the rune tables tell it. */
interface Chains {
  _getLowRuneId(id: Id): Id
  _getMaxRuneId(id: Id): Id
}

/**
 * What becomes of a rune that a hero is to get. He has none, or it raises the one that he uses: it is taken. It is the
 * one that he uses, at its top: nothing can be gained. Else it takes the place of another one, which the player has to
 * want.
 */
export function judgeRune(offered: Id, used: readonly Id[], chains: Chains): 'take' | 'full' | 'replace' {
  if (!used.length) return 'take'
  const isSameChain = used.some(id => sameId(chains._getLowRuneId(id), chains._getLowRuneId(offered)))
  if (!isSameChain) return 'replace'
  return used.some(id => sameId(chains._getMaxRuneId(id), id)) ? 'full' : 'take'
}
