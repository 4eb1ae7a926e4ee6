// A text service with the converter of the build, and its test page: npx tsx tools/texts/service.ts
import { readFileSync } from 'node:fs'
import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { join } from 'node:path'
import { json } from 'node:stream/consumers'
import { isMain } from '../isMain.mjs'
import { traditional } from '../traditional'

/** Starts the service on a free port of this machine. */
export async function startTextService(convert = traditional) {
  const server = createServer(async (request, response) => {
    // a client that has been busy for long would find a line that is kept cut off
    response.setHeader('Connection', 'close')
    if (request.method === 'GET') {
      response.setHeader('Content-Type', 'text/html; charset=utf-8')
      response.end(readFileSync(join(import.meta.dirname, 'service.html')))
      return
    }
    try {
      const { txt } = (await json(request)) as { txt: string }
      response.end(JSON.stringify({ info: convert(txt) }))
    } catch {
      response.writeHead(400).end()
    }
  })
  await new Promise<void>(ready => server.listen(0, '127.0.0.1', ready))
  return { address: `http://127.0.0.1:${(server.address() as AddressInfo).port}`, close: () => server.close() }
}

if (isMain(import.meta.filename)) console.log((await startTextService()).address)
