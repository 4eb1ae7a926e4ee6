import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import type { Plugin } from 'vite'

/** This machine, as its settings name it. Any other device means itself by that. */
const HERE = '127.0.0.1'

/** Lets the game name its servers by the host under which the page was opened, so that it runs on other devices, too. */
export const phones: Plugin = {
  name: 'phones',
  enforce: 'pre',
  configureServer({ config, middlewares }) {
    middlewares.use((request, response, next) => {
      const { hostname, pathname } = new URL(request.url ?? '/', `http://${request.headers.host}`)
      if (!/^\/json\/config(_os)?\.json$/.test(pathname)) return next()
      const settings = readFileSync(join(config.publicDir, pathname), 'utf8')
      response.end(settings.replaceAll(HERE, hostname))
    })
  },
  transform: (code, file) =>
    file.endsWith('/src/framework/deployment.ts') ? code.replaceAll(HERE, "' + location.hostname + '") : undefined,
}
