/*
 * Starts a Vite server with the plugin and reads the settings and the deployment module by way of
 * `localhost`. The host of the request has to appear in the first, an expression for it in the
 * second.
 */
import { createServer } from 'vite'
import { expect, it } from 'vitest'
import { phones } from './phones'

it('names the servers of the game by the host under which a page was opened', async () => {
  const server = await createServer({
    plugins: [phones],
    server: { port: 0 },
    optimizeDeps: { noDiscovery: true },
    // a game that is open keeps its own
    cacheDir: 'build/phones',
  })
  await server.listen()
  const [url] = server.resolvedUrls?.local ?? []
  const read = async (file: string) => (await fetch(url.replace('127.0.0.1', 'localhost') + file)).text()
  const config = JSON.parse(await read('json/config.json?v=1'))
  const deployment = await read('src/framework/deployment.ts')
  await server.close()
  expect([config.socket, config.socket_version]).toEqual(['ws://localhost', 'ws://localhost:8005/socket'])
  // The plugin closes the string around the address and joins `location.hostname` to it, so the
  // browser works out the host.
  expect(deployment).toContain('"http://" + location.hostname + ":8006/clientError/"')
  expect(deployment).not.toContain('127.0.0.1')
})
