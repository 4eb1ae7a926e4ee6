import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { build, type Plugin, preview } from 'vite'
import type { Practice } from '../practice'
import { packPictures } from '../tools/art/packPictures'
import { bundleFiles } from '../tools/bundles'

const folder = (mode: string) => join(import.meta.dirname, '../build/client', mode)

/** Builds the client as players get it, or with what the browser tests need ("development"). */
export async function buildClient(mode: 'production' | 'development') {
  const isRelease = mode === 'production'
  // Older files stay: another run may be serving them.
  await build({ mode, logLevel: 'error', build: { outDir: folder(mode), emptyOutDir: false, minify: isRelease } })
  if (isRelease) await packPictures(folder(mode))
  bundleFiles(folder(mode))
}

/** Serves a built client from this machine; its configuration names the services of one practice server. */
export async function serveClient(mode: 'production' | 'development', { versionPort, httpPort }: Practice) {
  const services: Plugin = {
    name: 'services',
    configurePreviewServer({ middlewares }) {
      middlewares.use((request, response, next) => {
        const [file] = /json\/config(_os)?\.json/.exec(request.url ?? '') ?? []
        if (!file) return next()
        const config = JSON.parse(readFileSync(join(folder(mode), file), 'utf8'))
        config.socket_version = `ws://127.0.0.1:${versionPort}/socket`
        // a build under review has no advertisements: their rewards come at once
        config.appVideoExamine = true
        config.updateNoticeUrl = `http://127.0.0.1:${httpPort}/getMaintainstatus`
        response.end(JSON.stringify(config))
      })
    },
  }
  const build = { outDir: folder(mode) }
  const server = await preview({ build, preview: { port: 0 }, logLevel: 'error', plugins: [services] })
  return { url: server.resolvedUrls?.local[0] as string, close: () => server.close() }
}

/** Runs once before all browser tests. */
export async function setup() {
  await buildClient('development')
}
