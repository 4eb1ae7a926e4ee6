import { crOutSideConfig } from './host'
import type { BondRow, CardPlayerVO, Cell } from './records'

/** Number of heroes of a race or profession, including what equipment, blessings and pacts add. */
export const classCount = (record: CardPlayerVO, raceOrDuty: Cell) =>
  (record.hashRaceOrDutyNumBase?.[raceOrDuty] ?? 0) +
  (record.hashRaceOrDutyNumExtra_advBlessDemon?.[raceOrDuty] ?? 0) +
  (record.hashRaceOrDutyNumExtra_equip?.[raceOrDuty] ?? 0)

/** The tiers of the bonds. */
export const crGetTeamBuff = {
  allTeamBuff: {} as Record<Cell, BondRow[]>, // by race or profession, built once

  get_allTeamBuff() {
    if (Object.keys(this.allTeamBuff).length) return
    const order = (row: BondRow) => Number.parseInt(String(row.needClass), 10) * 100 + Number(row.nextLevel)
    crOutSideConfig.array_heroLvBuff.sort((a, b) => order(a) - order(b))
    for (const row of crOutSideConfig.array_heroLvBuff) {
      this.allTeamBuff[row.needClass] ??= []
      this.allTeamBuff[row.needClass].push(row)
    }
  },

  /** The tier that a player's bond has reached, from 1; 0 for none. */
  getFetterLvByFetterExpSum(raceOrDuty: Cell, record: CardPlayerVO) {
    this.get_allTeamBuff()
    const count = Math.max(0, classCount(record, raceOrDuty))
    const tiers = this.allTeamBuff[raceOrDuty] ?? []
    return tiers.findLastIndex(row => Number.parseInt(String(row.nextLevel), 10) <= count) + 1
  },
}
