/*
 * Listens on a local port and runs the body of each request as an async function, whose result or
 * error stack goes back as text. No game is open at first: a request has to call open, which keeps
 * the game in shared state for the requests that follow.
 */
import { createServer } from 'node:http'
import * as practiceModule from '../practice'
import { Peer } from '../practice/peer'
import { buildClient } from './client'
import { type Game, type GameOptions, KNOWN_PLAYER, openGame } from './game'

const state: { game?: Game } = {}
async function open(options: GameOptions = {}) {
  await state.game?.close()
  const game = await openGame({ stored: KNOWN_PLAYER, width: 1080, height: 1920, ...options })
  state.game = game
  game.page.on('console', m => (m.type() === 'error' || m.type() === 'warning') && console.log('console', m.text().slice(0, 300)))
  game.page.on('pageerror', e => console.log('pageerror', e.stack))
  return game
}
/**
 * Reads the state at each call, so it follows a game opened within the same request.
 */
const shot = async (name: string) => { await state.game?.page.screenshot({ path: `/tmp/h6/${name}.png` }); return `/tmp/h6/${name}.png` }
const wait = (ms: number) => new Promise(r => setTimeout(r, ms))
const AsyncFunction = Object.getPrototypeOf(async () => {}).constructor
createServer((req, res) => {
  let body = ''
  req.on('data', d => { body += d })
  req.on('end', async () => {
    const t = Date.now()
    try {
      // These values are fixed when the body starts, so code that calls open must go on with the
      // game it returns.
      const out = await new AsyncFunction('game', 'practice', 'page', 'open', 'shot', 'wait', 'KNOWN_PLAYER', 'buildClient', 'practiceModule', 'Peer', body)(state.game, state.game?.practice, state.game?.page, open, shot, wait, KNOWN_PLAYER, buildClient, practiceModule, Peer)
      res.end(`${out === undefined ? '' : typeof out === 'string' ? out : JSON.stringify(out)}  [${Date.now() - t} ms]\n`)
    } catch (e) { res.end(`ERROR ${(e as Error).stack}\n`) }
  })
}).listen(7666, '127.0.0.1')
console.log('ready')
