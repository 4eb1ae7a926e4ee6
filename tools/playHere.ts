import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import type { Plugin } from 'vite'
import type { Practice } from '../practice'
import { atPractice } from '../practice/settings'

/** This machine, as the client's own settings name it. Any other device means itself by that. */
const HERE = '127.0.0.1'

/**
 * Lets the game play against a practice server of this machine, whatever servers its settings name. It finds that by the
 * host under which the page was opened, so that it runs on other devices, too.
 */
export const playHere = (practice: Practice): Plugin => ({
  name: 'play-here',
  enforce: 'pre',
  configureServer({ config, middlewares }) {
    middlewares.use((request, response, next) => {
      const { hostname, pathname } = new URL(request.url ?? '/', `http://${request.headers.host}`)
      if (!/^\/json\/config(_os)?\.json$/.test(pathname)) return next()
      const settings = readFileSync(join(config.publicDir, pathname), 'utf8')
      response.end(JSON.stringify(atPractice(settings, practice, hostname)))
    })
  },
  transform: (code, file) =>
    file.endsWith('/src/framework/deployment.ts')
      ? code
          .replace(/(errorInterface:) '.*'/, `$1 'http://${HERE}:${practice.httpPort}/clientError/'`)
          .replaceAll(HERE, "' + location.hostname + '")
      : undefined,
})
