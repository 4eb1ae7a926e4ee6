/*
 * Opens one game with a stored player, then listens on a local port and runs the body of each
 * request as an async function. The game, its page and the helpers below are that function's
 * parameters, and its result or error stack goes back as text. Requests share the one game, so
 * each finds it as the last one left it.
 */
import { readFileSync } from 'node:fs'
import { createServer } from 'node:http'
import { quick } from '../practice'
import { buildClient } from './client'
import { KNOWN_PLAYER, openGame } from './game'
const port = Number(process.env.PORT ?? 7333)
if (process.env.BUILD) await buildClient('development')
const [width, height] = (process.env.SIZE ?? '887x1920').split('x').map(Number)
const game = await openGame({ stored: KNOWN_PLAYER, width, height })
const { practice, page } = game
page.on('console', m => { if (m.type() === 'error' || m.type() === 'warning') console.log('console', m.text().slice(0, 300)) })
page.on('pageerror', e => console.log('pageerror', e.stack))
const shot = async (name: string) => { await page.screenshot({ path: `/tmp/zzm/${name}.png` }); return `/tmp/zzm/${name}.png` }
const wait = (ms: number) => new Promise(r => setTimeout(r, ms))
const turns = () => practice.running?.pick?.turns ?? []
async function pick() {
  const isOver = () => !turns().length
  for (let hero = 0; !isOver(); ) {
    await game.until(() => isOver() || turns()[0].uid === practice.account.uid, 'turn')
    if (isOver()) break
    // Taken before confirming, because a shorter list is the sign that this turn is over.
    const left = turns().length
    await game.reads('FightPickScene/txt_operation', `(0/${turns()[0].count})`)
    // The index runs on across turns: counts of 1 and then 2 tap entry 0, then entries 1 and 2.
    for (let count = turns()[0].count; count; count--) await game.tap(`FightPickScene/list_pool/${hero++}/c`)
    await game.tap('FightPickScene/btn_sure')
    await game.until(() => turns().length < left, 'next')
  }
}
const tree = (path: string, depth = 3) => page.evaluate(`(${readFileSync('/tmp/zzm/tree.js')})(${JSON.stringify(path)}, ${depth})`)
/**
 * This constructor is not a global, so it is taken from an async function; it lets request bodies
 * use await.
 */
const AsyncFunction = Object.getPrototypeOf(async () => {}).constructor
createServer((req, res) => {
  let body = ''
  req.on('data', d => { body += d })
  req.on('end', async () => {
    const t = Date.now()
    try {
      const out = await new AsyncFunction('game', 'practice', 'page', 'shot', 'wait', 'pick', 'quick', 'tree', body)(game, practice, page, shot, wait, pick, quick, tree)
      res.end(`${out === undefined ? '' : typeof out === 'string' ? out : JSON.stringify(out)}  [${Date.now() - t} ms]\n`)
    } catch (e) { res.end(`ERROR ${(e as Error).stack}\n`) }
  })
}).listen(port, '127.0.0.1')
console.log('ready')
