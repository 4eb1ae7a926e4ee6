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
    expect([seen, new Set(pressed)]).toEqual([['bbb', 'rgr'], new Set(['rgr'])])

    await page.evaluate(() => state.close())
    await page.waitForFunction(() => state.dropped)
    await page.evaluate(() => state.open())
    await page.waitForFunction(() => state.seen.length > 3)
    const again = await page.evaluate(() => state)
    expect([again.seen, again.decoded, errors]).toEqual([['bbb', 'rgr', 'bbb', 'rgr'], 0, []])
  } finally {
    await close()
  }
})
