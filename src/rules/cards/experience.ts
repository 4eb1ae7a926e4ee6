import { cr_card_giveHeroAddAttribute_value } from './attributes'
import { share } from './cells'
import { enumx } from './enumx'
import { crGetHeroMaxExp, isOfClass } from './heroes'
import { crOutSideConfig } from './host'
import type { CardPlayerVO, Cell, EffectOptions } from './records'

/** Extra experience of robots: first and last uid, bonus. */
const aiExtraExp = [
  [10600, 10699, 30],
  [10700, 10799, 45],
  [10800, 10899, 60],
  [10900, 10999, 75],
]

/** Hero ids begin here; races and professions stand below. */
const FIRST_HERO = 555

/** Id of the king's blessing, the attribute into which experience beyond the last level turns. */
const BLESSING = 100

/** Experience for one hero, or for every fielded hero of a race or profession. */
export function cr_card_fn_addExp(options: EffectOptions, record: CardPlayerVO, target: Cell, amount: number) {
  const isBase = options.baseOrTrigger === 'base'
  const robot = aiExtraExp.find(([first, last]) => record.uid >= first && record.uid <= last)
  const plain = amount + (isBase && robot ? robot[2] : 0)
  const full = plain + (isBase ? (options.advExtraExp ?? 0) : 0)
  const give = (heroID: Cell, exp: number) =>
    options.willAddBuffs.push({ fn: enumx.cardEffectFunType.expAdd, t: record, p: [heroID, exp] })

  if (Number(target) < FIRST_HERO) {
    for (const { heroID } of record.fightHeroVOS ?? []) if (isOfClass(heroID, target)) give(heroID, full)
    return
  }
  const held = record.expArray?.[target]
  if (held === undefined || held === null) {
    give(target, plain)
    return
  }
  give(target, full)
  overflow(options, record, target, held, full)
}

/** Experience that no level can use becomes layers of the king's blessing. */
function overflow(options: EffectOptions, record: CardPlayerVO, heroID: Cell, held: number, exp: number) {
  const over = exp + Math.min(0, held - crGetHeroMaxExp())
  if (over <= 0) return
  const layers = Math.trunc(share(over, crOutSideConfig.cardRoom_overExpBuff_needHowMuchExp))
  const { willAddBuffs } = options
  cr_card_giveHeroAddAttribute_value(willAddBuffs, record, { cardID: 0 }, heroID, `${BLESSING}|1|${layers}`)
}
