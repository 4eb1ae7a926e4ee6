import { Data } from '../../data/Data'
import type { CardData, Cell } from '../../data/rows'
import { toArray } from '../cards/cells'
import type { CardUtils } from './CardUtils'
import { liveValue } from './cardValues'

/** A placeholder of a card text, and the value that replaces it. */
export interface Replacement {
  old: string
  new: string
}

/** The placeholders of card texts, and the half of the card that gives their value. */
export const PLACEHOLDERS = [
  { old: '{(k)}', half: 'base' },
  { old: '{(k%)}', half: 'base' },
  { old: '{(t)}', half: 'trigger' },
  { old: '{(t%)}', half: 'trigger' },
] as const

export type Placeholder = (typeof PLACEHOLDERS)[number]

/** The keywords of a card; none for an empty cell or 0. */
export const keywordsOf = (card: CardData) => (card.cardKeyWord ? toArray(card.cardKeyWord) : [])

/** The description with its numbers, raised by a pending buff when the card has its keyword. */
export function description(card: CardData, { extraAttr, extraAttrKey }: CardUtils) {
  const factor = keywordsOf(card).includes(String(extraAttrKey)) ? 1 + extraAttr : 1
  // 3 * 1.1 is shown as 3.3
  const tidy = (value: number) => Number(value.toPrecision(12))
  const values = card.base.map(value => (Number.parseInt(value, 10) || 0) * factor)
  const sum = values.reduce((total, value) => total + value, 0)
  const filled = values.reduce((text, value) => text.replace('x', String(tidy(value))), card.des)
  return filled.replace('y', String(tidy(sum)))
}

/** The part that only a fight shows, with its counters. */
export function counters(card: CardData) {
  const player = Data.buffData.self_temp_obj
  const counts = {
    s1: player.energy_add,
    s2: player.curRoundInitAddCardNum,
    s3: player.hashAllRound_outCardNum?.[card.id],
    s4: player.hashKeyNum_curRound_playCard?.[card.cardKeyWord],
    s5: player.hashCurRoundUplvHeroIDArray?.length,
  }
  return Object.entries(counts).reduce((text, [mark, count]) => text.replace(mark, String(count ?? 0)), card.fightDes)
}

export const replacements = (card: CardData, live: CardUtils): Replacement[] =>
  PLACEHOLDERS.map(({ old, half }) => ({ old, new: liveValue(card, half, live) }))

const bold = (value: Cell) => `@${value}@`

/** Puts values into a text: one for each placeholder, or a single one for the first that the text has. */
export function replaceAppoint(text: string, values: Replacement[] | Cell = '') {
  if (Array.isArray(values)) return values.reduce((done, { old, new: value }) => done.replace(old, bold(value)), text)
  const placeholder = ['{(k)}', '{(t)}', '{(k%)}', '{(t%)}'].find(known => text.includes(known))
  if (!placeholder) return text + values
  const unit = placeholder.includes('%') && values !== '' ? '%' : ''
  return text.replace(placeholder, bold(values + unit))
}
