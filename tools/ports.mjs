// Ports of everything that `npm start` opens. Run by itself, this script checks that they are free.
import { createServer } from 'node:net'
import { isMain } from './isMain.mjs'

const HOST = '127.0.0.1'

export const PORTS = {
  /** The page. */
  page: 8080,
  /** The practice server: the game, the versions of the client, and the notices. */
  game: 8001,
  versions: 8005,
  http: 8006,
}

const isFree = port =>
  new Promise(answer => {
    const server = createServer()
    server.once('error', () => answer(false))
    server.listen(port, HOST, () => server.close(() => answer(true)))
  })

if (isMain(import.meta.filename)) {
  for (const port of Object.values(PORTS)) {
    if (await isFree(port)) continue
    console.error(
      `Port ${port} is taken. Most likely the game runs already: open http://${HOST}:${PORTS.page}/\n` +
        'If it does not, end the program that holds the port, and start again.',
    )
    process.exit(1)
  }
}
