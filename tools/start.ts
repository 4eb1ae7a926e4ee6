import { createServer, type Plugin } from 'vite'
import { prepare } from './prepare'

await prepare()
const { practice } = await import('../practice/main')

/** Whoever opens the page with `?newcomer` begins the game from the start. */
const newcomers: Plugin = {
  name: 'newcomers',
  configureServer({ middlewares }) {
    middlewares.use((request, _, next) => {
      if (/^\/\?(.*&)?newcomer\b/.test(request.url ?? '')) practice.renewAccount(true)
      next()
    })
  },
}

const server = await createServer({
  plugins: [newcomers],
  // the browser tests build a client of their own
  server: { watch: { ignored: ['**/build/client/**'] } },
})
await server.listen()
console.log('\nOpen the game, or begin it as a new player with ?newcomer behind the address:')
server.printUrls()
