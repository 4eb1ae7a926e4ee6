/*
 * Drives the sign-ins and the age check through `AppInterface` and compares the ordered record of
 * module calls, server sends, waits and tips with the expected one. Typically a test scripts the
 * modules' answers with `phone`, starts an operation and reads the record with `since`, which
 * gives what has happened since the last reading. Where an answer has to come late, `report`
 * delivers it, for example after the login step has changed.
 */
import { beforeEach, expect, it, test, vi } from 'vitest'
import { Data } from '../../data/Data'
import { storage } from '../../engine'
import type { Hand } from '../../engine/headless'
import { AppConfig, config, ReleasePlatform } from '../../framework/config'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { AppInterface } from '../AppInterface'
import { line, openPlatform, phone, report, since } from '../fixture'
import { tapData } from './tapTap'

type Operation =
  `${'tap' | 'apple' | 'facebook' | 'google'}Login` | `bind${'Tap' | 'Apple' | 'Facebook' | 'Google'}` | 'antiAddiction'
type System = 'android' | 'ios'

let hand: Hand

beforeEach(() => {
  hand = openPlatform()
  // This state is shared by the whole module. With `inited` left true by an earlier test,
  // `tapSdkInit` would go straight to its callback, and the expected `taptap.sdkInit` and
  // `taptap.gameInit` would be missing.
  Object.assign(tapData, { inited: false, anting: false })
  Object.assign(config, { platform: ReleasePlatform.APP, online: true })
  AppConfig.skipAntiAddictionAbility = false
  // The empty `mobile` appears in the expected sends as two spaces in a row: type 3, `visitor`,
  // nothing and age 16 give `send 1023 3 visitor  16`.
  Object.assign(Data.login, { type: 3, openid: 'visitor', mobile: '' })
})

const STARTED = { 'taptap.sdkInit': { status: true } }
const TAP = ['taptap.sdkInit', 'taptap.gameInit', 'taptap.loginWithTapTap']
const serverData = JSON.stringify({ authData: { taptap: { openid: 'T', name: '小岛', avatar: 'a.png' } } })
const GOOGLE = ['GoogleSignIn.signOut', 'GoogleSignIn.signIn']
const APPLE = { authorizationCode: 'A', identityToken: 'I', user: 'U' }
const token = { eventType: 'onSignIn', userInfo: { authentication: { idToken: 'I', clientID: 'C' } } }

// A row gives the scripted answers and the exact calls they lead to, in order. Apple's 1001 to
// 1004 have tips of their own, while 7 is in no table, so the error's own message is shown. An
// `sdkInit` with status false brings no error, so `refuse` falls back to its general tip.
it.each<[Operation, System, what: string, answers: Record<string, unknown>, calls: string[]]>([
  [
    'tapLogin',
    'android',
    'cancelled',
    { ...STARTED, 'taptap.loginWithTapTap': new Error('36869') },
    ['wait', ...TAP, 'removeWait', 'sTips 用户取消授权'],
  ],
  [
    'tapLogin',
    'android',
    'failed',
    { ...STARTED, 'taptap.loginWithTapTap': new Error('5') },
    ['wait', ...TAP, 'removeWait', 'sTips 对不起'],
  ],
  [
    'tapLogin',
    'android',
    'damaged',
    { ...STARTED, 'taptap.loginWithTapTap': { status: true, user: { serverData: '{"open' } } },
    ['wait', ...TAP, 'removeWait', 'sTips 授权请求失败'],
  ],
  [
    'tapLogin',
    'android',
    'not started',
    { 'taptap.sdkInit': { status: false } },
    ['wait', 'taptap.sdkInit', 'removeWait', 'sTips 授权请求失败'],
  ],
  [
    'bindTap',
    'android',
    'granted',
    { ...STARTED, 'taptap.loginWithTapTap': { status: true, user: { serverData } } },
    [...TAP, 'wait', 'send 6102', 'wait', 'send 1021 4 T  '],
  ],
  ['appleLogin', 'android', 'elsewhere', {}, ['wait', 'removeWait', 'sTips 仅限IOS平台可用']],
  ...(
    [
      [1001, '用户取消授权'],
      [1002, '授权请求响应无效'],
      [1003, '未能处理授权请求'],
      [1004, '授权请求失败'],
      [7, '对不起'],
    ] as const
  ).map(([code, tip]): [Operation, System, string, Record<string, unknown>, string[]] => [
    'appleLogin',
    'ios',
    `refused with ${code}`,
    { 'Apple.login': new Error(String(code)) },
    ['wait', 'Apple.login', 'removeWait', `sTips ${tip}`],
  ]),
  [
    'facebookLogin',
    'ios',
    'cancelled',
    { 'facebook.login': { status: true, isCancelled: true } },
    ['facebook.login', 'sTips 用户取消授权'],
  ],
  [
    'facebookLogin',
    'ios',
    'failed',
    { 'facebook.login': { status: false, code: 9 } },
    ['facebook.login', 'sTips login failed 9'],
  ],
  [
    'bindFacebook',
    'ios',
    'granted',
    { 'facebook.login': { status: true, userId: 'F' } },
    ['facebook.logout', 'facebook.login', 'wait', 'send 6102', 'wait', 'send 1021 6 F  '],
  ],
  ['googleLogin', 'android', 'granted', { 'GoogleSignIn.signIn': token }, [...GOOGLE, 'send 1024 I C']],
  ['googleLogin', 'android', 'left', { 'GoogleSignIn.signIn': { eventType: 'onCancel' } }, GOOGLE],
  ['bindGoogle', 'android', 'silent', {}, GOOGLE],
  ['antiAddiction', 'ios', 'asked for', {}, ['showAppIdentity']],
])('%s on %s, %s', (operation, system, _, answers, expected) => {
  phone(system, answers)
  AppInterface[operation]()
  expect(since()).toEqual(expected)
  // A refusal changes no account, and a Google token only goes to the server to be checked.
  // `bindTap` is left out, being the one operation here that puts an identity into
  // `Data.login.pending`.
  if (operation !== 'bindTap') expect(Data.login.openid).toBe('visitor')
})

it.each<[Operation, System, answers: Record<string, unknown>, asked: string]>([
  ['bindTap', 'ios', { ...STARTED, 'taptap.loginWithTapTap': { status: true, user: { serverData } } }, '1021 4 T  '],
  ['bindApple', 'ios', { 'Apple.login': { status: true, authInfo: APPLE } }, '1022 A I U'],
  ['bindGoogle', 'android', { 'GoogleSignIn.signIn': token }, '1024 I C'],
])('%s is not lost if the line has died while the player was at the provider', (operation, system, answers, asked) => {
  phone(system, answers)
  line.isDead = true
  AppInterface[operation]()
  expect(since()).not.toContain(`send ${asked}`)
  // The first event releases the request that was held back; the second shows that later events do
  // not send it again.
  eventUtils.event(EventName.UPDATE_ADV_INFO)
  eventUtils.event(EventName.UPDATE_ADV_INFO)
  expect(since().filter(call => call !== 'wait')).toEqual([`send ${asked}`])
})

// `sdkInit` has no scripted answer, so it stays open until `report`. By then the step has moved on
// and `whileHere` drops the login question, but `gameInit` is still called because the services
// did start.
test('TapTap asks nobody who has signed in while its services were starting', () => {
  Data.login.reach('login')
  phone('android', {})
  AppInterface.tapLogin()
  Data.login.reach('signingIn')
  report('taptap.sdkInit', { status: true })
  expect(since()).toEqual(['wait', 'taptap.sdkInit', 'taptap.gameInit'])
})

test('in a browser every provider says that it is not there', () => {
  const here = 'sTips 这里无法使用此功能，请在手机应用中操作'
  for (const operation of ['tapLogin', 'facebookLogin', 'googleLogin'] as const) {
    AppInterface[operation]()
    expect(since().slice(-2)).toEqual(['removeWait', here])
  }
})

test('the check of the age: its answer counts once, and not for whoever has signed in meanwhile', () => {
  Data.login.reach('login')
  phone('android', { ...STARTED, 'taptap.startup': {}, 'taptap.currentUserAgeLimit': { ageRange: 16 } })
  // Verdicts come through the callback given to `gameInit`, not as the answer of `startup`, so one
  // listener serves later checks too.
  const judge = (code: number) => report('taptap.gameInit', { code })
  AppInterface.antiAddiction()
  expect(since()).toEqual(['taptap.sdkInit', 'taptap.gameInit', 'taptap.startup', 'removeWait'])
  // 1000 is no final verdict and leaves the check open. The first 500 closes it and sends age 16;
  // the second finds `anting` false and is ignored.
  judge(1000)
  judge(500)
  judge(500)
  expect(since()).toEqual(['taptap.currentUserAgeLimit', 'send 1023 3 visitor  16'])
  AppInterface.antiAddiction()
  judge(1030)
  expect(since()).toEqual(['taptap.startup', 'removeWait', 'send 1023 3 visitor  1'])
  AppInterface.antiAddiction()
  Data.login.reach('signedIn')
  // The verdict still closes this check, but sends no age, because the step is no longer `login`.
  judge(500)
  expect(since()).toEqual(['taptap.startup', 'removeWait'])
  AppConfig.skipAntiAddictionAbility = true
  AppInterface.antiAddiction()
  config.platform = ReleasePlatform.QQ
  AppInterface.antiAddiction()
  expect(since()).toEqual(['send 1023 3 visitor  18', 'send 1023 3 visitor  18'])
})

// The two rows fail at different places, in `tapSdkInit` and in the answer of `startup`, yet both
// end in the same `refuse({})`. With no tips in its table, it shows the error's own message.
it.each<[what: string, answers: Record<string, unknown>]>([
  ['without its services', { 'taptap.sdkInit': new Error('3') }],
  ['refused', { ...STARTED, 'taptap.startup': new Error('3') }],
])('a check of the age that cannot start says so: %s', (_, answers) => {
  tapData.inited = false
  phone('android', answers)
  AppInterface.antiAddiction()
  expect(since().slice(-2)).toEqual(['removeWait', 'sTips 对不起'])
})

test('what the modules answer reaches no log and no report', () => {
  storage.set('vesk_rider_agreement', 'true')
  const written: unknown[] = []
  const write = (...what: unknown[]) => Promise.resolve(written.push(JSON.stringify(what)))
  for (const name of ['log', 'warn', 'error'] as const) vi.spyOn(console, name).mockImplementation(write)
  vi.stubGlobal('fetch', write)
  config.log = true
  config.os = true
  // The text `secret` is no JSON, so parsing it throws an error whose message may quote it;
  // `jsonOf` drops that error before it can reach a log.
  phone('android', {
    ...STARTED,
    'taptap.loginWithTapTap': { status: true, user: { serverData: 'secret' } },
    'adjust.getGoogleAdId': { status: true, GoogleAdId: 'secret' },
  })
  AppInterface.tapLogin()
  AppInterface.adjustEvent('token')
  hand.run(20)
  config.log = false
  vi.restoreAllMocks()
  expect(written.filter(line => String(line).includes('secret'))).toEqual([])
})
