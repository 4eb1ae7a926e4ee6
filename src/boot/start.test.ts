import { mkdtempSync, readFileSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterAll, beforeEach, expect, it, type MockInstance, vi } from 'vitest'
import { readLayouts } from '../../tools/layouts'
import { buildTables } from '../../tools/tables'
import { resManager } from '../control/resManager'
import { Data } from '../data/Data'
import { Words } from '../data/LanguageUtils'
import { loader, page, stage, storage } from '../engine'
import { png } from '../engine/fixture'
import type { Hand } from '../engine/headless'
import { sceneLayer } from '../framework/sceneLayer'
import '../control'
import { openClient } from './fixture'
import { Main } from './Main'
import { openRooms } from './rooms'

// the engine runs already, without a window
vi.mock('../framework/startGame', async importOriginal => ({
  ...(await importOriginal<typeof import('../framework/startGame')>()),
  startGame: (ready: () => void) => ready(),
}))

const out = mkdtempSync(join(tmpdir(), 'start-'))
buildTables(out)
afterAll(() => rmSync(out, { recursive: true }))

/** Files that cannot be had, or arrive damaged. */
let lost: RegExp | undefined
let damaged: RegExp | undefined
let hand: Hand
let ask: MockInstance<typeof page.ask>

function file(url: string) {
  const path = url.split('?')[0]
  if (lost?.test(path)) return undefined
  if (damaged?.test(path)) return '{"'
  if (path === 'ui.json') return JSON.stringify(readLayouts())
  return path.endsWith('.png') ? png(8, 8) : readFileSync(join(out, path))
}

const isOpen = () => Boolean(sceneLayer.get('AppAgreementPanel')?.parent)

beforeEach(() => {
  lost = damaged = undefined
  vi.spyOn(console, 'warn').mockReturnValue()
  vi.spyOn(console, 'error').mockReturnValue()
  hand = openClient({ files: file })
  for (const key of Object.keys(Words)) delete Words[key as keyof typeof Words]
  ask = vi.spyOn(page, 'ask').mockReturnValue()
})

it.each([
  ['the settings', /json\/config\.json/],
  ['the texts', /i18n\/cn/],
  ['the layouts', /ui\.json/],
  ['the tables', /excel_json/],
])('without %s the start waits, asks again by itself, then whenever the player says so', (_, needed) => {
  lost = needed
  new Main()
  hand.run(1000)
  expect([isOpen(), ask.mock.calls]).toEqual([false, []])
  hand.run(9000)
  expect(ask.mock.calls).toEqual([['网络异常，请重新连接', '重新连接', expect.any(Function)]])
  lost = undefined
  ask.mock.calls[0][2]()
  hand.run(1000)
  expect([isOpen(), Words.TIPUTILS_BTN_QD, Boolean(Data.cardlist.length)]).toEqual([true, '确定', true])
})

it('a file that fails once, or that the start can do without, raises no question', () => {
  lost = /excel_json/
  damaged = /matchTips/
  new Main()
  hand.run(1000)
  lost = undefined
  hand.run(9000)
  expect([isOpen(), ask.mock.calls, Data.matchTipsArr]).toEqual([true, [], []])
})

it('damaged tables are loaded anew', () => {
  damaged = /excel_json/
  new Main()
  hand.run(1000)
  damaged = undefined
  hand.run(9000)
  expect([isOpen(), ask.mock.calls]).toEqual([true, []])
})

it('the pictures of the lobby and of messages come while the player is greeted', async () => {
  storage.set('vesk_rider_agreement', 'true')
  // the line that the client asks for once its rooms are open never comes
  vi.stubGlobal('WebSocket', class {})
  new Main()
  hand.run(1000)
  await openRooms()
  hand.run(1000)
  const pictures = [...resManager.mainRes, ...resManager.tipsRes].filter(({ type }) => type === 'image')
  expect([isOpen(), pictures.filter(({ url }) => !loader.has(url))]).toEqual([false, []])
})

it('where nothing can be drawn, the page offers a restart', () => {
  new Main()
  stage.emit('undrawable')
  expect(ask.mock.calls).toEqual([['画面无法显示，请重新启动游戏', '重新启动', expect.any(Function)]])
  ask.mock.calls[0][2]()
  expect(hand.pageCalls).toContainEqual(['reload'])
})
