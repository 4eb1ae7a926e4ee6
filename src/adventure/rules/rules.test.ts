/*
 * Checks the price rules and the rune rule with tables of cases. In the price tests the index of
 * each expected number serves as the count of refreshes or purchases already made, so one row
 * covers a whole run of prices.
 */
import { expect, it } from 'vitest'
import { priceAt, refreshPrice } from './prices'
import { judgeRune } from './runes'

it.each([
  [3, [0, 0, 0, 10, 15, 20]],
  [0, [10, 15]],
])('after %i free refreshes, each further one costs more', (free, expected) => {
  // With 3 free ones, index 4 gives 10 + 5 * (4 - 3) = 15.
  expect(expected.map((_, done) => refreshPrice(done, { free, base: 10, step: 5 }))).toEqual(expected)
})

it.each([
  [
    ['0', '20', '40'],
    [0, 20, 40, 40],
  ],
  [
    ['5', ''],
    [5, 0],
  ],
  [
    ['5', '', '10'],
    [5, 10, 10],
  ],
  [[''], [0]],
  [[], [0]],
])('a merchant with the prices %j asks %j', (prices, expected) => {
  // An empty price counts as missing: purchase 1 of '5', '', '10' falls through to the last price,
  // 10.
  expect(expected.map((_, bought) => priceAt(prices, bought))).toEqual(expected)
})

/** Runes 11 to 13 are the levels of one rune, 21 to 23 those of another. */
const chains = {
  // 12 gives 11 here and 13 below: floor(12 / 10) * 10 is 10, plus 1 or 3.
  _getLowRuneId: (id: number | string) => Math.floor(Number(id) / 10) * 10 + 1,
  _getMaxRuneId: (id: number | string) => Math.floor(Number(id) / 10) * 10 + 3,
}

it.each([
  [[], 'take'],
  [['12'], 'take'],
  [['13'], 'full'],
  [['22'], 'replace'],
  [['23'], 'replace'],
  [['12', '23'], 'full'],
] as const)('a hero with the runes %j, offered 11: %s', (used, expected) => {
  expect(judgeRune('11', used, chains)).toBe(expected)
})
