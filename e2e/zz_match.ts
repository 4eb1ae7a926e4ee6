import { quick } from '../practice'
import { buildClient } from './client'
import { KNOWN_PLAYER, openGame } from './game'
if (process.env.BUILD) await buildClient('development')
const game = await openGame({ stored: KNOWN_PLAYER, width: 887, height: 1920 })
const { practice, page } = game
let n = 0
const t00 = Date.now()
const log = (...a: unknown[]) => console.log(((Date.now() - t00) / 1000).toFixed(1), ...a)
const shot = async (name: string) => { await page.screenshot({ path: `/tmp/zzm/${String(n++).padStart(2, '0')}-${name}.png` }); log(name) }
page.on('console', m => { if (m.type() === 'error' || m.type() === 'warning') log('console', m.text().slice(0, 300)) })
const turns = () => practice.running?.pick?.turns ?? []
try {
  await game.tap('NoticePanel/btn_close')
  await shot('lobby')
  practice.match = { ...quick, replayMs: undefined, thinkMs: 500, queueMs: 3000 }
  await game.tap('MainScene/btn_fight')
  await page.waitForTimeout(1500); await shot('queue')
  await game.sees('FightPickScene'); await page.waitForTimeout(1000); await shot('pick')
  const isOver = () => !turns().length
  for (let hero = 0; !isOver(); ) {
    await game.until(() => isOver() || turns()[0].uid === practice.account.uid, 'turn')
    if (isOver()) break
    const left = turns().length
    await game.reads('FightPickScene/txt_operation', `(0/${turns()[0].count})`)
    for (let count = turns()[0].count; count; count--) await game.tap(`FightPickScene/list_pool/${hero++}/c`)
    if (hero > 2) await shot('picking')
    await game.tap('FightPickScene/btn_sure')
    await game.until(() => turns().length < left, 'next')
  }
  await page.waitForTimeout(300); await shot('picked')
  await game.sees('MatchLoading'); await shot('loading')
  const t0 = Date.now(); while (!(await game.isShown('FightScene')) && Date.now() - t0 < 240000) await page.waitForTimeout(500); log('loading took', Date.now() - t0)
  await game.sees('FightScene'); await page.waitForTimeout(2500); await shot('fight')
  await page.waitForTimeout(3000); await shot('fight2')
  console.log(game.errors.map(e => e.stack).join('\n'))
} catch (e) { console.log(e); await shot('error'); console.log(game.errors.map(e => e.stack).join('\n')) }
console.log(practice.faults)
await game.close()
process.exit(0)
