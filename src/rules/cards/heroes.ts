import { crOutSideConfig } from './host'
import type { CardPlayerVO, Cell } from './records'

const TOP_LEVEL = 5

/** The level that a hero has with this experience; a hero without experience is at level 1. */
export function crGetHeroLvByExp(heroID: Cell, exp = Number.NEGATIVE_INFINITY) {
  const line = String(heroID).slice(0, 5)
  let left = exp
  for (let level = 1; level <= TOP_LEVEL; level++) {
    const row = crOutSideConfig.getHeroDataByHeroID(line + level)
    if (!row) console.error(`英雄数据不存在 heroID-${line}${level}`)
    if (!row || level === TOP_LEVEL || left < row.UpLvNum) return level
    left -= row.UpLvNum
  }
  return TOP_LEVEL
}

/** The hero line whose levels are the measure for every hero. */
const MEASURE = 11010

let maxExp = 0

/** The experience that fills a hero's last level. */
export function crGetHeroMaxExp() {
  if (!maxExp) {
    for (let level = 1; level <= TOP_LEVEL; level++) {
      maxExp += Number(crOutSideConfig.getHeroDataByHeroID(`${MEASURE}${level}`)?.UpLvNum ?? 0)
    }
  }
  return maxExp
}

export const heroLevel = (record: CardPlayerVO, heroID: Cell) =>
  crGetHeroLvByExp(heroID, record.expArray?.[heroID] ?? undefined)

/** Whether a hero is of this race or profession. */
export function isOfClass(heroID: Cell, raceOrDuty: Cell) {
  const row = crOutSideConfig.getHeroDataByHeroID(heroID)
  return !!row && (row.race === Number(raceOrDuty) || row.duty === Number(raceOrDuty))
}
