/*
 * Runs the bench and expects exactly one line, beginning with ok.
 */
import { expect, test } from 'vitest'
import { run } from '../tools/run'

test('a fight is drawn in few calls, as the bench counts them', async () => {
  expect(await run('bench/index.ts', 'draw calls')).toMatch(/^ok .* draw calls .*\n$/)
})
