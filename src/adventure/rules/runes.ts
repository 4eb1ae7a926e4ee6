import { type Id, sameId } from '../../data/ids'

/** The chain of levels that a rune belongs to, as the rune tables tell it. */
interface Chains {
  _getLowRuneId(id: Id): Id
  _getMaxRuneId(id: Id): Id
}

/**
 * What becomes of a rune that is offered to a hero. `take`: he has no rune yet, or it raises the one that he uses.
 * `full`: he uses it already, at its top level. `replace`: it would replace another rune, so the player has to confirm.
 */
export function judgeRune(offered: Id, used: readonly Id[], chains: Chains): 'take' | 'full' | 'replace' {
  if (!used.length) return 'take'
  const isSameChain = used.some(id => sameId(chains._getLowRuneId(id), chains._getLowRuneId(offered)))
  if (!isSameChain) return 'replace'
  return used.some(id => sameId(chains._getMaxRuneId(id), id)) ? 'full' : 'take'
}
