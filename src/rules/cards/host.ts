import type { AdventureBuffRow, BondRow, CardRow, Cell, HeroRow, TalentRow } from './records'

const unset = (): never => {
  throw new Error('the card rules have no game tables yet')
}

/** The game tables as the rules see them. Whoever runs the rules fills them in before the first card. */
export const crOutSideConfig = {
  getCardDataByCardID: unset as (cardID: Cell) => CardRow | undefined,
  getHeroDataByHeroID: unset as (heroID: Cell) => HeroRow | undefined,
  getAdvBuffDataByBuffID: unset as (buffID: Cell) => AdventureBuffRow | undefined,
  array_heroLvBuff: [] as BondRow[], // sorted in place at the first look-up of a bond
  hash_talentCard: {} as Record<Cell, TalentRow | undefined>, // by hero
  cardRoom_overExpBuff_needHowMuchExp: 0, // experience beyond the last level for one layer of the king's blessing
  cardRoom_curAddCardNum_max: 0,
}
