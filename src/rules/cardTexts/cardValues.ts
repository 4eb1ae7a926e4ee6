import { Data } from '../../data/Data'
import { getSelfAliveTower } from '../../data/proxy/fight'
import type { CardData, Cell } from '../../data/rows'
import { PERCENT } from '../attributes/attributes'
import { __specialAttrChange, percent } from '../attributes/attributeTexts'
import type { Half } from '../cards'
import { share } from '../cards/cells'
import { getFitHeroNumber } from '../lineup'
import type { CardUtils } from './CardUtils'

const TOWERS = 3

const EXPERIENCE = 1
const ENERGY = 2
const ATTRIBUTE = 3

interface Scale {
  count: (card: CardUtils, target: Cell) => number // the number with which the amount grows
  types?: number[]
  isCapped?: boolean // the count holds a step and a cap
  isWhole?: boolean // counts without a divisor
}

/** The effects whose amount a card shows in brackets, by effect code. */
const SCALES: Record<number, Scale> = {
  14: { count: ({ power }) => power, isCapped: true, types: [EXPERIENCE, ATTRIBUTE] },
  26: { count: () => Data.room.round, isWhole: true },
  27: { count: ({ maxSubTime }) => maxSubTime },
  28: { count: (_, target) => getFitHeroNumber(String(target).split('|')[1]) },
  29: { count: ({ power }) => power, isCapped: true },
  30: { count: ({ getPowerNumber }) => getPowerNumber, isCapped: true },
  31: { count: ({ usePowerNumber }) => usePowerNumber, isCapped: true },
  32: { count: getSelfAliveTower },
  33: { count: () => TOWERS - getSelfAliveTower() },
}

/**
 * The current amount of one half of a card, in brackets; empty when it does not depend on the fight. This is only an
 * estimate for the text; the badges below the text are exact.
 */
export function liveValue(card: CardData, half: Half, live: CardUtils): string {
  const scale = SCALES[card[`${half}Effect`]]
  const type = card[`${half}EffectType`]
  if (!scale || !(scale.types ?? [EXPERIENCE, ENERGY, ATTRIBUTE]).includes(type)) return ''

  const counted = scale.count(live, card[`${half}EffectTarget`])
  const steps = scale.isWhole ? counted : Math.floor(share(counted, card[`${half}EffectCoe`]))
  const factor = 1 + Math.trunc(live.extraAttr)
  const [attribute, kind, amount] = String(card[`${half}EffectCount`]).split('|')
  const isPercent = type === ATTRIBUTE && __specialAttrChange(attribute, kind) === PERCENT
  const unit = (value: Cell) => (isPercent ? percent(value) : Number(value))

  const written = type === ATTRIBUTE ? amount : card[`${half}EffectCount`]
  const [step, cap] = String(written).split(type === ATTRIBUTE ? '_' : '|')
  const times = scale.isCapped ? Math.min(Math.floor(share(unit(cap), unit(step))), steps) : steps
  return `(${Math.floor(times * unit(step) * factor)}${isPercent ? '%' : ''})`
}
