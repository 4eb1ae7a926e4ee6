/*
 * Checks when noticeMessage lets the game go on, asks again or shows a maintenance. The service is
 * a stubbed fetch with queued replies. Two kinds of time meet here: hand.run moves the engine's
 * timers, while settle() waits in real time for the promises between them.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { createStore } from '../boot/store'
import { Control } from '../control/Control'
import { Data } from '../data/Data'
import { JsonUtils } from '../data/JsonUtils'
import { LanguageUtils } from '../data/LanguageUtils'
import { type Hand, startHeadless } from '../engine/headless'
import { config } from '../framework/config'
import { noticeMessage } from './notice'

let hand: Hand
const goOn = vi.fn()
const ask = vi.fn()

/** What the service answers, one reply after the other. */
const replies = (...replies: (() => Response)[]) => {
  for (const reply of replies) ask.mockImplementationOnce(async () => reply())
}
/**
 * The message is JSON text inside a JSON body, hence encoded twice.
 */
const notice = (msg: unknown) => () => new Response(JSON.stringify({ msg: JSON.stringify(msg) }))
const settle = () => new Promise(done => setTimeout(done))

beforeEach(() => {
  hand = startHeadless()
  createStore()
  vi.clearAllMocks()
  vi.stubGlobal('fetch', ask)
  vi.spyOn(JsonUtils, 'mainNoticeUrl', 'get').mockReturnValue('http://service/')
  // Makes content_tc the text that is shown.
  LanguageUtils.language = LanguageUtils.TRADITIONALCHINESE
  Control.showNoticePanel = vi.fn()
  config.mustBeReadNotice = true
})

test.each([
  ['the game is open', { isMaintain: 0 }],
  ['there is no notice', null],
])('goes on when %s', async (_, msg) => {
  replies(notice(msg))
  await noticeMessage(goOn)
  expect(goOn).toHaveBeenCalledOnce()
})

test('asks again every five seconds until it is answered, and stops at a maintenance', async () => {
  const broken = [
    () => new Response('busy', { status: 503 }),
    () => new Response('{'),
    () => new Response('{"msg":"{"}'),
  ]
  replies(...broken, notice({ isMaintain: 1, content: '维护', content_tc: '維護' }))
  noticeMessage(goOn)
  for (const _ of broken) {
    await settle()
    hand.run(4900)
    // 4900 ms fall short of the pause of 5000, so no new request may have come; 200 more pass it.
    const asked = ask.mock.calls.length
    hand.run(200)
    expect(ask).toHaveBeenCalledTimes(asked + 1)
  }
  await settle()
  // Neither the pause nor the time limit of an answered request may lead to a fifth one.
  hand.run(10_000)
  expect(ask).toHaveBeenCalledTimes(4)
  expect(Control.showNoticePanel).toHaveBeenCalledExactlyOnceWith(true)
  expect([Data.notice, goOn.mock.calls.length]).toEqual(['維護', 0])
})

test('asks again when a request gets no answer', async () => {
  ask.mockReturnValueOnce(new Promise(() => {}))
  replies(notice({ isMaintain: 0 }))
  noticeMessage(goOn)
  // The limit of 10 s must pass first. Only once the promises have settled is the pause of 5 s
  // set, so one run of 15,200 ms would not do.
  for (const ms of [10_100, 5100]) {
    hand.run(ms)
    await settle()
  }
  expect([ask.mock.calls.length, goOn.mock.calls.length]).toEqual([2, 1])
})

test('asks nobody in a build that does not wait for notices', async () => {
  config.mustBeReadNotice = false
  await noticeMessage(goOn)
  expect([ask.mock.calls.length, goOn.mock.calls.length]).toEqual([0, 1])
})
