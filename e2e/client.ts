import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { build, type Plugin, preview } from 'vite'
import type { Practice } from '../practice'
import { atPractice } from '../practice/settings'
import { packPictures } from '../tools/art/packPictures'
import { bundleFiles } from '../tools/bundles'

/**
 * The client as players get it, with what the browser tests need, the latter for a mini-game host, and once more for
 * what happens between two releases.
 */
export type Kind = 'production' | 'development' | 'wxgame' | 'next'

/** The client runs in any folder of a server, so all tests open it in this one. */
const BASE = '/game/'

const folder = (kind: Kind) => join(import.meta.dirname, '../build/client', kind)

/** Builds the client with the files of `publicDir`, by default the usual ones. */
export async function buildClient(kind: Kind, publicDir?: string) {
  const isRelease = kind === 'production'
  const outDir = folder(kind)
  await build({
    mode: isRelease ? kind : 'development',
    logLevel: 'error',
    publicDir,
    define: kind === 'wxgame' ? { 'import.meta.env.VITE_PLATFORM': JSON.stringify(kind) } : {},
    // Older files stay: another run may be serving them.
    build: { outDir, emptyOutDir: false, minify: isRelease },
  })
  if (isRelease) await packPictures(outDir)
  // a mini-game has no page that could name them
  if (kind !== 'wxgame') bundleFiles(outDir)
}

/** Serves a built client from this machine; its configuration names the services of one practice server. */
export async function serveClient(kind: Kind, practice: Practice) {
  const services: Plugin = {
    name: 'services',
    configurePreviewServer({ middlewares }) {
      middlewares.use((request, response, next) => {
        const isKept = request.url?.startsWith(`${BASE}assets/`)
        response.setHeader('Cache-Control', isKept ? 'max-age=31536000, immutable' : 'no-cache')
        const [file] = /json\/config(_os)?\.json/.exec(request.url ?? '') ?? []
        if (!file) return next()
        const settings = atPractice(readFileSync(join(folder(kind), file), 'utf8'), practice)
        // a build under review has no advertisements: their rewards come at once
        response.end(JSON.stringify({ ...settings, appVideoExamine: true }))
      })
    },
  }
  const build = { outDir: folder(kind) }
  const server = await preview({ base: BASE, build, preview: { port: 0 }, logLevel: 'error', plugins: [services] })
  return { url: server.resolvedUrls?.local[0] as string, close: () => server.close() }
}

/** Runs once before all browser tests. */
export async function setup() {
  await buildClient('development')
}
