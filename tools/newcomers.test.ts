/*
 * Puts the middleware behind a real HTTP server on a free local port. For each request it notes
 * the status and how often an account has been renewed so far.
 */
import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { expect, it, vi } from 'vitest'
import { newcomers } from './newcomers'

it('gives a new account to whoever asks for one, but not to a foreign page', async () => {
  const renew = vi.fn()
  const answer = newcomers(renew)
  const server = createServer((request, response) => answer(request, response, () => response.end()))
  await new Promise<void>(done => server.listen(0, '127.0.0.1', done))
  const { port } = server.address() as AddressInfo
  const open = async (site: string, path: string) => {
    const headers = { 'sec-fetch-site': site }
    // Followed, the redirect would end in a 200 and the 302 would stay unseen.
    const { status } = await fetch(`http://127.0.0.1:${port}${path}`, { headers, redirect: 'manual' })
    return [status, renew.mock.calls.length]
  }
  // One after another, since each pair holds the running count.
  const seen = [await open('none', '/'), await open('cross-site', '/?newcomer'), await open('none', '/?newcomer')]
  server.close()
  expect(seen).toEqual([
    [200, 0],
    [200, 0],
    [302, 1],
  ])
})
