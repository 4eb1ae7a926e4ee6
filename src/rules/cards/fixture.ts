import { keyBy } from '../../data/keyed'
import { crOutSideConfig } from './host'
import {
  type AdvBuff,
  type AdventureBuffRow,
  type BondRow,
  type CardBuff,
  CardPlayerVO,
  type CardRow,
  type Cell,
  type EffectOperation,
  type HeroRow,
  type PlayOptions,
  type TalentRow,
} from './records'

/** For tests: the game's own tables, cards made to measure, and players to try them on. */

interface Changes {
  cards?: CardRow[]
  advBuffs?: AdventureBuffRow[]
  levelStep?: number // experience of every level, in place of the table's
}

/** Fills the rules with the game's tables, changed as a test needs them. */
export function useTables(tables: Record<string, object[]>, { cards = [], advBuffs = [], levelStep }: Changes = {}) {
  const cardRows = keyBy([...(tables.excel_battleCard211114 as CardRow[]), ...cards], 'cardID')
  const buffRows = keyBy([...(tables.excel_adv_buff as AdventureBuffRow[]), ...advBuffs], 'buffID')
  const heroRows = keyBy(tables.excel_hero as HeroRow[], 'heroID')
  const atLevelStep = (row?: HeroRow) => row && { ...row, UpLvNum: levelStep ?? row.UpLvNum }
  Object.assign(crOutSideConfig, {
    getCardDataByCardID: id => cardRows[id],
    getHeroDataByHeroID: id => atLevelStep(heroRows[id]),
    getAdvBuffDataByBuffID: id => buffRows[id],
    array_heroLvBuff: [...(tables.excel_heroLvBuff as BondRow[])],
    hash_talentCard: keyBy(tables.excel_talentCard as TalentRow[], 'heroID'),
    cardRoom_overExpBuff_needHowMuchExp: 10,
    cardRoom_curAddCardNum_max: 10,
  } satisfies typeof crOutSideConfig)
}

const half = { EffectType: 0, EffectCount: 0, EffectTarget: 0, EffectCoe: 0 }

const halves = Object.fromEntries(
  ['base', 'trigger'].flatMap(name => [
    [`${name}Effect`, 0],
    ...Object.entries(half).map(([column, value]) => [name + column, value]),
  ]),
)

/** A card that costs 3 energy and does nothing but what a test writes into it. */
export const card = (row: Partial<CardRow> = {}): CardRow =>
  ({
    cardID: 900001,
    enPoint: 3,
    typeEn: 2,
    cardKeyWord: 4,
    trigger: 0,
    triggerReq: 0,
    triggerReqCoe: 0,
    ...halves,
    ...row,
  }) as CardRow

export const advBuffRow = (row: Partial<AdventureBuffRow>): AdventureBuffRow =>
  ({ buffID: 900001, ...halves, ...row }) as AdventureBuffRow

export const player = (uid: number, fields: Partial<CardPlayerVO> = {}): CardPlayerVO =>
  Object.assign(new CardPlayerVO(), { uid }, fields)

export const play = (cardData: CardRow, fields: Partial<PlayOptions> = {}): PlayOptions => ({
  ivo: player(100001),
  evo: player(100002),
  cardData,
  outType: 1,
  roundNumber: 1,
  willAddBuffs: [],
  ...fields,
})

/** A waiting card buff that any card takes. */
export const cardBuff = (type: number, value: number, fields: Partial<CardBuff> = {}): CardBuff => ({
  uuid: `card-${type}-${value}`,
  cardID: 10101,
  type,
  key: 0,
  value,
  ...fields,
})

export const advBuff = (type: number, value: Cell, fields: Partial<AdvBuff> = {}): AdvBuff => ({
  uuid: `adv-${type}-${value}`,
  buffID: 71001,
  type,
  key: 0,
  value,
  belong: 'base',
  ...fields,
})

/** Operations as [code, payload...], those on the opponent with a minus before the code. */
export const seen = (operations: EffectOperation[], ivo: CardPlayerVO) =>
  operations.map(({ fn, t, p }) => [t === ivo ? fn : -fn, ...p])
