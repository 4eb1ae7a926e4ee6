import { ints } from '../ids'

/** What making a card costs and what breaking one down gives: currencies and amounts. */
export class TalentData {
  makeCostType = 0
  makeCost = 0
  decomGetType = 0
  decomGet = 0

  /** Reads a currency id and an amount joined by "|"; an empty value changes nothing. */
  setMake(value?: string) {
    if (value) [this.makeCostType = 0, this.makeCost = 0] = ints(value)
  }

  setDecom(value?: string) {
    if (value) [this.decomGetType = 0, this.decomGet = 0] = ints(value)
  }
}
