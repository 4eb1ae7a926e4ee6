/*
 * Expects empty lists of faults from the judges of offers, flights and weeks, so that a failure
 * shows the sentences themselves.
 */
import { expect, it } from 'vitest'
import { paidFlights } from './idle'
import { lifeFaults } from './life'
import { offerFaults } from './offers'

it('sells and gives nothing that is empty, or worse than what lies beside it', () => {
  expect(offerFaults()).toEqual([])
})

it('pays nobody for what he gives up at once', () => {
  expect(paidFlights()).toEqual([])
})

it('has something for each currency in four weeks at a quarter of an hour a day', () => {
  expect(lifeFaults(15, 1)).toEqual([])
})
