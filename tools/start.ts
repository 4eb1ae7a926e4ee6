import { createServer, type Plugin } from 'vite'
import { prepare } from './prepare'

await prepare()
const { practice } = await import('../practice/main')

/** Gives a player who opens the page with `?newcomer` a new account. A reload keeps that account. */
const newcomers: Plugin = {
  name: 'newcomers',
  configureServer({ middlewares }) {
    middlewares.use((request, response, next) => {
      const { pathname, searchParams } = new URL(request.url ?? '/', 'http://localhost')
      if (pathname !== '/' || !searchParams.has('newcomer')) return next()
      practice.renewAccount(true)
      searchParams.delete('newcomer')
      response.writeHead(302, { location: `/${searchParams.size ? `?${searchParams}` : ''}` }).end()
    })
  },
}

const server = await createServer({
  plugins: [newcomers],
  // the browser tests write their own client there
  server: { watch: { ignored: ['**/build/client/**'] } },
})
await server.listen()
console.log('\nOpen the game, or begin it as a new player with ?newcomer behind the address:')
server.printUrls()
