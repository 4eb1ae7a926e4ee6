import { createServer } from 'vite'
import { newcomers } from './newcomers'
import { phones } from './phones'
import { prepare } from './prepare'

/** `npm start -- phone` opens the game to other devices of the network. */
const isForPhones = process.argv.includes('phone')
const host = isForPhones ? '0.0.0.0' : undefined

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
    isForPhones && phones,
  ],
  // the browser tests write their own client there
  server: { host, watch: { ignored: ['**/build/client/**'] } },
})
await server.listen()
console.log('\nOpen the game, or begin it as a new player with ?newcomer behind the address:')
server.printUrls()
