/*
 * Checks the comparisons with few fights: heroes must stay near even, and the other parts must run
 * and give shares.
 */
import { expect, it } from 'vitest'
import { blessingRates, pactRates } from './blessings'
import { cardRates } from './cards'
import { gearRates, heroRates, runeRates, trainingRates } from './fights'
import { energyRates } from './matches'
import { energyInRuns, lastRuns } from './runs'

it('no hero wins or loses far more fights than others', () => {
  // so few fights leave more to chance, which the limits allow for; `npm run balance` has narrower ones
  const unfair = [...heroRates(1500)].filter(([, rate]) => Math.abs(rate - 0.5) > 0.16)
  expect(unfair).toEqual([])
})

it('plays a match, an adventure and a fight for everything that is compared', () => {
  const parts = {
    runeRates,
    gearRates,
    trainingRates,
    blessingRates,
    pactRates,
    cardRates,
    energyRates,
    energyInRuns,
    lastRuns,
  }
  // With 4 fights a rate may well be 0 or 1, so only the range is checked, not the balance.
  for (const [name, play] of Object.entries(parts)) {
    const rates = [...play(4).values()]
    expect(rates.length, name).toBeGreaterThan(0)
    // NaN, as from dividing 0 by 0, fails this too.
    for (const rate of rates) expect(rate >= 0 && rate <= 1, name).toBe(true)
  }
}, 240_000)
