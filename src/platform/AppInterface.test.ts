/*
 * Drives the platform facade against faked surroundings and compares what it asked, in order.
 * Before each test openPlatform removes the shell and all stubbed globals and empties the record
 * of calls. A test then installs a phone whose modules answer from a table, calls AppInterface,
 * and looks at calls, the login data or the stubbed fetch. Calls is replaced by a new array at
 * each start, so read it through the import and keep no copy.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { Data } from '../data/Data'
import { stage, storage } from '../engine'
import type { Hand } from '../engine/headless'
import { AppConfig, config } from '../framework/config'
import { deployment } from '../framework/deployment'
import { EventName } from '../framework/EventName'
import { eventUtils } from '../framework/events'
import { AppInterface } from './AppInterface'
import { calls, openPlatform, phone, report } from './fixture'

let hand: Hand

beforeEach(() => {
  hand = openPlatform()
})

// Each row lists the answers of the modules and the questions expected. On iOS state 0 means
// undecided and leads to the second question, while state 2 goes straight to the callback.
test.each<[what: string, system: 'android' | 'ios', answers: Record<string, unknown>, asked: string[]]>([
  ['on Android', 'android', { 'taptapAd.requestPermission': {} }, ['taptapAd.requestPermission']],
  [
    'on iOS',
    'ios',
    { 'iAd.adTrackingEnable': { state: 0 }, 'iAd.adRequest': {} },
    ['iAd.adTrackingEnable', 'iAd.adRequest'],
  ],
  ['on iOS, when decided before', 'ios', { 'iAd.adTrackingEnable': { state: 2 } }, ['iAd.adTrackingEnable']],
])('the permission to be tracked %s', (_, system, answers, asked) => {
  phone(system, answers)
  const done = vi.fn()
  AppInterface.iAdRequest(done)
  expect(calls.map(([what]) => what)).toEqual(asked)
  expect(done).toHaveBeenCalledOnce()
})

test('a shell without modules keeps nobody waiting', () => {
  vi.stubGlobal(
    'fetch',
    vi.fn(() => Promise.resolve()),
  )
  // This shell has a system type but no require, so no module can be reached; the callback must
  // come all the same.
  vi.stubGlobal('appShell', { systemType: 'android' })
  const done = vi.fn()
  AppInterface.iAdRequest(done)
  expect(done).toHaveBeenCalledOnce()
  AppInterface.tapLogin()
  expect(calls.map(([what]) => what)).toEqual(['wait', 'removeWait', 'sTips'])
})

test('an error report waits for nobody, and leaves the device only when the player has agreed', () => {
  // The rejected promise shows that a failed report does no harm to the caller.
  const post = vi.fn(() => Promise.reject(new Error('no network')))
  vi.stubGlobal('fetch', post)
  AppInterface.warn('奇怪')
  expect(post).not.toHaveBeenCalled()
  storage.set('vesk_rider_agreement', 'true')
  Data.user.uid = 7
  AppInterface.warn('奇怪')
  // The same text was held back before the agreement, yet it is sent now: an unsent report does
  // not count as a repetition.
  expect(post).toHaveBeenCalledExactlyOnceWith(
    config.errorInterface,
    expect.objectContaining({ body: expect.stringMatching(/]7 warn：奇怪"}$/) }),
  )
})

test('an error that comes with every frame is reported once, and the reports of a run are limited', () => {
  const post = vi.fn(() => Promise.resolve())
  vi.stubGlobal('fetch', post)
  storage.set('vesk_rider_agreement', 'true')
  for (let frame = 0; frame < 100; frame++) AppInterface.warn('the same')
  expect(post).toHaveBeenCalledOnce()
  // These texts all differ, so only the limit on the number can stop them, not the check for
  // repetitions.
  for (let frame = 0; frame < 100; frame++) AppInterface.warn(`another ${frame}`)
  expect(post.mock.calls.length).toBeLessThan(40)
})

test('documents open in the browser of the phone, and without a shell in the game', () => {
  AppInterface.toWeb(AppConfig.agreementWebUrl, 'agreement')
  AppInterface.toWeb(AppConfig.tapCommunityWebUrl, '', 'web')
  expect(calls).toEqual([['showAgreementExplainPanel', 'agreement']])
  expect(hand.pageCalls).toEqual([['open', AppConfig.tapCommunityWebUrl]])
  phone('android')
  AppInterface.toWeb(AppConfig.agreementWebUrl, 'agreement')
  // The phone keeps the earlier calls in the record, so only the last one is compared.
  expect(calls.at(-1)).toEqual([
    'openApp',
    { androidPkg: 'android.intent.action.VIEW', uri: AppConfig.agreementWebUrl },
  ])
})

test.each([
  ['the app of its store, if the phone has it', 'android', true, false, { androidPkg: 'com.taptap' }],
  ['the web page of its store', 'android', false, false, { mimeType: 'text/html' }],
  ['the store of the phone', 'android', true, true, { uri: expect.stringMatching(/^market:/) }],
  ['the store of the phone', 'ios', true, false, { iosUrl: 'home' }],
  ['the store of the phone', 'ios', true, true, { iosUrl: 'overseas' }],
] as const)('an update opens %s: on %s, installed %s, overseas %s', (_, system, installed, os, expected) => {
  // Two distinct addresses make the expected iosUrl tell which of them was taken.
  vi.spyOn(deployment, 'appStoreUrl', 'get').mockReturnValue('home')
  vi.spyOn(deployment, 'appStoreOsUrl', 'get').mockReturnValue('overseas')
  phone(system, { appInstalled: { installed } })
  config.os = os
  AppInterface.callUpdate()
  expect(calls.at(-1)).toEqual(['openApp', expect.objectContaining(expected)])
})

test('sign-ins fill the identity or say why not', () => {
  const login = vi.fn()
  eventUtils.on(EventName.AUTH_LOGIN, {}, login)
  const serverData = JSON.stringify({ authData: { taptap: { openid: 'tap-1', name: '小岛' } } })
  phone('android', {
    'taptap.sdkInit': { status: true },
    'taptap.loginWithTapTap': { status: true, user: { serverData } },
  })
  // openPlatform has already signed the player in, so the login stage is set back first.
  Data.login.reach('login')
  AppInterface.tapLogin()
  expect(Data.login).toMatchObject({ type: 4, openid: 'tap-1', nickName: '小岛' })
  expect(login).toHaveBeenCalledOnce()

  // The fixture turns an Error into a failed answer, here with code 1001.
  phone('ios', { 'Apple.login': new Error('1001') })
  AppInterface.appleLogin()
  phone('ios', { 'Apple.login': { status: true, authInfo: { authorizationCode: 'a', identityToken: 'i', user: 'u' } } })
  AppInterface.bindApple()
  expect(calls.at(-1)).toEqual(['send', 1022, 'a', 'i', 'u'])
  expect(calls).toContainEqual(['removeWait'])
  // Neither the failed sign-in nor the binding may replace the identity from the first sign-in.
  expect(Data.login.openid).toBe('tap-1')
})

// The flags behind apiReady are module variables that openPlatform does not reset, so another test
// in this file that calls it with the agreement given would change what this one finds.
test('the services of the shell start once, and not before the player has agreed', () => {
  phone('ios', { 'umAnalytics.init': { status: true } })
  AppInterface.apiReady()
  expect(calls).toEqual([
    ['listen', 'resume'],
    ['listen', 'pause'],
  ])
  storage.set('vesk_rider_agreement', 'true')
  AppInterface.apiReady()
  AppInterface.apiReady()
  expect(calls.slice(2)).toEqual([['umAnalytics.init', { debugMode: false }]])

  // in the background nothing is drawn
  const isDrawn = ['pause', 'resume'].map(event => {
    // Runs the listener that apiReady registered under this event name.
    report(event)
    return stage.rendering
  })
  expect(isDrawn).toEqual([false, true])
})
