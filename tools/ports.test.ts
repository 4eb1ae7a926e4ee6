/*
 * Holds one of the game's ports, runs the port check as a process of its own through a linked
 * folder, and expects it to fail with the address of the page.
 */
import { execFileSync } from 'node:child_process'
import { mkdtempSync, rmSync, symlinkSync } from 'node:fs'
import { createServer } from 'node:net'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { expect, it } from 'vitest'
import { PORTS } from './ports.mjs'

it('a second start of the game says at once where the first one runs, also in a folder behind a link', async () => {
  const server = createServer()
  // if another program holds the port already, that does just as well
  await new Promise<void>(ready => server.once('error', () => ready()).listen(PORTS.http, '127.0.0.1', ready))
  const folder = mkdtempSync(join(tmpdir(), 'ports-'))
  const link = join(folder, 'tools')
  // Windows lets users without special rights create a junction; other systems ignore the type.
  symlinkSync(import.meta.dirname, link, 'junction')
  const run = () => execFileSync('node', [join(link, 'ports.mjs')], { encoding: 'utf8', stdio: 'pipe' })
  // A non-zero exit makes `execFileSync` throw, with the script's error output in the message.
  expect(run).toThrow(/Port \d+ is taken.*open http:\/\/127\.0\.0\.1:8080\//s)
  rmSync(folder, { recursive: true })
  server.close()
})
