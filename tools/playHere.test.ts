/*
 * Checks that the practice server is found even when settings and code name an operator's host.
 * The settings come from a temporary public folder, the code by way of a plugin that rewrites it
 * first; both are then read from a running Vite server.
 */
import { mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { createServer } from 'vite'
import { expect, it } from 'vitest'
import type { Practice } from '../practice'
import { playHere } from './playHere'

/** The game as an operator has set it up for players. */
const setUp = (text: string) => text.replaceAll(/127\.0\.0\.1(:\d+)?/g, 'game.example.org')

it.each(['config', 'config_os'])('plays at the host under which a page was opened, whatever %s names', async name => {
  // The middleware reads its settings from `config.publicDir`, so a folder of the test's own
  // leaves the real ones alone.
  const publicDir = mkdtempSync(join(tmpdir(), 'play-'))
  mkdirSync(join(publicDir, 'json'))
  const file = `json/${name}.json`
  writeFileSync(join(publicDir, file), setUp(readFileSync(`assets/${name}.json`, 'utf8')))
  const deployment = 'src/framework/deployment.ts'
  // Both plugins are `pre` and so run in the order of this list: playHere gets code that already
  // names the operator's host.
  const server = await createServer({
    plugins: [
      { name: 'set-up', enforce: 'pre', transform: (code, id) => (id.endsWith(deployment) ? setUp(code) : undefined) },
      playHere({ versionPort: 8005, httpPort: 8006 } as Practice),
    ],
    publicDir,
    server: { port: 0 },
    optimizeDeps: { noDiscovery: true },
    // a game that is open keeps its own
    cacheDir: 'build/playHere',
  })
  await server.listen()
  const [url] = server.resolvedUrls?.local ?? []
  const read = async (file: string) => (await fetch(url.replace('127.0.0.1', 'localhost') + file)).text()
  // The middleware compares the path alone, so the query must not keep it from answering.
  const settings = await read(`${file}?v=1`)
  const code = await read(deployment)
  await server.close()
  rmSync(publicDir, { recursive: true })
  expect(JSON.parse(settings)).toMatchObject({
    ...{ socket: 'ws://localhost', socket_app: 'ws://localhost', socket_version: 'ws://localhost:8005/socket' },
    updateNoticeUrl: 'http://localhost:8006/getMaintainstatus',
  })
  expect(settings).not.toContain('example')
  expect(code).toContain('"http://" + location.hostname + ":8006/clientError/"')
})
