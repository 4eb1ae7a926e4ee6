import { subStr } from '../../framework/utils/texts'
import { Data } from '../Data'
import { keyBy } from '../keyed'
import type { CardData, CardRow, Cell } from '../rows'
import { listOf } from './cells'

/** The effect code of cards that take all energy. */
const TAKES_ALL = 14

/** The most energy that a card which takes all energy can use: as many whole steps as fit. */
function maxPowerOf({ baseEffect, baseEffectType, baseEffectCount, baseEffectCoe }: CardRow): number | undefined {
  if (baseEffect !== TAKES_ALL) return undefined
  const items = listOf(baseEffectCount)
  const forms: Record<number, (string | undefined)[]> = { 1: items, 3: items[2]?.split('_') ?? [] }
  // Whole hundredths, since 0.9 / 0.3 is not quite 3.
  const [step, all] = (forms[baseEffectType] ?? []).map(value => Math.round(Number(value) * 100))
  const steps = Math.trunc(all / step)
  return Number.isFinite(steps) ? steps * baseEffectCoe : undefined
}

/** Puts the values into the text: one for each "x", their sum for "y". */
function fill(text: string, values: string[]): string {
  const sum = values.reduce((total, value) => total + Math.trunc(Number(value)), 0)
  return values.reduce((filled, value) => filled.replace('x', value), text).replace('y', String(sum))
}

const firstOf = (cell: Cell) => listOf(cell)[0] ?? ''

function toCard(row: CardRow): CardData {
  const fightDes = subStr(row.cardReq, '{', '}')
  const des = row.cardReq.replace(fightDes, '')
  const base = listOf(row.basePoint)
  const {
    cardID,
    cardName,
    cardIcon,
    cardLv,
    cardReq,
    basePoint,
    typeEn,
    enPoint,
    trigger,
    triggerReq,
    ...shared // the effect columns keep their names
  } = row
  return {
    ...shared,
    cid: cardID,
    id: cardID,
    name: cardName,
    icon: cardIcon,
    cardRes: cardIcon || '',
    level: cardLv,
    des,
    fightDes,
    base,
    baseDes: fill(des, base),
    newType: typeEn,
    point: enPoint,
    maxPower: maxPowerOf(row),
    target: [firstOf(row.baseEffectTarget), firstOf(row.triggerEffectTarget)],
  }
}

export const cardTables = {
  excel_battleCard211114(rows: CardRow[]) {
    Data.cardBaseData = keyBy(rows, 'cardID')
    Data.cardlist = rows.map(row => row.cardID)
    Data.cardDataArr = keyBy(rows.map(toCard), 'id')
  },
}
