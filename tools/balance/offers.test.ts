import { expect, it } from 'vitest'
import { paidFlights } from './idle'
import { emptyThings } from './offers'

it('sells and gives nothing that is empty', () => {
  expect(emptyThings()).toEqual([])
})

it('pays nobody for what he gives up at once', () => {
  expect(paidFlights()).toEqual([])
})
