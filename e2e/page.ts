import { createServer } from 'vite'
import { launchBrowser } from './browser'

interface PageOptions {
  width?: number
  height?: number
  /** Pixels of the device for one of the window. */
  scale?: number
  /** The browser of a phone. */
  phone?: boolean
}

const PHONE = 'Mozilla/5.0 (Linux; Android 14) AppleWebKit/537.36 (KHTML, like Gecko) Chrome/120 Mobile Safari/537.36'

/** Runs one script of the project in a page of its own, in a real browser. */
export async function openPage(script: string, { width = 540, height = 960, scale = 2, phone }: PageOptions = {}) {
  const server = await createServer({ server: { port: 0, hmr: false, watch: null }, logLevel: 'error' })
  await server.listen()
  const browser = await launchBrowser()
  const page = await browser.newPage({
    viewport: { width, height },
    deviceScaleFactor: scale,
    userAgent: phone ? PHONE : undefined,
  })
  const errors: Error[] = []
  page.on('pageerror', error => errors.push(error))
  await page.route('**/page', route =>
    route.fulfill({
      contentType: 'text/html',
      // a page that is isolated from others may read the time exactly
      headers: { 'Cross-Origin-Opener-Policy': 'same-origin', 'Cross-Origin-Embedder-Policy': 'require-corp' },
      body: `<body><script type="module" src="/${script}"></script>`,
    }),
  )
  await page.goto(`${server.resolvedUrls?.local[0]}page`)
  return {
    page,
    /** What went wrong in the page unheard. */
    errors,
    async close() {
      await browser.close()
      await server.close()
    },
  }
}
