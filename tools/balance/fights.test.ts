import { expect, it } from 'vitest'
import { heroRates } from './fights'

it('no hero decides fights by being there', () => {
  // few fights, so that chance has its share in the limits; `npm run balance` has narrower ones
  const unfair = [...heroRates(1500)].filter(([, rate]) => Math.abs(rate - 0.5) > 0.16)
  expect(unfair).toEqual([])
})
