import blessRows from '../../assets/tables/excel_adv_bless.json'
import opponentRows from '../../assets/tables/excel_adv_bossConfig.json'
import buffRows from '../../assets/tables/excel_adv_buff.json'
import priceRows from '../../assets/tables/excel_adv_buySellConfig.json'
import pactRows from '../../assets/tables/excel_adv_demon.json'
import levelRows from '../../assets/tables/excel_adv_lv.json'
import rewardRows from '../../assets/tables/excel_adv_settleReward.json'
import trainRows from '../../assets/tables/excel_adv_train.json'
import rankRows from '../../assets/tables/excel_level.json'
import type { KindName } from '../../src/adventure/events/kinds'
import { listOf } from '../amounts'
import { constants, heroes } from '../world'

export const CHAPTERS = 3

/** Prices in a run: of refreshes, and of each further purchase. */
export const refreshRates = {
  free: constants.uc_advRefresh_freeCount,
  base: constants.uc_advRefresh_baseCost,
  step: constants.uc_advRefresh_incCost,
}
const [{ buyCardCost, sellCardCost, buyRuneCost }] = priceRows
export const prices = { card: listOf(buyCardCost), removal: listOf(sellCardCost), rune: listOf(buyRuneCost) }

export const trainings = new Map(trainRows.map(row => [row.trainID, row]))

export const blessings = blessRows.map(({ blessID }) => blessID)
export const pacts = pactRows.map(({ demonID }) => demonID)

/** Effects that blessings and pacts have outside of fights. */
const REMOVES_CARDS = 33
const GIVES_CARDS = 34
const CHANGES_SILVER = 94
const ADDS_SILVER = 95

const SHARE = 2
const LESS = 2

/** A blessing or pact has two effects in its row; gives those of one kind. */
function effectsOf(id: number, effect: number) {
  const row = buffRows.find(({ buffID }) => buffID === id)
  if (!row) return []
  const halves = [
    { code: row.baseEffect, type: row.baseEffectType, count: row.baseEffectCount, coe: row.baseEffectCoe },
    { code: row.triggerEffect, type: row.triggerEffectType, count: row.triggerEffectCount, coe: row.triggerEffectCoe },
  ]
  return halves.filter(({ code }) => code === effect)
}

const countOf = (id: number, effect: number) => effectsOf(id, effect).reduce((sum, { count }) => sum + Number(count), 0)

/** Number of cards that a blessing or pact lets the player remove, and number that it offers. */
export const removalsOf = (id: number) => countOf(id, REMOVES_CARDS)
export const giftsOf = (id: number) => countOf(id, GIVES_CARDS)

/** The silver that a fight brings after blessings and pacts have changed it. */
export function silverWith(ids: readonly number[], silver: number) {
  const change = ids
    .flatMap(id => [...effectsOf(id, CHANGES_SILVER), ...effectsOf(id, ADDS_SILVER)])
    .reduce((sum, { type, count, coe }) => {
      const amount = type === SHARE ? silver * Number(count) : Number(count)
      return sum + (coe === LESS ? -amount : amount)
    }, 0)
  return Math.max(0, Math.round(silver + change))
}

/** Opponents are numbered by chapter; the numbers above 90 are its bosses. */
const isBoss = (id: number) => id % 100 > 90
const chapterOf = (id: number) => Math.floor(id / 100) % 10

export const opponentsOf = (chapter: number, kind: KindName) =>
  opponentRows.filter(({ enemyID }) => chapterOf(enemyID) === chapter && isBoss(enemyID) === (kind !== 'enemyNormal'))

export const opponents = new Map(opponentRows.map(row => [row.enemyID, row]))

export const levelAt = (exp: number) => levelRows.findLast(({ sumLvExp }) => sumLvExp <= exp)?.levelID ?? 1

/** The levels of one tier share their name up to the Roman number; tiers count from 1. */
const tiers = [...new Set(rankRows.map(({ levelName }) => levelName.replace(/[IVX]+$/, '')))]
export const tierOf = (levelId: number) =>
  tiers.indexOf(rankRows.find(({ levelID }) => levelID === levelId)?.levelName.replace(/[IVX]+$/, '') ?? '') + 1

/** Stars at which a rank level begins. */
export const starsOf = (levelId: number) =>
  rankRows.filter(({ levelID }) => levelID < levelId).reduce((sum, { maxStars }) => sum + maxStars, 0)

export const rewardOf = (id: number) => rewardRows.find(({ rewardID }) => rewardID === id)

/** All cards of some heroes, from which the adventure draws. */
export const cardsOf = (lineup: readonly number[]) => lineup.flatMap(id => heroes.get(id)?.cards ?? [])
export const ownerOf = (card: number) => [...heroes.values()].find(({ cards }) => cards.includes(card))?.id ?? 0
