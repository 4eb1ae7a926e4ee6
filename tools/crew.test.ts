/*
 * Runs `work` in a Node process of its own, because only there can it show that idle threads let a
 * process exit.
 */
import { execFile } from 'node:child_process'
import { promisify } from 'node:util'
import { expect, it } from 'vitest'

it('lets the build end, in whatever order its tasks finish', async () => {
  const script = `
    const { work } = await import('./crew.ts')
    const svg = '<svg xmlns="http://www.w3.org/2000/svg" width="4" height="4"/>'
    // the second task finds the first thread idle and a new one beside it
    for (const round of [1, 2]) await work('draw', { svg, fontFiles: [], jpeg: false }, 1)
    console.log('done')`
  // A thread that kept the process alive would run into this timeout, which comes before the
  // test's own.
  const run = promisify(execFile)(process.execPath, ['--import', 'tsx', '--input-type=module', '-e', script], {
    cwd: import.meta.dirname,
    timeout: 30_000,
  })
  await expect(run).resolves.toMatchObject({ stdout: 'done\n' })
}, 40_000)
