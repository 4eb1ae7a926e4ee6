import { createServer } from 'vite'
import { newcomers } from './newcomers'
import { playHere } from './playHere'
import { prepare } from './prepare'

/** `npm start -- phone` opens the game to other devices of the network. */
const host = process.argv.includes('phone') ? '0.0.0.0' : undefined

await prepare()
const { startServices } = await import('../practice/main')
const practice = await startServices(host)

const server = await createServer({
  plugins: [
    {
      name: 'newcomers',
      configureServer({ middlewares }) {
        middlewares.use(newcomers(() => practice.renewAccount(true)))
      },
    },
    playHere(practice),
  ],
  // the browser tests write their own client there
  server: { host, watch: { ignored: ['**/build/client/**'] } },
})
await server.listen()
console.log('\nOpen the game, or begin it as a new player with ?newcomer behind the address:')
server.printUrls()
