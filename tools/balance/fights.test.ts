import { expect, it } from 'vitest'
import { heroRates } from './fights'

it('no hero wins or loses far more fights than others', () => {
  // so few fights leave more to chance, which the limits allow for; `npm run balance` has narrower ones
  const unfair = [...heroRates(1500)].filter(([, rate]) => Math.abs(rate - 0.5) > 0.16)
  expect(unfair).toEqual([])
})
