import { openPage } from '../e2e/page'
for (let i = 0; i < 5; i++) {
  const { page, errors, close } = await openPage('bench/fightScene.ts', { width: 1350 })
  page.on('console', m => { if (!m.text().includes('load')) console.log('  ', m.text()) })
  page.on('crash', () => console.log('crash')); page.on('framenavigated', () => console.log('nav'))
  await page.waitForFunction(() => 'benchFight' in window, undefined, { timeout: 60_000 })
  const t = Date.now()
  const r = await Promise.race([page.evaluate(() => (window as any).benchFight()), new Promise(f => setTimeout(() => f('hung'), 150000))])
  console.log(r, Date.now() - t, errors.map(String))
  if (r === 'hung') { await page.screenshot({ path: '/tmp/hung.png', timeout: 5000 }).catch(e => console.log('shot', String(e).slice(0, 80))) }
  await Promise.race([close(), new Promise(f => setTimeout(f, 5000))])
}
process.exit()
