import { firesWhenPlayed, givesEnergy, isPlay } from '../cardRow'
import { BadCell, whole } from '../cells'
import { crCardCondition } from '../conditions'
import { crOutSideConfig } from '../host'
import type { EffectOptions, Half, PlayOptions } from '../records'
import { scaled } from '../utils'
import { board } from './board'
import { type CardEffect, type CardEffects, cells, giveEnergy } from './effect'
import { gains } from './gains'
import { modifiers } from './modifiers'
import { piles } from './piles'

const REPEAT_BASE = 8
const REPEAT_LAST_CARD = 34

const nothing: CardEffect = () => {}

const guard =
  (code: number): CardEffect =>
  () =>
    console.error(`不会有这种牌 ${code}`)

/** Everything that a card can do, by effect code. */
const crCardEffect: Record<string, CardEffect | undefined> = {
  ...gains,
  ...modifiers,
  ...piles,
  ...board,
  f0: nothing,
  f44: nothing,
  f6: guard(6),
  f10: guard(10),
  f8: repeatBase,
  f34: repeatLastCard,
} satisfies CardEffects

/** Runs one half of the options' card once. A code that does not exist or a cell that cannot be read gives nothing. */
export function runHalf(options: PlayOptions, half: Half) {
  const { cardData } = options
  const code = cardData[`${half}Effect`]
  const effect = crCardEffect[`f${code}`]
  if (!effect) {
    console.error(`卡牌效果未实现 编号${half}Effect：${code}`, JSON.stringify(cardData))
    return
  }
  try {
    return effect({ ...options, baseOrTrigger: half })
  } catch (error) {
    if (!(error instanceof BadCell)) throw error
    console.error(error.message, JSON.stringify(cardData))
  }
}

/** Runs a half as often as next-card buffs or its condition say, and returns the last result. */
function runOften(times: number, run: () => ReturnType<CardEffect>) {
  let result: string | undefined
  for (let turn = 0; turn < times; turn++) result = run() || result
  return result
}

export const crDealCardTwoEffect = {
  deal_effect_base: (options: PlayOptions) =>
    runOften(1 + (options.ivo.thisOutCardBuff_nextCard_extra_base_effect_num ?? 0), () => runHalf(options, 'base')),

  /** The trigger half runs as often as its condition says; each repeat asks the condition anew. */
  deal_effect_trigger: (options: PlayOptions) =>
    runOften(1 + (options.ivo.thisOutCardBuff_nextCard_extra_trigger_effect_num ?? 0), () => {
      const condition = crCardCondition[`f${options.cardData.triggerReq}`]
      if (condition) {
        return runOften(condition({ ...options, baseOrTrigger: 'trigger' }), () => runHalf(options, 'trigger'))
      }
      console.error(`crCardCondition 卡牌进阶触发效果未实现 编号triggerReq：${options.cardData.triggerReq}`)
    }),
}

/** Runs the card's base effect some more times. */
function repeatBase(options: EffectOptions) {
  const times = whole(cells(options).count)
  if (options.cardData.baseEffect === REPEAT_BASE) {
    console.error('a base effect cannot repeat itself', JSON.stringify(options.cardData))
    return
  }
  for (let turn = 0; turn < times; turn++) runHalf(options, 'base')
}

/** Runs the card played before once more. Inside such a repeat no card is repeated again. */
function repeatLastCard(options: EffectOptions) {
  const { ivo, repeatsLastCard } = options
  if (repeatsLastCard || !ivo.lastCard || !isPlay(ivo.lastCard)) return
  const cardData = crOutSideConfig.getCardDataByCardID(ivo.lastCard.cardID)
  if (!cardData) return
  const again = { ...options, cardData, repeatsLastCard: true }
  if (givesEnergy(cardData)) giveEnergy(options, scaled(ivo, cardData.enPoint))
  if (cardData.baseEffect !== REPEAT_LAST_CARD) crDealCardTwoEffect.deal_effect_base(again)
  if (firesWhenPlayed(cardData) && cardData.triggerEffect !== REPEAT_LAST_CARD) {
    crDealCardTwoEffect.deal_effect_trigger(again)
  }
}
