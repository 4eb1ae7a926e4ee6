/*
 * Checks the rules that depend on the clock: seasons, opening hours, the offer for new players and
 * freedom from advertisements. Each test gets a new engine and store, and moves time by setting
 * `hand.wall`, in milliseconds, or by letting `hand.run` pass it. The cases sit mostly on the
 * edges, where one second or millisecond changes the result.
 */
import { beforeEach, describe, expect, it } from 'vitest'
import cn from '../../assets/i18n/cn.json'
import { createStore } from '../boot/store'
import { type Hand, startHeadless } from '../engine/headless'
import { config } from '../framework/config'
import { Data } from './Data'
import { setWords } from './LanguageUtils'

const SECOND = 1000
const HOUR = 3600 * SECOND
const DAY = 24 * HOUR

let hand: Hand

beforeEach(() => {
  hand = startHeadless()
  // The expected texts below are the simplified Chinese ones, so this dictionary must be in place.
  setWords(cn)
  createStore()
})

/** Local time of an ordinary day. */
const at = (hour: number, minute: number, second = 0) => {
  // Months count from 0, so 5 is June, the month that the season dates below are written in.
  hand.wall = new Date(2025, 5, 10, hour, minute, second).getTime()
}

describe('the season', () => {
  const season = (sid: number, start: string, end: string) => {
    Data.season.base[sid] = { sid, rewardArr: [], s_time: `2025-06-${start}`, e_time: `2025-06-${end}` }
  }

  // Start and end both belong to the season. When the clock stands one second before its start,
  // neither season is running and the later one, 9, is given.
  it.each([
    ['at its first moment', ['10 12:00:00', '20 00:00:00'], 1],
    ['at its last moment', ['01 00:00:00', '10 12:00:00'], 1],
    ['written with dots', ['10 12:00:00', '20 00:00:00'].map(time => time.replace('-', '.')), 1],
    ['one second early', ['10 12:00:01', '20 00:00:00'], 9],
  ])('counts %s', (_, [start, end], sid) => {
    at(12, 0)
    season(1, start, end)
    season(9, '25 00:00:00', '30 00:00:00')
    expect(Data.season.getSid()).toBe(sid)
  })

  it('has the id 0 without a table', () => expect(Data.season.getSid()).toBe(0))

  // Begun days are dropped: one millisecond less than 15 days reads as 14. An end one hour ago
  // still reads as 0 days, while one a full day ago gets the same text as 15 days or more.
  it.each([
    [15 * DAY, '距离冠军荣耀主题季结束大于15天'],
    [15 * DAY - 1, '距离冠军荣耀主题季结束还有14天'],
    [-HOUR, '距离冠军荣耀主题季结束还有0天'],
    [-DAY, '距离冠军荣耀主题季结束大于15天'],
  ])('that ends in %s ms is worded in days', (left, text) => {
    expect(Data.season.endTime(hand.wall + left)).toBe(text)
  })
})

// 9.1 hours are 9 hours and 6 minutes. Seconds are cut off, not rounded, so 09:59:40 stays 09:59.
it.each([
  [20 * HOUR, '20:00'],
  [9.1 * HOUR, '09:06'],
  [9 * HOUR + 59 * 60 * SECOND + 40 * SECOND, '09:59'],
])('writes %s ms after midnight as %s', (time, text) => {
  expect(Data.matchData.tempStampToString(time)).toBe(text)
})

it.each([
  [19, 59, false],
  [20, 0, true],
  [22, 0, true],
  [22, 1, false],
])('at %s:%s the legend match is open: %s', (hour, minute, open) => {
  // With 59 seconds on the clock, 22:00:59 is still open and 22:01:59 is not: the closing minute
  // counts in full.
  at(hour, minute, 59)
  expect(Data.matchData.nowInTimeSlot(20 * HOUR, 22 * HOUR)).toBe(open)
  expect(Data.matchData.nowInTimeSlot(0, 24 * HOUR)).toBe(false)
})

describe('the offer for new players', () => {
  const start = (left: number, states = [0, 0, 0]) => {
    const { limitTimeData, user, timerUtils } = Data
    timerUtils.start()
    // Puts the creation of the account so far back that its 7 days end exactly `left` milliseconds
    // from now.
    user.createTimeStamp = hand.wall + left - 7 * DAY
    limitTimeData.getStates = states
    limitTimeData.init(user)
    limitTimeData.validTime = 7 * DAY
    limitTimeData.init(user)
    return limitTimeData
  }

  it('counts down once a second until it is over', () => {
    // 3726 seconds are 1:02:06, so one second later 01:02:05 shows. Skipping 3724 more leaves one
    // second, which the next run uses up; at zero the offer is over.
    const offer = start(3726 * SECOND)
    hand.run(SECOND)
    expect(offer.surp_time).toBe('01:02:05')
    hand.wall += HOUR + 124 * SECOND
    hand.run(SECOND)
    expect([offer.surp_time, offer.valid()]).toEqual(['', false])
  })

  // In the domestic edition the offer closes once all three states are 2, or when there are none.
  // Overseas a single 1 closes it.
  it.each([
    [false, [2, 1, 0], true],
    [false, [2, 2, 2], false],
    [false, [], false],
    [true, [0, 0, 0], true],
    [true, [0, 1, 0], false],
  ])('overseas %s with the states %s is open: %s', (os, states, open) => {
    config.os = os
    expect(start(DAY, states).valid()).toBe(open)
    config.os = false
  })
})

// The first row is permanent although its temporary time, 1 ms after the epoch, has long passed.
it.each([
  [{ videoVip: 1, tempVideoVip: 1 }, true, '有效期：永久'],
  [{ tempVideoVip: 1 }, false, '有效期：剩余0天'],
  [{ tempVideoVip: Number.POSITIVE_INFINITY }, true, '有效期：剩余1天'],
])('tells how long a player is free of advertisements', (privilege, free, text) => {
  const { user } = Data
  Object.assign(user, privilege)
  // The table is built before the clock exists, so Infinity stands in for "just ahead of now". The
  // single millisecond left is rounded up to one day.
  if (user.tempVideoVip > hand.wall) user.tempVideoVip = hand.wall + 1
  expect([user.isVideoVip(), user.vipTime()]).toEqual([free, text])
})
