import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import type { Id } from '../../data/ids'
import { Words } from '../../data/LanguageUtils'
import { getUsedRunes } from '../../data/proxy/runes'
import { judgeRune } from '../rules/runes'

/** Buys or takes a rune, unless the hero would gain nothing. Before it replaces another rune, the player is asked. */
export function takeRune(id: Id, take: () => void) {
  const { room, runeData, user } = Data
  const owner = runeData.excal_data[id]?.runeBelong
  if (!owner) return
  const verdict = judgeRune(id, getUsedRunes(room.model, user.uid, owner), runeData)
  if (verdict === 'take') take()
  else if (verdict === 'full') Control.sTips(Words.TIPUTILS_BUY_RUNES_MAXLEVEL)
  else Control.tips(Words.TIPUTILS_BUY_RUNES_REPLACE, take)
}
