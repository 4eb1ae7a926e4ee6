/*
 * Runs the developers' tools on a headless engine: hidden gestures, typed lineups and stored
 * records. Calls on Control and messages to the server are both noted in `done`, in the order in
 * which they happen, so a test can compare the whole course of an action with one list.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { createStore } from '../../boot/store'
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { LanguageUtils } from '../../data/LanguageUtils'
import { DisplayNode, page, stage } from '../../engine'
import { type Hand, startHeadless } from '../../engine/headless'
import { config } from '../../framework/config'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { type GameServer, game } from '../../framework/game'
import { QuickWinScript, TestPlayerScript } from './gestures'
import { parseLineup, startTestFight } from './testFight'

let hand: Hand
let done: string[]

beforeEach(() => {
  vi.spyOn(console, 'warn').mockReturnValue()
  // The only file there is; loading any other name ends without a record.
  hand = startHeadless({ files: url => (url === 'fights/a.txt' ? '{"up":5,"down":6}' : undefined) })
  eventUtils.clear()
  createStore()
  LanguageUtils.language = LanguageUtils.CHINESE
  done = []
  // Stands behind Control as its prototype, so it answers for methods that Control itself lacks:
  // sTips('x') is noted as "sTips x", wait() as "wait".
  const note = (_: object, name: string) => (text?: string) => done.push(text ? `${name} ${text}` : name)
  Object.setPrototypeOf(Control, new Proxy({}, { get: note }))
  game.server = { send: (...message: unknown[]) => done.push(JSON.stringify(message)) } as unknown as GameServer
  config.online = false
})

it('makes a player a tester by ten quick taps, and lets testers end a match by five, except in releases', () => {
  const name = Object.assign(new DisplayNode(), { width: 100, height: 100 })
  const scene = Object.assign(new DisplayNode(), { width: 100, height: 100, y: 200 })
  for (const node of [name, scene]) stage.add(node)
  name.attach(TestPlayerScript)
  scene.attach(QuickWinScript)
  const tap = (node: DisplayNode, times: number) => {
    for (let i = 0; i < times; i++) {
      hand.tap(node)
      hand.run(100)
    }
  }
  tap(scene, 6)
  tap(name, 9)
  // Long enough for the count to be forgotten, so the tap that follows is the first again and not
  // the tenth.
  hand.run(500)
  tap(name, 1)
  expect([Data.user.testPlayer, done]).toEqual([false, []])
  tap(name, 10)
  // The count goes on after the fifth tap, so the fifth and the sixth each send 6000.
  tap(scene, 6)
  expect([Data.user.testPlayer, done]).toEqual([true, ['[6000]', '[6000]']])
  // Sends the third and last message; once `online` is set, neither the right click nor nine taps
  // add another.
  hand.rightTap(scene)
  config.online = true
  hand.rightTap(scene)
  tap(scene, 9)
  expect(done).toHaveLength(3)
})

const lineup = (id: string) => ({ id, card: '20803', equip: '', rune: '' })

it('reads heroes with their levels and skins, and asks for a fight of two lineups', () => {
  expect(parseLineup('110103_1|120205')).toEqual([
    { id: 110101, skinIndex: '1', position: 1 },
    { id: 120201, skinIndex: '0', position: 2 },
  ])
  // An empty side ends the start with a tip, before anything is loaded or sent.
  startTestFight(lineup('110103_1|120205'), lineup(''), false)
  expect(done).toEqual(['sTips 出战英雄不可以为空'])
  startTestFight(lineup('110103_1|120205'), lineup('130101'), false)
  hand.run(100)
  // One empty object for each hero, two against one, then cards, equipment and runes, each as own
  // and enemy.
  const request = ['110103_1|120205', [{}, {}], '130101', [{}], '20803', '20803', '', '', '', '']
  expect(done.at(-1)).toBe(JSON.stringify([5000, ...request]))
})

// Only the first name is both allowed and present. The second has no file; the others are refused
// for a leading slash, a colon, two dots or a percent sign.
it.each([
  ['fights/a', 1],
  ['fights/b', 0],
  ['//elsewhere/a', 0],
  ['https://elsewhere/a', 0],
  ['..%2F..%2Fa', 0],
  ['%252e%252e/a', 0],
])('replays the record "%s" only from beside the client', (read, count) => {
  let fights = 0
  eventUtils.on(EventName.FIGHT_ANIMATION, null, () => fights++)
  page.url = `http://localhost/?read=${read}`
  // Both sides need a hero, or the start would end before the stored record is read.
  startTestFight(lineup('110101'), lineup('120101'), false)
  hand.run(100)
  expect([fights, done]).toEqual([count, ['wait', 'removeWait']])
})
