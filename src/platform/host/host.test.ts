/*
 * Runs the host adapter against a made-up host that answers only when a test tells it to. A test
 * calls start(), which passes recorders to startAdapter, then triggers requests through callHost
 * or MiniInterface. The requests land in a shared log that since() reads, their callbacks in ears,
 * from where the test fires them by name. Time moves only by hand.run, and beforeEach resets the
 * state that the tests share.
 */
import { beforeEach, expect, it, test, vi } from 'vitest'
import { Data } from '../../data/Data'
import type { Hand } from '../../engine/headless'
import { config, ReleasePlatform } from '../../framework/config'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { sound } from '../../framework/sound'
import { calls, openPlatform, since } from '../fixture'
import { MiniInterface } from '../MiniInterface'
import { callHost } from '../miniHost'
import { startAdapter } from './adapter'
import type { HostApi, HostKind, Statistics } from './api'

type Hear = (result?: unknown) => void

let hand: Hand
let api: Record<string, unknown>
/** The callbacks that the host was given, by operation: "onShow", "login.success". */
let ears: Record<string, Hear>

/** Notes each call, and keeps its callbacks. */
const recorder = (own: Record<string, unknown> = {}): Record<string, unknown> =>
  new Proxy(own, {
    // Members given in own answer for themselves and leave no trace in the log. An operation
    // assigned to api later, such as createBannerAd, lands in target as well and so takes the
    // place of the recording one.
    get: (target, name: string) => {
      if (name in target) return target[name]
      return (param?: Hear | Record<string, Hear>) => {
        calls.push([name])
        // A second call of the same operation replaces the callback kept from the first.
        if (typeof param === 'function') ears[name] = param
        else
          for (const [key, ear] of Object.entries(param ?? {}))
            if (typeof ear === 'function') ears[`${name}.${key}`] = ear
        // Managers, buttons and ads are all this one object, so readdir.success or onUpdateReady
        // is found in ears without naming its owner.
        return made
      }
    },
  })
/**
 * As show is given here, it is missing from the expected logs, while hide appears in them.
 */
const made = recorder({ style: { realWidth: 300, realHeight: 100 }, show: () => Promise.resolve() })

/**
 * 2.10.0 is above the least version 2.9.0 only if the parts are compared as numbers, 10 against 9;
 * as text it would be lower and nobody would get in.
 */
const screen = (screenWidth = 390) => ({ SDKVersion: '2.10.0', statusBarHeight: 44, screenWidth, windowHeight: 844 })

/**
 * An empty stored version means that nothing is deleted and enter is called at once. An undefined
 * width falls back to 390.
 */
function start(stored = '', screenWidth?: number) {
  const enter = vi.fn()
  api = recorder({
    env: { USER_DATA_PATH: 'user' },
    getSystemInfoSync: () => screen(screenWidth),
    getStorageSync: () => stored,
    // Storing fails at each start, yet the game must begin. The old version is read before this
    // throws, so it still decides about the deletion.
    setStorageSync() {
      throw new Error('full')
    },
  })
  const kind: HostKind = {
    api: api as unknown as HostApi,
    loginMessage: 1000,
    leastVersion: '2.9.0',
    ads: { video: 'V', banner: 'B' },
  }
  startAdapter(kind, recorder() as unknown as Statistics, enter)
  // Drops the calls of the start itself, so that a test sees only what it causes.
  since()
  return enter
}

beforeEach(() => {
  hand = openPlatform()
  ears = {}
  Object.assign(config, { platform: ReleasePlatform.WX, allowVideo: true, videoFailGetReward: false })
  // A button left over from an earlier test would be reused, and the expected createUserInfoButton
  // would not come.
  Object.assign(MiniInterface, { videoAd: undefined, videoIniting: false, btnUserInfo: undefined, isShare: false })
})

test('files of another version are deleted before the game begins, as far as they can be', () => {
  expect(start(config.local_res_v)).toHaveBeenCalledOnce()
  const enter = start('2.5.1')
  ears['readdir.success']({ files: ['one', 'two'] })
  // Both unlink requests share one counter: this success takes it from 2 to 1, so the game still
  // waits. The failure below takes it to 0, and enter follows after the pause of 100 ms.
  ears['unlink.success']()
  hand.run(200)
  expect(enter).not.toHaveBeenCalled()
  ears['unlink.fail']({ errMsg: 'locked' })
  hand.run(200)
  expect(enter).toHaveBeenCalledOnce()
  const other = start('2.5.1')
  ears['readdir.fail']()
  hand.run(200)
  expect(other).toHaveBeenCalledOnce()
})

test('a player who refuses to share the profile is asked at each tap, until he allows it', () => {
  const login = vi.fn()
  eventUtils.on(EventName.AUTH_LOGIN, {}, login)
  start()
  Data.login.reach('identity')
  callHost('wxGameLogin')
  ears['login.fail']()
  expect(since()).toEqual(['loadingTips 正在获取用户信息', 'login', 'removeWait', 'showModal'])
  ears['showModal.success']({ confirm: true })
  ears['login.success']({ code: 'C' })
  expect(since()).toEqual(['loadingTips 正在获取用户信息', 'login', 'send 1000 C'])
  // the open id has come
  Data.login.type = Data.login.WX_PLATFORM
  callHost('wxGameAuth')
  ears['getUserInfo.fail']()
  expect(since()).toEqual(['getUserInfo', 'removeWait', 'showLogin', 'createUserInfoButton', 'onTap'])
  // A refusal only ends the waiting. The button isn't hidden, so the next tap can ask again.
  ears.onTap({ errMsg: 'getUserInfo:fail auth deny' })
  expect([login.mock.calls.length, since()]).toEqual([0, ['removeWait']])
  ears.onTap({ errMsg: 'getUserInfo:ok', userInfo: { nickName: '小岛', gender: 1 } })
  expect([login.mock.calls.length, since()]).toEqual([1, ['removeWait', 'hide']])
  expect(Data.login).toMatchObject({ isAuth: true, nickName: '小岛', headUrl: 0, sex: 1 })
})

test('an answer of the host that comes when the player is signed in changes nothing', () => {
  start()
  Data.login.reach('identity')
  callHost('wxGameLogin')
  callHost('wxGameAuth')
  Data.login.reach('signedIn')
  since()
  // Both callbacks went through whileHere at an earlier step of the login, so now they neither
  // open a dialog nor show the login again.
  ears['login.fail']()
  ears['getUserInfo.fail']()
  expect([since(), Data.login.step]).toEqual([[], 'signedIn'])
})

it.each<[what: string, result: object | undefined, paid: number]>([
  ['watched to its end', { isEnded: true }, 1],
  ['closed early', { isEnded: false }, 0],
  ['closed by an old host', undefined, 1],
])('a video that is %s', (_, result, paid) => {
  const reward = vi.fn()
  start()
  MiniInterface.video(reward)
  ears.onLoad()
  // Hosts may report twice; the reward and message 2600 must still come once at most.
  ears.onLoad()
  ears.onClose(result)
  ears.onClose(result)
  expect(reward).toHaveBeenCalledTimes(paid)
  expect(since().filter(call => call === 'send 2600')).toHaveLength(paid)
})

test('a video that cannot be loaded ends the request', () => {
  start()
  MiniInterface.video(vi.fn())
  ears.onError({ errCode: 1004 })
  expect([MiniInterface.videoIniting, since().slice(-2)]).toEqual([false, ['removeWait', 'sTips 视频获取失败']])
})

// With shareNumber at 0 the chance is 100 percent, so time alone decides: 2500 ms is below
// SHARE_MS, 3500 above it.
it.each([
  [2500, false],
  [3500, true],
])('a share from which the player is back after %i ms counts: %s', (ms, isShared) => {
  const settled = vi.fn()
  start()
  MiniInterface.share(settled, { title: '来战' })
  hand.run(ms)
  ears.onShow({ query: { location: 'invite' } })
  // The first return has cleared isShare, so this one settles nothing, and without launch data it
  // leaves the location alone.
  ears.onShow()
  expect([settled.mock.calls, Data.temporary.paramLocation]).toEqual([[[isShared]], 'invite'])
})

it.each([
  [375, 300],
  [600, 420],
  [1200, 800],
])('on a screen %i wide the banner is %i wide', (width, expected) => {
  start('', width)
  const create = vi.fn(() => made)
  api.createBannerAd = create
  callHost('initResultBanner')
  expect(create).toHaveBeenCalledWith({ adUnitId: 'B', style: { left: 0, top: 0, width: expected, height: 0 } })
  // The place follows from the real size, not the requested one: 844 - 100 = 744 from the top, and
  // on a screen 600 wide (600 - 300) / 2 = 150 from the left.
  ears.onResize()
  expect(made.style).toMatchObject({ top: 744, left: (width - 300) / 2 })
})

test('the game is silent in the background, and heard again when it comes back', () => {
  start()
  const heard = [ears.onHide, ears.onShow].map(happens => {
    happens()
    return !sound.isMuted
  })
  expect(heard).toEqual([false, true])
})

test('however often the game comes back, a new version asks for a fresh start once', () => {
  start()
  // The handlers were registered during start(), whose calls are dropped, so an onUpdateReady in
  // the log could only come from a return.
  for (const _ of 'ab') ears.onShow()
  expect(since()).not.toContain('onUpdateReady')
})

test("the host's button to the community is made once, lies over our own, and comes and goes with it", () => {
  start()
  const make = vi.fn(() => made)
  api.createGameClubButton = make
  api.getSystemInfoSync = () => ({ screenWidth: 400, screenHeight: 800 })
  // Fractions of a screen of 400 by 800: 0.75 × 400 = 300, 0.5 × 800 = 400, and both sides come to
  // 50.
  const frame = { left: 0.75, top: 0.5, width: 0.125, height: 0.0625 }
  callHost('showGameClub', frame)
  callHost('hideGameClub')
  callHost('showGameClub', frame)
  expect(make.mock.calls).toEqual([[{ icon: '', style: { left: 300, top: 400, width: 50, height: 50 } }]])
  expect(since()).toEqual(['hide'])
})
