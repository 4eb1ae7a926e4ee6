import { createServer } from 'vite'
import { newcomers } from './newcomers'
import { prepare } from './prepare'

await prepare()
const { practice } = await import('../practice/main')

const server = await createServer({
  plugins: [
    {
      name: 'newcomers',
      configureServer({ middlewares }) {
        middlewares.use(newcomers(() => practice.renewAccount(true)))
      },
    },
  ],
  // the browser tests write their own client there
  server: { watch: { ignored: ['**/build/client/**'] } },
})
await server.listen()
console.log('\nOpen the game, or begin it as a new player with ?newcomer behind the address:')
server.printUrls()
