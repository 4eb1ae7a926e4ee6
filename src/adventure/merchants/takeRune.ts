import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import type { Id } from '../../data/ids'
import { Words } from '../../data/LanguageUtils'
import { judgeRune } from '../rules/runes'

/** Buys or takes a rune, unless the hero would gain nothing. Before it replaces another rune, the player is asked. */
export function takeRune(id: Id, take: () => void) {
  const { adventureUtils, runeData } = Data
  const owner = runeData.excal_data[id]?.runeBelong
  if (!owner) return
  const hero = adventureUtils.getHeroByID(owner)
  // the server has yet to tell which rune he uses
  if (hero && !hero.usedRuneArr) return
  const verdict = judgeRune(id, hero?.usedRuneArr ?? [], runeData)
  if (verdict === 'take') take()
  else if (verdict === 'full') Control.sTips(Words.TIPUTILS_BUY_RUNES_MAXLEVEL)
  else Control.tips(Words.TIPUTILS_BUY_RUNES_REPLACE, take)
}
