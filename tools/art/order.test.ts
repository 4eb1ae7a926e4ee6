/*
 * Runs the whole build twice with a fake `draw` that hands back the SVG text, finishing the
 * drawings once in the order they began and once reversed, then compares the files.
 */
import { mkdtempSync, readdirSync, readFileSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { expect, test, vi } from 'vitest'
import { buildArt } from '.'
import { draw } from './render'

vi.mock('./render', () => ({ draw: vi.fn() }))

type Drawings = (() => void)[]

/** All files of a build whose drawings begin at once and finish in this order. */
async function build(inOrder: (begun: Drawings) => Drawings) {
  const out = mkdtempSync(join(tmpdir(), 'order-'))
  const begun: Drawings = []
  // Each drawing waits in `begun` until the loop below calls its function.
  vi.mocked(draw).mockImplementation(svg => new Promise(done => begun.push(() => done(Buffer.from(svg)))))
  const built = buildArt(out).then(() => true)
  const pause = () => new Promise<false>(next => setImmediate(next, false))
  // The pause lets further drawings begin between rounds; `splice(0)` empties the list, so that
  // none is finished twice.
  while (!(await Promise.race([built, pause()]))) for (const finish of inOrder(begun.splice(0))) finish()
  // Folders are listed too; names without a dot drop out.
  const files = readdirSync(out, { recursive: true, encoding: 'utf8' }).filter(file => file.includes('.'))
  const contents = new Map(files.map(file => [file, readFileSync(join(out, file), 'utf8')]))
  rmSync(out, { recursive: true })
  return contents
}

test('two builds are the same in every byte, in whatever order their drawings finish', async () => {
  const one = await build(begun => begun)
  const other = await build(begun => begun.reverse())
  expect([...one.keys()].filter(file => one.get(file) !== other.get(file))).toEqual([])
  expect([other.size, one.has('fileconfig.json')]).toEqual([one.size, true])
})
