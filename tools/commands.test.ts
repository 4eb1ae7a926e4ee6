/*
 * Runs the command line tools to their end, each through `run`, and judges them by the text they
 * print.
 */
import { expect, it } from 'vitest'
import { run } from './run'

it('cuts the line once', async () => {
  expect(await run('tools/cut.ts', '--part', '1/1000')).toMatch(/^messages of each step: [\d,]+\n1 of \d+ done\n$/)
}, 120_000)

it('lets a player tap at random in each field', async () => {
  let fields: string[] = []
  // a player may come upon a rare fault of the game, but not one after the other
  for (const seed of ['1', '2', '3']) {
    const told = await run('tools/chance/index.ts', ...fields, '--players', '1', '--seed', seed)
    const results = [...told.matchAll(/^(\w+): 1 players, (\d) with a fault/gm)]
    // Output without a result line would leave `fields` empty and so pass for a run without
    // faults.
    expect(results, told).not.toEqual([])
    // Only fields with a fault go on to the next seed: "bag: 1 players, 1 with a fault" keeps
    // `bag`.
    fields = results.flatMap(([, name, faults]) => (faults === '0' ? [] : [name]))
    if (!fields.length) return
  }
  expect(fields).toEqual([])
}, 300_000)

it('measures what needs no browser', async () => {
  const told = await run('bench/index.ts', 'messages', 'tables')
  expect(told.split('\n')).toEqual([
    expect.stringMatching(/^(ok|SLOW) .* messages/),
    expect.stringMatching(/^(ok|SLOW) .* tables/),
    '',
  ])
}, 120_000)
