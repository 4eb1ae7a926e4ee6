/*
 * Checks the clock of whole seconds against simulated time. `hand` moves the time on, `ticker`
 * turns it into ticks, and `heard` keeps the names of the raised events in their order.
 * Subscriptions outlive a ticker, so they are cleared after each test.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { resetEngine } from '../engine'
import { startHeadless } from '../engine/headless'
import { EventName } from './EventName'
import { eventUtils } from './events'
import { TimerUtils } from './TimerUtils'

let hand: ReturnType<typeof startHeadless>
let ticker: TimerUtils
const heard: string[] = []

beforeEach(() => {
  hand = startHeadless()
  ticker = new TimerUtils()
  ticker.start()
  ticker.start()
  heard.length = 0
  for (const name of [EventName.TIMER_NUMBER_CHANGE_EVENT, EventName.TIMER_NUMBER_TO_ZERO_EVENT, 'first', 'second']) {
    eventUtils.on(name, heard, () => heard.push(name))
  }
})

afterEach(() => {
  eventUtils.clear()
  resetEngine()
})

it('counts a field down to its end', () => {
  const record = { left: 3, other: 5 }
  ticker.pushValue(record, 'left')
  // The repeated field is logged and ignored; a second entry would lower it by 2 a second.
  ticker.pushValue(record, 'left')
  ticker.pushValue(record, 'other')
  ticker.deleteValue(record, 'other')
  const seen = [1, 2, 3, 4].map(() => {
    hand.run(1000)
    return record.left
  })
  expect(seen).toEqual([2, 1, 0, 0])
  const { TIMER_NUMBER_CHANGE_EVENT: change, TIMER_NUMBER_TO_ZERO_EVENT: zero } = EventName
  // The third second brings the field to 0 and raises its end before the change event. The fourth
  // finds no countdown left and raises nothing.
  expect(heard).toEqual([change, change, zero, change])
  expect(record.other).toBe(5)
})

it('counts the seconds that have gone by while the game was hidden, and none twice', () => {
  const record = { left: 100 }
  const call = vi.fn()
  ticker.pushValue(record, 'left')
  ticker.addFunc('a', call)
  hand.run(1000)
  hand.step(60_400)
  expect(record.left).toBe(39)
  hand.run(2600)
  // The frame of 60.4 s counts as 60. Its remaining 0.4 s joins the next 2.6 s to make three
  // seconds, hence 39 - 3 = 36.
  expect([record.left, call.mock.calls.flat()]).toEqual([36, [1, 60, 1, 1, 1]])
})

it('counts one by one after a sleep, however long it was', () => {
  const call = vi.fn()
  ticker.addFunc('a', call)
  for (let sleep = 0; sleep < 100; sleep++) {
    hand.step(10_000 + sleep * 37)
    // Drops the one large catch-up call, so that the seconds after the sleep are compared alone.
    call.mockClear()
    hand.run(3000)
    expect(call.mock.calls.flat()).toEqual([1, 1, 1])
  }
})

it('counts one by one also when it starts at the end of long work', () => {
  const call = vi.fn()
  const late = new TimerUtils()
  late.addFunc('a', call)
  hand.pass(990)
  late.start()
  for (let frame = 0; frame < 1000; frame++) hand.step(frame % 2 ? 15 : 18)
  // The frames add up to 16.5 s. A call with 2 would show a skipped second, an empty set no call
  // at all.
  expect(new Set(call.mock.calls.flat())).toEqual(new Set([1]))
})

it('goes on with the other countdowns when a handler removes or adds one', () => {
  const record = { a: 1, b: 1, c: 1, d: 4 }
  ticker.pushValue(record, 'a', 'first')
  ticker.pushValue(record, 'b', 'removed')
  ticker.pushValue(record, 'c', 'second')
  eventUtils.on('first', ticker, () => {
    ticker.deleteValue(record, 'b')
    ticker.pushValue(record, 'd')
  })
  hand.run(1000)
  // A tick walks a copy of the list: `b` is passed over because it has left the real one, and `d`
  // waits for the next tick.
  expect(record).toEqual({ a: 0, b: 1, c: 0, d: 4 })
  expect(heard).toEqual(['first', 'second', EventName.TIMER_NUMBER_CHANGE_EVENT])
})

it('calls a function that is added again at its former place', () => {
  const call = vi.fn()
  ticker.addFunc('a', () => call('old a'))
  ticker.addFunc('b', () => call('b'))
  ticker.removeFunc('a')
  hand.run(1000)
  ticker.addFunc('a', () => call('a'))
  hand.run(1000)
  // Removal keeps the name in the map without its function, so the new `a` still runs before `b`.
  expect(call.mock.calls.flat()).toEqual(['b', 'a', 'b'])
})
