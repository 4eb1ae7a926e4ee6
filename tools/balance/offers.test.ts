import { expect, it } from 'vitest'
import { emptyThings } from './offers'

it('sells and gives nothing that is empty', () => {
  expect(emptyThings(3)).toEqual([])
})
