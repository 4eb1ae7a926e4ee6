/*
 * Takes a picture of the fight scene once its title says ready; a script given as the first
 * argument then runs in the page, with more pictures after it.
 */
import { openPage } from './page'

const { page, errors, close } = await openPage('bench/fightScene.ts', { width: 540, height: 960, scale: 2 })
page.on('console', m => console.log(m.text()))
try {
  await page.reload()
  await page.waitForFunction(() => document.title === 'ready', undefined, { timeout: 20000 })
  await page.waitForTimeout(2500)
  await page.screenshot({ path: '/tmp/fight1.png' })
  const script = process.argv[2]
  if (script) {
    await page.evaluate(script)
    const times = (process.argv[3] ?? '600').split(',').map(Number)
    let i = 2
    // The waits add up: 600,400 takes fight2 after 600 ms and fight3 at least 400 ms later.
    for (const t of times) {
      await page.waitForTimeout(t)
      await page.screenshot({ path: `/tmp/fight${i++}.png` })
    }
  }
} catch (e) {
  console.log(String(e))
}
console.log(errors.map(e => [e.name, e.message, e.stack]).slice(0, 5))
console.log(await page.evaluate(() => document.title + document.body.innerHTML.slice(0, 300)))
await close()
