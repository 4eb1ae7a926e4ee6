/*
 * Starts the mini-game builds from their entry script in a pretended host and follows them to the
 * lobby and through a match with the practice server. `makeHost` makes the host's global object,
 * which must be in place before `start` imports the entry script, since that script looks for its
 * host at once. The `until` that `start` returns moves the game on while it waits for the server.
 */
import { readFileSync } from 'node:fs'
import { afterEach, expect, it, test, vi } from 'vitest'
import { WebSocket } from 'ws'
import { type Practice, quick, startPractice } from '../../practice'
import { atPractice } from '../../practice/settings'

// nothing is drawn
vi.mock('../engine/browser', () => ({ startEngine() {} }))

/**
 * Real time in ms after which `until` gives up.
 */
const PATIENCE = 60_000
/** Real time for a frame, in ms: the game runs faster than a player sees it. */
const PACE = 2

/** The server plays for a player who does nothing, and one round decides. */
const match = { ...quick, pickMs: 0, chooseMs: 0, turnMs: 0, rounds: 1, replayMs: 500 }

/**
 * Kept outside the tests so that `afterEach` can stop the server after a failed test, too.
 */
let practice: Practice | undefined

afterEach(async () => {
  vi.unstubAllGlobals()
  vi.unstubAllEnvs()
  await practice?.stop()
  practice = undefined
})

/**
 * The pretended operations call back at once, before they return.
 */
type Operation = (settings: Record<string, (result: object) => void>) => unknown

/** A host that grants what it is asked for, and remembers it. */
function makeHost(SDKVersion: string, stored: Record<string, string> = {}) {
  const calls: string[] = []
  const screen = { screenWidth: 390, screenHeight: 844, windowWidth: 390, windowHeight: 844 }
  const userInfo = { nickName: '小岛', gender: 1, avatarUrl: 'http://127.0.0.1/head.png' }
  const cached = ['one.png', 'two.png']
  const operations: Record<string, unknown> = {
    getSystemInfoSync: () => ({ SDKVersion, statusBarHeight: 44, ...screen }),
    getStorageSync: (key: string) => stored[key] ?? '',
    setStorageSync: (key: string, value: string) => {
      stored[key] = value
    },
    login: (({ success }) => success({ code: 'C' })) satisfies Operation,
    getUserInfo: (({ success }) => success({ userInfo })) satisfies Operation,
    getFileSystemManager: () => ({
      readdir: (({ success }) => success({ files: cached })) satisfies Operation,
      // a locked file
      unlink: (({ fail }) => fail({ errMsg: 'locked' })) satisfies Operation,
    }),
  }
  /** Has any operation, and notes each that is used. */
  const anything = (own: Record<string, unknown>): object =>
    new Proxy(own, {
      // An operation without an implementation returns another such object, so a chain like
      // `host.a().b()` goes on, and both names are noted in the same list.
      get:
        (target, name: string) =>
        (...args: unknown[]) => {
          calls.push(name)
          const operation = target[name] as ((...args: unknown[]) => unknown) | undefined
          return operation ? operation(...args) : anything({})
        },
      // Assignments succeed but are dropped, so an assigned value is not called later as if it
      // were an operation.
      set: () => true,
    })
  // `env` is read as plain data, while the proxy beneath would answer with a function.
  const api = new Proxy(anything(operations), {
    get: (target, name) => (name === 'env' ? { USER_DATA_PATH: 'user' } : Reflect.get(target, name)),
  })
  return { api, calls, stored }
}

/** Starts the build for this platform from its entry script. */
async function start(platform: 'wxgame' | 'qqgame') {
  const server = await startPractice({ match })
  practice = server
  // Modules are evaluated anew for each start, so no store is left from an earlier one. The
  // imports therefore stand below, after the stubs, and share their instances with the entry
  // script.
  vi.resetModules()
  vi.stubEnv('VITE_PLATFORM', platform)
  vi.stubGlobal('WebSocket', WebSocket)
  vi.stubGlobal('window', new EventTarget())
  const { startHeadless } = await import('../engine/headless')
  const { config } = await import('../framework/config')
  const { Data } = await import('../data/Data')

  const hand = startHeadless({
    files(url) {
      // Without base address and query, `json/config.json?v=1` becomes `json/config.json`.
      const [path] = url.replace(config.allUrl, '').split('?')
      const file = readFileSync(`build/public/${path}`)
      if (path !== 'json/config.json') return file
      return JSON.stringify(atPractice(file.toString(), server))
    },
  })
  await import('./entry')
  // Each round runs one frame and then yields, so that messages of the socket can arrive. The
  // error quotes the source text of the condition.
  const until = async (condition: () => unknown) => {
    const end = Date.now() + PATIENCE
    while (!condition()) {
      hand.step()
      await new Promise(next => setTimeout(next, PACE))
      if (Date.now() > end) throw new Error(`waited in vain for ${condition}; ${practice?.faults.join()}`)
    }
  }
  return { Data, hand, until }
}

it.each([
  ['wxgame', 'wx', '2.9.0', 1, 'wx-C'],
  ['qqgame', 'qq', '1.15.0', 7, 'qq-C'],
] as const)(
  'the %s build leads from its entry script to the lobby and through a match',
  async (platform, name, version, type, openId) => {
    const host = makeHost(version, { vesk_rider_agreement: 'true', local_plonx_v: '2.5.800.001' })
    const statistics = makeHost('')
    vi.stubGlobal(name, host.api)
    vi.stubGlobal('uma', statistics.api)
    const { Data, until } = await start(platform)
    const { temporary } = Data
    await until(() => temporary.scene === 'main')
    expect(practice?.account).toMatchObject({ openId, platform: type })
    expect([Data.login.isAuth, Data.login.nickName, host.stored.local_plonx_v]).toEqual([true, '小岛', '2.5.900.001'])
    expect(host.calls.slice(0, 3)).toEqual(['setEnableDebug', 'getUpdateManager', 'onShow'])
    expect(host.calls).toEqual(expect.arrayContaining(['login', 'getUserInfo', 'createInnerAudioContext', 'play']))
    expect(statistics.calls.filter(call => call !== 'trackEvent')).toEqual(['init', 'onShareAppMessage', 'setOpenid'])

    const { askForMatch } = await import('../match/queue/askForMatch')
    const { RANK_MODEL } = await import('../data/roomModes')
    askForMatch(RANK_MODEL)
    // Waiting for the animation first proves that a fight was played before its result is looked
    // for.
    await until(() => temporary.fightAnimation)
    await until(() => Data.room.fightResultData && !temporary.fightAnimation)
    expect([practice?.faults, practice?.running]).toEqual([[], undefined])
  },
  120_000,
)

test('outside its host the build says so and stops; so it does in a host that is too old', async () => {
  const { hand } = await start('wxgame')
  hand.run(1000)
  expect([hand.pageCalls, practice?.received]).toEqual([[['alert', '请在微信或QQ小游戏中打开']], []])
  // The next `start` overwrites `practice`, so `afterEach` could no longer stop this server.
  await practice?.stop()

  const host = makeHost('2.8.9')
  vi.stubGlobal('wx', host.api)
  const old = await start('wxgame')
  old.hand.run(1000)
  expect(host.calls.slice(-2)).toEqual(['getSystemInfoSync', 'showModal'])
  expect(practice?.received).toEqual([])
}, 120_000)
