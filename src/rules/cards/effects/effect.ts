import { cellsOf, sameId } from '../cells'
import { enumx } from '../enumx'
import { give } from '../give'
import type { CardBuff, EffectOptions } from '../records'
import { getBuffUuid } from '../utils'

/** An effect of a card: adds operations, and may return a mark for the server. */
// biome-ignore lint/suspicious/noConfusingVoidType: most effects return nothing
export type CardEffect = (options: EffectOptions) => string | void

export type CardEffects = Record<string, CardEffect>

/** The four cells of the half that runs. */
export const cells = ({ cardData, baseOrTrigger }: EffectOptions) => cellsOf(cardData, baseOrTrigger)

export type Cells = ReturnType<typeof cells>

export const giveEnergy = (options: EffectOptions, value: number) =>
  give(options, enumx.cardEffectFunType.energyAdd, value)

export const cardBuff = (
  { cardData, baseOrTrigger }: EffectOptions,
  type: number,
  fields: Partial<CardBuff> & { value: number },
): CardBuff => ({ uuid: getBuffUuid(), cardID: cardData.cardID, type, belong: baseOrTrigger, ...fields })

/** Where a random amount lies in its range: the fraction stored with the hand card, or the middle. */
export const storedFraction = ({ ivo, cardData }: EffectOptions) =>
  ivo.handCardArray?.find(({ cardID }) => sameId(cardID, cardData.cardID))?.rv || 0.5
