import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import type { Id } from '../../data/ids'
import { Words } from '../../data/LanguageUtils'
import { getUsedRunes } from '../../data/proxy/runes'
import { judgeRune } from '../rules/runes'

/**
 * Buys or takes a rune, unless the hero would gain nothing. Before it replaces another rune, the player is asked. Those
 * that he has just bought count, too: the server tells only later who uses them.
 */
export function takeRune(id: Id, take: () => void, bought: readonly Id[] = []) {
  const { room, runeData, user } = Data
  const ownerOf = (rune: Id) => runeData.excal_data[rune]?.runeBelong
  const owner = ownerOf(id)
  if (!owner) return
  const used = [...getUsedRunes(room.model, user.uid, owner), ...bought.filter(rune => ownerOf(rune) === owner)]
  const verdict = judgeRune(id, used, runeData)
  if (verdict === 'take') take()
  else if (verdict === 'full') Control.sTips(Words.TIPUTILS_BUY_RUNES_MAXLEVEL)
  else Control.tips(Words.TIPUTILS_BUY_RUNES_REPLACE, take)
}
