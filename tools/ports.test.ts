import { execFileSync } from 'node:child_process'
import { createServer } from 'node:net'
import { join } from 'node:path'
import { expect, it } from 'vitest'
import { PORTS } from './ports.mjs'

it('a second start of the game says at once where the first one runs', async () => {
  const server = createServer()
  // if another program holds the port already, that does just as well
  await new Promise<void>(ready => server.once('error', () => ready()).listen(PORTS.http, '127.0.0.1', ready))
  const run = () => execFileSync('node', [join(import.meta.dirname, 'ports.mjs')], { encoding: 'utf8', stdio: 'pipe' })
  expect(run).toThrow(/Port \d+ is taken.*open http:\/\/127\.0\.0\.1:8080\//s)
  server.close()
})
