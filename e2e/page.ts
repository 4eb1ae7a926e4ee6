import { createLogger, createServer, type Plugin } from 'vite'
import { launchBrowser } from './browser'

interface PageOptions {
  width?: number
  height?: number
  /** Device pixels for each pixel of the window. */
  scale?: number
  /** Whether the page runs as in the browser of a phone. */
  phone?: boolean
}

const PHONE = 'Mozilla/5.0 (Linux; Android 14) AppleWebKit/537.36 (KHTML, like Gecko) Chrome/120 Mobile Safari/537.36'

/** Serves an empty page with the script, isolated from other sites so that it may read the time exactly. */
const pageOf = (script: string): Plugin => ({
  name: 'page',
  configureServer({ middlewares }) {
    middlewares.use('/page', (_, response) => {
      response.setHeader('Content-Type', 'text/html')
      response.setHeader('Cross-Origin-Opener-Policy', 'same-origin')
      response.setHeader('Cross-Origin-Embedder-Policy', 'require-corp')
      response.end(`<link rel="icon" href="data:,"><body><script type="module" src="/${script}"></script>`)
    })
  },
})

/** Logs each fault once, and only its first line. */
function briefLogger() {
  const logger = createLogger('error')
  const told = new Set<string>()
  const { error } = logger
  logger.error = (message, options) => {
    const [first] = message.replace(/^.*?error: /, '').split('\n')
    if (!told.has(first)) error(first, options)
    told.add(first)
  }
  return logger
}

/** Runs one script of the project in a page of its own, in a real browser. */
export async function openPage(script: string, { width = 540, height = 960, scale = 2, phone }: PageOptions = {}) {
  const server = await createServer({
    server: { port: 0, hmr: false, watch: null },
    plugins: [pageOf(script)],
    customLogger: briefLogger(),
  })
  await server.listen()
  const browser = await launchBrowser()
  const page = await browser.newPage({
    viewport: { width, height },
    deviceScaleFactor: scale,
    userAgent: phone ? PHONE : undefined,
  })
  const errors: Error[] = []
  page.on('pageerror', error => errors.push(error))
  await page.goto(`${server.resolvedUrls?.local[0]}page`)
  return {
    page,
    /** Errors of the page that nothing has caught. */
    errors,
    async close() {
      await browser.close()
      await server.close()
    },
  }
}
