/*
 * Runs 20,000 fuzzed messages and expects more read than refused.
 */
import { expect, it } from 'vitest'
import { fuzzMessages } from '../../tools/fuzz'

it('survives messages that no server should send', () => {
  const { read, refused } = fuzzMessages(20_000)
  expect(read).toBeGreaterThan(refused)
}, 600_000)
