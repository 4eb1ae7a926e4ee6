/*
 * Drives requests for rewarded videos through MiniInterface and checks how often the reward was
 * paid and which calls went out, in order. `phone` sets what the app modules answer, `report`
 * sends their later events, and `hand.run` moves the engine timers on, so a wait of 15 seconds
 * takes no real time. Reading `since()` also uses the calls up, so a check sees just what happened
 * after the one before. The tests share singletons such as `config` and `videoData`, which have to
 * be reset before each test.
 */
import { beforeEach, expect, it, test, vi } from 'vitest'
import { Data } from '../../data/Data'
import type { Hand } from '../../engine/headless'
import { config, ReleasePlatform } from '../../framework/config'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { line, openPlatform, phone, report, since } from '../fixture'
import { MiniInterface } from '../MiniInterface'
import { miniHost } from '../miniHost'
import { AppVideo, tapAd, videoData } from './AppVideo'

let hand: Hand
let paid: number
const reward = () => paid++
/**
 * These are the three sends of `videoSuccess`, in order; finding them in a list means that the
 * video was counted with the server.
 */
const COUNTED = ['send 2600', 'send 6102', 'send 6701']
const SKIPPED = 'sTips 广告拉取失败，已为您跳过'
const FAILED = 'sTips 视频获取失败'

beforeEach(() => {
  hand = openPlatform()
  paid = 0
  Object.assign(config, { videoFailGetReward: false, platform: ReleasePlatform.APP })
  Object.assign(videoData, { inited: false, videoAd: undefined, pulling: false, isShowIng: false })
  videoData.videoComplete = undefined
  // A `videoIniting` left true would make `video` ignore the next test's request, and a leftover
  // `videoAd` would skip `initVideo`.
  Object.assign(MiniInterface, { videoAd: undefined, videoIniting: false, videoComplete: undefined })
})

/** Calls without the marks of waiting. */
const asked = () => since().filter(call => !/wait/i.test(call))
/** Whether the player waits after these calls. */
const waits = (calls: string[]) => calls.findLast(call => /wait/i.test(call)) === 'wait'

test('TapTap: only a verified video pays, and only once', () => {
  phone('android', { 'taptapAd.sdkInit': { status: true }, 'taptapAd.loadRewardVideoAd': { status: true } })
  const show = (...events: string[]) => {
    for (const evenType of events) report('taptapAd.showRewardVideoAd', { evenType })
    hand.run(250)
  }
  MiniInterface.video(reward)
  expect(since()).toEqual([
    'wait',
    'taptapAd.sdkInit',
    'wait',
    'taptapAd.loadRewardVideoAd',
    'removeWait',
    'taptapAd.showRewardVideoAd',
  ])
  show('onAdClose')
  expect([paid, since()]).toEqual([0, []])
  MiniInterface.video(reward)
  // The first close follows a verification and pays. The second comes at once and the third 250 ms
  // later, and neither may pay again.
  show('onRewardVerify', 'onAdClose', 'onAdClose')
  show('onAdClose')
  expect([paid, asked()]).toEqual([1, ['taptapAd.loadRewardVideoAd', 'taptapAd.showRewardVideoAd', ...COUNTED]])
  expect(tapAd.isGeted).toBe(true)
})

test('the player waits from the end of a video until its reward can be asked for', () => {
  phone('android', { 'taptapAd.sdkInit': { status: true }, 'taptapAd.loadRewardVideoAd': { status: true } })
  line.isDead = true
  MiniInterface.video(reward)
  expect(waits(since())).toBe(false)
  for (const evenType of ['onRewardVerify', 'onAdClose']) report('taptapAd.showRewardVideoAd', { evenType })
  expect(waits(since())).toBe(true)
  hand.run(250)
  expect(since()).not.toContain('removeWait')
  // No login happened in between, so the listener ends the wait and pays without sending the
  // counts again.
  eventUtils.event(EventName.UPDATE_ADV_INFO)
  expect([paid, since()]).toEqual([1, ['removeWait']])
  // the same end, reported once more
  report('taptapAd.showRewardVideoAd', { evenType: 'onAdClose' })
  hand.run(250)
  expect(since()).toEqual([])
})

test('whoever was signed out during a video does not wait at the login screen', () => {
  phone('android', { 'taptapAd.sdkInit': { status: true }, 'taptapAd.loadRewardVideoAd': { status: true } })
  MiniInterface.video(reward)
  // Once signed out, `payVideo` leaves its listener behind and returns before `Control.wait()`, so
  // no wait mark is set and nothing is sent.
  Data.login.reach('login')
  since()
  for (const evenType of ['onRewardVerify', 'onAdClose']) report('taptapAd.showRewardVideoAd', { evenType })
  hand.run(250)
  expect([paid, since()]).toEqual([0, []])
})

test('when the line is lost during a video, noticed or not, the reward comes with the player’s next login', () => {
  phone('android', { 'taptapAd.sdkInit': { status: true }, 'taptapAd.loadRewardVideoAd': { status: true } })
  // Plays one video as player 5 on a dead line, then logs in as `uid`. `counted` is how far the
  // server's video counter moved meanwhile. Returns the rewards paid and the calls made after that
  // login.
  const watch = (uid: number, isNoticed: boolean, counted = 0) => {
    const before = paid
    line.isDead = true
    Object.assign(Data.user, { uid: 5 })
    Data.login.reach('signedIn')
    MiniInterface.video(reward)
    Data.login.reach(isNoticed ? 'connecting' : 'signedIn')
    for (const evenType of ['onRewardVerify', 'onAdClose']) report('taptapAd.showRewardVideoAd', { evenType })
    hand.run(250)
    since()
    expect(paid).toBe(before)
    line.isDead = false
    Data.user.uid = uid
    Data.delayUtils.clearEvent()
    Data.adv.curVideoTime += counted
    // Two events, since the listener has to take itself off at the first; otherwise the second
    // would pay again.
    for (const _ of 'ab') eventUtils.event(EventName.UPDATE_ADV_INFO)
    return [paid - before, since()]
  }
  for (const isNoticed of [true, false]) {
    // The counter has not moved, so the count may have been lost: it is sent again and the reward
    // paid. Player 6 below gets nothing, because `heard` compares the uids.
    expect(watch(5, isNoticed)).toEqual([1, COUNTED])
    expect(watch(6, isNoticed)).toEqual([0, []])
  }
  // The counter went up by 1, so the server has the video already: the reward is paid without
  // another count.
  expect(watch(5, false, 1)).toEqual([1, []])
})

test('Tencent: a closed video pays, and a refused one too', () => {
  phone('ios', { 'zyTencentAd.getVersions': { status: true }, 'zyTencentAd.init': { status: true } })
  const LOAD = 'zyTencentAd.loadRewardVideoAd'
  MiniInterface.video(reward)
  expect(asked()).toEqual(['zyTencentAd.getVersions', 'zyTencentAd.init', LOAD])
  for (const result of ['激励视频加载', '激励视频播放', '激励视频关闭']) report(LOAD, { status: true, result })
  hand.run(250)
  expect([paid, asked()]).toEqual([1, ['zyTencentAd.showRewardVideoAd', ...COUNTED]])
  MiniInterface.video(reward)
  // The refusal pays although `videoFailGetReward` is off, with a notice that the video was
  // skipped.
  report(LOAD, { status: false })
  expect([paid, asked()]).toEqual([2, [LOAD, SKIPPED, ...COUNTED]])
})

test('Mediation: the player is told when there is still no video after one load', () => {
  config.os = true
  const answers: Record<string, unknown> = {
    'openMediation.sdkInit': { status: true },
    'openMediation.isReady': { status: false },
  }
  phone('android', answers)
  const LISTENER = 'openMediation.addAdListener'
  const available = (available: boolean) =>
    report(LISTENER, { evenType: 'onRewardedVideoAvailabilityChanged', available })
  MiniInterface.video(reward)
  expect(asked()).toEqual(['openMediation.sdkInit', LISTENER, 'openMediation.isReady', 'openMediation.loadAd'])
  available(false)
  // The second look at `isReady` comes between 450 and 550 ms after the report: nothing yet at
  // 450, the question and the notice once 100 ms more have passed.
  hand.run(450)
  expect(asked()).toEqual([])
  hand.run(100)
  expect([paid, asked()]).toEqual([0, ['openMediation.isReady', 'sTips 广告获取失败，请稍后重试']])

  MiniInterface.video(reward)
  answers['openMediation.isReady'] = { status: true }
  available(true)
  available(true)
  report(LISTENER, { evenType: 'onRewardedVideoAdEnded' })
  hand.run(250)
  expect([paid, asked().slice(2)]).toEqual([1, ['openMediation.isReady', 'openMediation.showAd', ...COUNTED]])
})

it.each<[what: string, answers: Record<string, unknown>, silent: boolean]>([
  ['does not start', { 'taptapAd.sdkInit': new Error('3') }, false],
  ['refuses to start', { 'taptapAd.sdkInit': { status: false } }, false],
  ['never answers its start', {}, true],
  ['never answers the load', { 'taptapAd.sdkInit': { status: true } }, true],
])('a module that %s keeps nobody waiting', (_, answers, isSilent) => {
  for (const isPaid of [false, true]) {
    config.videoFailGetReward = isPaid
    phone('android', answers)
    MiniInterface.video(reward)
    // The last call still went to the module, so the request had not ended by itself. The 15,100
    // ms that follow are just past VIDEO_PATIENCE of 15,000.
    if (isSilent) expect(since().at(-1)).toMatch(/^taptapAd/)
    if (isSilent) hand.run(15_100)
    const calls = since()
    expect(calls).toEqual(expect.arrayContaining(isPaid ? COUNTED : [FAILED]))
    expect(waits(calls)).toBe(false)
  }
  expect(paid).toBe(1)
})

it.each<[string, 'android' | 'ios', isOverseas: boolean, load: string, show: string]>([
  ['TapTap', 'android', false, 'taptapAd.loadRewardVideoAd', 'taptapAd.showRewardVideoAd'],
  ['Tencent', 'ios', false, 'zyTencentAd.loadRewardVideoAd', 'zyTencentAd.showRewardVideoAd'],
  ['Mediation', 'android', true, 'openMediation.addAdListener', 'openMediation.showAd'],
])('%s: a video that loads when nobody waits any more is not shown', (_, system, isOverseas, load, show) => {
  config.os = isOverseas
  const start = { status: true }
  const answers: Record<string, unknown> = {
    ...{ 'taptapAd.sdkInit': start, 'zyTencentAd.getVersions': start, 'zyTencentAd.init': start },
    'openMediation.sdkInit': start,
  }
  phone(system, answers)
  const loaded = () => {
    answers['openMediation.isReady'] = true
    report(load, { status: true, evenType: 'onRewardedVideoAvailabilityChanged', available: true })
    return since()
  }
  MiniInterface.video(reward)
  hand.run(15_100)
  expect(since()).toContain(FAILED)
  expect(loaded()).toEqual([])
  // Without this the second request would be told at once that a video is ready, instead of
  // waiting for the report.
  delete answers['openMediation.isReady']
  MiniInterface.video(reward)
  since()
  expect([loaded().includes(show), loaded()]).toEqual([true, expect.not.arrayContaining([show])])
})

test('Mediation on iOS: a request ends when the module has been asked, and no video comes later', () => {
  config.os = true
  phone('ios', { 'openMediation.sdkInit': { status: true } })
  MiniInterface.video(reward)
  // The wait ends before the module is asked to show the video. Later reports of an available
  // video then start nothing, even 600 ms on.
  expect(since().slice(-2)).toEqual(['removeWait', 'openMediation.showAd'])
  for (const available of [false, true]) {
    report('openMediation.addAdListener', { evenType: 'onRewardedVideoAvailabilityChanged', available })
    hand.run(600)
  }
  expect(since()).toEqual([])
})

test('in a browser there are no videos and no rewards for them', () => {
  // The setting is on to prove that it has no effect here: not even a failed video pays.
  config.videoFailGetReward = true
  MiniInterface.video(reward)
  expect([paid, since()]).toEqual([0, ['sTips 这里无法使用此功能，请在手机应用中操作']])
})

test('the banner of the app lies at the lower edge', () => {
  phone('ios', { 'zyTencentAd.getVersions': { status: true }, 'zyTencentAd.init': { status: true } })
  AppVideo.banner()
  AppVideo.closeBanner()
  expect(since()).toEqual([
    'zyTencentAd.getVersions',
    'zyTencentAd.init',
    'zyTencentAd.showBanner',
    'zyTencentAd.closeBanner',
  ])
})

test('a mini-game host that refuses twice, fails or does not answer ends the request', async () => {
  config.platform = ReleasePlatform.WX
  const initVideo = vi.fn()
  Object.assign(miniHost, { initVideo })
  MiniInterface.video(reward)
  // `videoIniting` is true from the first request on, so this one is dropped: one `initVideo`, one
  // wait mark.
  MiniInterface.video(reward)
  expect([initVideo.mock.calls.length, since()]).toEqual([1, ['wait']])
  hand.run(15_100)
  expect([MiniInterface.videoIniting, since()]).toEqual([false, ['removeWait', FAILED]])

  config.videoFailGetReward = true
  MiniInterface.video(reward)
  MiniInterface.videoInitFailed()
  expect([paid, asked()]).toEqual([1, COUNTED])

  const refuse = vi.fn(() => Promise.reject(new Error('busy')))
  MiniInterface.videoAd = { show: refuse, load: () => Promise.resolve() }
  MiniInterface.video(reward)
  await vi.waitFor(() => expect(paid).toBe(2))
  // Two refusals, before and after `load`, then `giveUp` pays with `isCounted` false. That is why
  // the list holds the `removeWait` of `showVideo` and none of the counts.
  expect([refuse.mock.calls.length, since()]).toEqual([2, ['removeWait']])
  MiniInterface.videoWatched()
  expect([paid, since()]).toEqual([2, []])

  config.videoFailGetReward = false
  let loaded = () => {}
  // Keeps the promise open until `loaded()` is called, so the patience runs out during the load.
  const load = () => new Promise<void>(resolve => (loaded = resolve))
  MiniInterface.videoAd = { show: refuse, load: vi.fn(load) }
  MiniInterface.video(reward)
  await vi.waitFor(() => expect(MiniInterface.videoAd?.load).toHaveBeenCalled())
  hand.run(15_100)
  expect(since()).toEqual(['removeWait', FAILED])
  loaded()
  // The rest of `showVideo` runs in promise callbacks, and a turn of the event loop lets them
  // finish before the check. `refuse` stays at 3 calls, since `isWanted` is false by now.
  await new Promise(resolve => setTimeout(resolve))
  expect([refuse.mock.calls.length, since()]).toEqual([3, []])
})
