import { join } from 'node:path'
import { build, preview } from 'vite'

const folder = (mode: string) => join(import.meta.dirname, '../build/client', mode)

/** Builds the client as players get it, or with what the browser tests need ("development"). */
export const buildClient = (mode: 'production' | 'development') =>
  build({ mode, logLevel: 'error', build: { outDir: folder(mode), minify: mode === 'production' } })

/** Serves a built client from this machine. */
export async function serveClient(mode: 'production' | 'development') {
  const server = await preview({ build: { outDir: folder(mode) }, preview: { port: 0 }, logLevel: 'error' })
  return { url: server.resolvedUrls?.local[0] as string, close: () => server.close() }
}

/** Runs once before all browser tests. */
export async function setup() {
  await buildClient('development')
}
