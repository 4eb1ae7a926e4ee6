import type { Page } from 'playwright-core'
import { buildClient } from '../e2e/client'
import { KNOWN_PLAYER, openGame } from '../e2e/game'
import { isMain } from '../tools/isMain.mjs'
import { pageMemory } from './phone'

/** Until then the lobby has loaded ahead what the next screens need. */
const SETTLED_MS = 15_000
/** Until then a screen that has just been opened stands still. */
const OPEN_MS = 4000
/** Some beats of the red dot. */
const WATCH_MS = 7000

/** Counts the frames that the game draws, and those of them that show the same as the one before. */
async function countFrames(ms: number) {
  let hasDrawn = false
  // biome-ignore lint/suspicious/noExplicitAny: every call has arguments of its own
  const context = WebGL2RenderingContext.prototype as any
  const { drawElements } = context
  context.drawElements = function (...args: unknown[]) {
    hasDrawn = true
    drawElements.apply(this, args)
  }
  const canvas = document.querySelector('canvas') as HTMLCanvasElement
  let shown = ''
  let [drawn, repeated] = [0, 0]
  for (const end = performance.now() + ms; performance.now() < end; ) {
    // the game has asked for this frame before, so its drawing is complete
    await new Promise(requestAnimationFrame)
    if (!hasDrawn) continue
    hasDrawn = false
    const picture = canvas.toDataURL()
    drawn++
    if (picture === shown) repeated++
    shown = picture
  }
  context.drawElements = drawElements
  return { drawn, repeated }
}

async function watchHeroes(page: Page) {
  await page.evaluate(() => window.SceneControl.showHero())
  await page.waitForFunction(() => window.winData.temporary.scene === 'hero')
  await page.waitForTimeout(OPEN_MS)
  return page.evaluate(countFrames, WATCH_MS)
}

/**
 * What the game takes from a phone while the player does nothing: the memory of the page in the lobby, the frames drawn
 * while nothing moves, and, of those drawn while a red dot beats, the share that shows nothing new.
 */
export async function benchIdle() {
  await buildClient('production')
  const { page, close } = await openGame({ release: true, stored: KNOWN_PLAYER })
  await page.waitForFunction(() => window.winData?.temporary.scene === 'main')
  await page.waitForTimeout(SETTLED_MS)
  const megabytes = await pageMemory(page)
  const { drawn } = await watchHeroes(page)
  await page.evaluate(() => {
    const { heroUtils, newHeroArr } = window.winData
    newHeroArr.push(heroUtils.heroActual[0].id)
    window.SceneControl.showMain()
  })
  await page.waitForFunction(() => window.winData.temporary.scene === 'main')
  const dotted = await watchHeroes(page)
  await close()
  return { megabytes, drawn, repeated: dotted.repeated / dotted.drawn }
}

if (isMain(import.meta.filename)) console.log(await benchIdle())
