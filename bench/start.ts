import { join } from 'node:path'
import { gzipSync } from 'node:zlib'
import { build, preview } from 'vite'
import { launchBrowser } from '../e2e/browser'
import { buildClient } from '../e2e/client'
import { KNOWN_PLAYER, openGame } from '../e2e/game'
import { isMain } from '../tools/isMain.mjs'

const RUNS = 3
const MOST_SCRIPT = 320_000

const best = async (run: () => Promise<number>) => {
  const times = []
  for (let i = 0; i < RUNS; i++) times.push(await run())
  return Math.min(...times)
}

/** Time, files and bytes until a returning player stands in the lobby. */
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

/** Milliseconds until an empty page has drawn its first frame. */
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

/** Time from the navigation to the lobby, divided by that until a blank page has drawn its first frame. */
export async function benchStart(): Promise<number> {
  await buildClient('production')
  return (await best(async () => (await enterLobby()).ms)) / (await blankPage())
}

/** Megabytes and number of files that are loaded until the lobby. */
export async function benchTransfer() {
  await buildClient('production')
  const { files, bytes } = await enterLobby()
  return { megabytes: bytes / 2 ** 20, files }
}

if (isMain(import.meta.filename)) console.log(await benchTransfer())

/** Files that have arrived when the page replaces its own loading picture with the game's loading screen. */
const arrivedAtLaunch = () =>
  new Promise<string[]>(done => {
    new MutationObserver(() => {
      if (!document.getElementById('launch')) done(performance.getEntriesByType('resource').map(({ name }) => name))
    }).observe(document.body, { childList: true })
  })

/** Size of the compressed scripts that have arrived when the loading screen stands, divided by its limit. */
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
