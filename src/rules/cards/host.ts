import type { AdvBuffRow, BondTierRow, CardRow, Cell, HeroRow, TalentCardRow } from './records'

type Rows<T> = Record<Cell, T | undefined>

const unset = (): never => {
  throw new Error('the card rules have no game tables yet')
}

/** The game tables as the rules see them. */
export const crOutSideConfig = {
  getCardDataByCardID: unset as (cardID: Cell) => CardRow | undefined,
  getHeroDataByHeroID: unset as (heroID: Cell) => HeroRow | undefined,
  getAdvBuffDataByBuffID: unset as (buffID: Cell) => AdvBuffRow | undefined,
  array_heroLvBuff: [] as BondTierRow[], // sorted in place at the first look-up of a bond
  hash_talentCard: {} as Rows<TalentCardRow>, // by hero
  cardRoom_overExpBuff_needHowMuchExp: 0, // experience beyond the last level for one layer of the king's blessing
  cardRoom_curAddCardNum_max: 0,
}

export interface CardTables {
  cards: Rows<CardRow>
  heroes: Rows<HeroRow>
  advBuffs: Rows<AdvBuffRow>
  talentCards: Rows<TalentCardRow>
  bondTiers: BondTierRow[]
  overExp: number // experience for one layer of the king's blessing
  addCardMax: number
}

/** Gives the rules their tables; whoever runs them does so before the first card. */
export function setCardTables({ cards, heroes, advBuffs, talentCards, bondTiers, overExp, addCardMax }: CardTables) {
  Object.assign(crOutSideConfig, {
    getCardDataByCardID: (id: Cell) => cards[id],
    getHeroDataByHeroID: (id: Cell) => heroes[id],
    getAdvBuffDataByBuffID: (id: Cell) => advBuffs[id],
    array_heroLvBuff: bondTiers,
    hash_talentCard: talentCards,
    cardRoom_overExpBuff_needHowMuchExp: overExp,
    cardRoom_curAddCardNum_max: addCardMax,
  } satisfies typeof crOutSideConfig)
}
