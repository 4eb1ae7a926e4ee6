import { createHash } from 'node:crypto'
import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import type { Plugin } from 'vite'
import { defineConfig } from 'vitest/config'
import { oldBrowsers } from './tools/oldBrowsers/plugin.ts'
import { PORTS } from './tools/ports.mjs'

/** What the shipped page may do. Where the servers stand is a matter of the deployment. */
const POLICY = [
  "default-src 'self'",
  // files that have come in a bundle are opened as blobs
  "connect-src 'self' blob: http: https: ws: wss:",
  "img-src 'self' blob: data:",
  "media-src 'self' data:",
  "style-src 'unsafe-inline'",
  "object-src 'none'",
  "base-uri 'none'",
  // the console of test builds brings its signs as a font
  ...(process.env.VITE_KIND === 'test' ? ['font-src data:'] : []),
]

/** The scripts that stand in the page itself, as a policy names them. */
const inlineScripts = (html: string) =>
  Array.from(html.matchAll(/<script>(.*?)<\/script>/gs), ([, code]) => {
    return `'sha256-${createHash('sha256').update(code).digest('base64')}'`
  })

/** Adds the policy to the page that is built, and announces the scripts that draw, which are needed at once. */
const shippedPage: Plugin = {
  name: 'shipped-page',
  apply: 'build',
  transformIndexHtml: {
    order: 'post',
    handler: (html, { bundle = {} }) => [
      {
        tag: 'meta',
        attrs: {
          'http-equiv': 'Content-Security-Policy',
          content: [...POLICY, ["script-src 'self'", ...inlineScripts(html)].join(' ')].join('; '),
        },
        injectTo: 'head-prepend',
      },
      ...Object.values(bundle)
        .filter(({ name }) => name?.endsWith('painter'))
        .map(({ fileName }) => ({
          tag: 'link',
          attrs: { rel: 'modulepreload', fetchpriority: 'low', href: `./${fileName}` },
        })),
    ],
  },
}

/** What the client contains beside the modules of its build: functions for older browsers, and letters in pictures. */
const PARTS = ['core-js', '@embedpdf/fonts-sc', '@embedpdf/fonts-tc']

/** The licences of everything that the shipped client contains. */
const LICENSES = 'licenses.md'

/** Adds the licences of these parts to those that the build has collected. */
const licenses: Plugin = {
  name: 'licenses',
  apply: 'build',
  generateBundle: {
    order: 'post',
    handler(_, bundle) {
      const list = bundle[LICENSES]
      if (list?.type !== 'asset') return
      const texts = PARTS.map(name => `\n## ${name}\n\n${readFileSync(`node_modules/${name}/LICENSE`, 'utf8')}`)
      list.source += texts.join('')
    },
  },
}

/** What a release does to its pictures when it has been built. */
const PACKING = ['packPictures.ts', 'pack.mjs', 'dither.mjs'].map(file => join('tools/art', file))

/**
 * Gives a mini-game the stamp of the files that its host keeps: it is new as soon as one of them is. Other clients ask
 * for each file by a name of its own.
 */
const stamp: Plugin = {
  name: 'stamp',
  apply: () => /game$/.test(process.env.VITE_PLATFORM ?? ''),
  config({ publicDir }) {
    const folder = publicDir as string
    const files = readdirSync(folder, { recursive: true, encoding: 'utf8' }).filter(file => file.includes('.'))
    // tables, texts and settings are never kept
    const kept = files.filter(file => !file.startsWith('json')).sort()
    const hash = createHash('sha256').update(kept.join())
    for (const file of [...kept.map(file => join(folder, file)), ...PACKING]) hash.update(readFileSync(file))
    return { define: { 'import.meta.env.VITE_STAMP': JSON.stringify(hash.digest('hex').slice(0, 12)) } }
  },
}

export default defineConfig({
  // the client also runs in a folder of a server, and out of the package of an app
  base: './',
  publicDir: 'build/public',
  plugins: [oldBrowsers(), shippedPage, licenses, stamp],
  build: {
    outDir: 'dist',
    emptyOutDir: true,
    chunkSizeWarningLimit: 1000,
    license: { fileName: LICENSES },
    rolldownOptions: {
      // the console of test builds evaluates what is typed into it
      checks: { eval: false },
      // browsers keep the drawing library when a release changes only our own code
      output: { codeSplitting: { groups: [{ name: 'library', test: /node_modules.pixi\.js/, entriesAware: true }] } },
    },
  },
  server: { host: '127.0.0.1', port: PORTS.page },
  preview: { host: '127.0.0.1', port: PORTS.page },
  test: {
    projects: [
      {
        extends: true,
        test: { name: 'headless', include: ['{src,practice,tools}/**/*.test.ts'], testTimeout: 30_000 },
      },
      {
        extends: true,
        test: {
          name: 'browser',
          include: ['e2e/**/*.test.ts'],
          globalSetup: 'e2e/client.ts',
          // each step has its own patience, and a busy machine takes long for many of them
          testTimeout: 300_000,
          // several browsers at once may starve one of them
          retry: 1,
          hookTimeout: 120_000,
        },
      },
    ],
  },
})
