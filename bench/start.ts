import { join } from 'node:path'
import { gzipSync } from 'node:zlib'
import { build, preview } from 'vite'
import { launchBrowser } from '../e2e/browser'
import { buildClient } from '../e2e/client'
import { KNOWN_PLAYER, openGame } from '../e2e/game'

const RUNS = 3
const MOST_SCRIPT = 320_000

const best = async (run: () => Promise<number>) => {
  const times = []
  for (let i = 0; i < RUNS; i++) times.push(await run())
  return Math.min(...times)
}

/** What it takes a returning player to stand in the lobby. */
async function enterLobby() {
  const { page, requests, close } = await openGame({ release: true, stored: KNOWN_PLAYER })
  const arrival = await page.waitForFunction(() => {
    const { winData } = window as unknown as { winData?: { temporary: { scene: string } } }
    return winData?.temporary.scene === 'main' && performance.now()
  })
  const files = [...requests]
  const sizes = await Promise.all(files.map(async request => (await request.sizes()).responseBodySize))
  const bytes = sizes.reduce((sum, size) => sum + size, 0)
  const result = { ms: (await arrival.jsonValue()) as number, files: files.length, bytes }
  await close()
  return result
}

/** Milliseconds until a page without anything has drawn its first frame. */
async function blankPage() {
  const outDir = join(import.meta.dirname, '../build/client/blank')
  await build({ root: join(import.meta.dirname, 'blank'), logLevel: 'error', build: { outDir, emptyOutDir: true } })
  const server = await preview({ build: { outDir }, preview: { port: 0 }, logLevel: 'error' })
  const time = await best(async () => {
    const browser = await launchBrowser()
    const page = await browser.newPage({ viewport: { width: 540, height: 960 } })
    await page.goto(server.resolvedUrls?.local[0] as string)
    const result = (await (await page.waitForFunction('window.firstFrame')).jsonValue()) as number
    await browser.close()
    return result
  })
  await server.close()
  return time
}

/** From the navigation to the lobby, by the first frame of a blank page. */
export async function benchStart(): Promise<number> {
  await buildClient('production')
  return (await best(async () => (await enterLobby()).ms)) / (await blankPage())
}

/** Bytes and files until the lobby. */
export async function benchTransfer() {
  await buildClient('production')
  const { files, bytes } = await enterLobby()
  return { megabytes: bytes / 2 ** 20, files }
}

if (process.argv[1] === import.meta.filename) console.log(await benchTransfer())

/** What has arrived at the moment when the page takes its own picture away and shows the game's. */
const arrivedAtLaunch = () =>
  new Promise<string[]>(done => {
    new MutationObserver(() => {
      if (!document.getElementById('launch')) done(performance.getEntriesByType('resource').map(({ name }) => name))
    }).observe(document.body, { childList: true })
  })

/** Compressed script that has arrived when the loading screen stands, by what it may be. */
export async function benchScript(): Promise<number> {
  await buildClient('production')
  const { page, requests, close } = await openGame({ release: true })
  const arrived = await page.evaluate(arrivedAtLaunch)
  const scripts = await Promise.all(
    requests
      .filter(request => request.resourceType() === 'script' && arrived.includes(request.url()))
      .map(async request => (await request.response())?.body()),
  )
  await close()
  return scripts.reduce((sum, script) => sum + gzipSync(script ?? '').length, 0) / MOST_SCRIPT
}
