/*
 * Opens the fight scene bench in a page, runs benchFight once the window has it, prints its result
 * and saves a screenshot.
 */
import { openPage } from './page'

const { page, errors, close } = await openPage('bench/fightScene.ts', { width: 1350, height: 1920, scale: 1 })
page.on('console', m => console.log(m.text()))
try {
  await page.waitForFunction(() => 'benchFight' in window, undefined, { timeout: 60000 })
  console.log(await page.evaluate(() => (window as any).benchFight()))
  await page.screenshot({ path: '/tmp/bench.png' })
} catch (e) {
  console.log(String(e))
}
console.log(errors.slice(0, 3))
await close()
