/*
 * Checks in a real browser that a screen with a large picture and many texts appears in one piece.
 * The page records what its frames showed and what each press met; the test opens and closes the
 * screen there and reads these records. The parts share one page, so the records keep growing and
 * later expectations count on from earlier ones.
 */
import { expect, test } from 'vitest'
import { openPage } from './page'
import type { state as page } from './screen'

declare const state: typeof page

test('a new screen appears whole and takes no tap before, also when its pictures have left the graphics memory', async () => {
  const { page, errors, close } = await openPage('e2e/screen.ts')
  try {
    await page.waitForFunction(() => state.seen.length)
    await page.mouse.move(25, 25)
    await page.evaluate(() => state.open())
    await page.waitForFunction(() => state.pressed.length)
    const { pressed, seen } = await page.evaluate(() => state)
    // The three letters stand for the colours at three places: 'bbb' is the blue background, 'rgr'
    // the whole screen with red, green and red. A half-built screen would add a further entry such
    // as 'r-r' or 'rbr'. The set folds the repeated presses into one value.
    expect([seen, new Set(pressed)]).toEqual([['bbb', 'rgr'], new Set(['rgr'])])

    await page.evaluate(() => state.close())
    await page.waitForFunction(() => state.dropped)
    await page.evaluate(() => state.open())
    await page.waitForFunction(() => state.seen.length > 3)
    const again = await page.evaluate(() => state)
    expect([again.seen, again.decoded, errors]).toEqual([['bbb', 'rgr', 'bbb', 'rgr'], 0, []])

    // a browser that never gets the picture ready
    await page.evaluate(() => {
      window.createImageBitmap = () => new Promise(() => {})
      state.close()
    })
    // The earlier count is handed over as an argument, because the function runs in the page and
    // can't see the test's variables.
    await page.waitForFunction(dropped => state.dropped > dropped, again.dropped)
    await page.evaluate(() => state.open())
    await page.waitForFunction(() => state.seen.length > 5)
    expect(await page.evaluate(() => state.seen.slice(4))).toEqual(['bbb', 'rgr'])

    // nothing is seen while the graphics memory is lost
    const reached = await page.evaluate(async () => {
      const frames = async () => {
        for (let i = 0; i < 4; i++) await new Promise(requestAnimationFrame)
        return state.pressed.length
      }
      const canvas = document.querySelector('canvas') as HTMLCanvasElement
      const memory = canvas.getContext('webgl2')?.getExtension('WEBGL_lose_context')
      const lost = new Promise(done => canvas.addEventListener('webglcontextlost', done))
      memory?.loseContext()
      await lost
      // The first four frames let presses that are still under way arrive; what counts is the
      // growth during the next four.
      const [before, after] = [await frames(), await frames()]
      memory?.restoreContext()
      return after - before
    })
    expect(reached).toBe(0)
    await page.waitForFunction(length => state.pressed.length > length, await page.evaluate(() => state.pressed.length))
  } finally {
    await close()
  }
})
