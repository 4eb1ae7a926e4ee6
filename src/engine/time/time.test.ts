/*
 * Checks timers, tweens, sequences and the clock by moving frames on by hand, so that expected
 * times are exact. Handlers say words into one shared list, whose order shows what ran and when.
 * Reading the list also empties it, so an expectation covers only what happened since the last
 * reading. The test of sleep puts its own time source under the clock and runs the frames itself.
 */
import { beforeEach, expect, test } from 'vitest'
import { clock, DisplayNode, timers, tweens } from '..'
import { runFrame } from '../engine'
import { type Hand, startHeadless } from '../headless'
import { countSleep, resetClock } from './clock'

let hand: Hand
let calls: string[]
beforeEach(() => {
  hand = startHeadless()
  calls = []
})

const say = (text: string) => calls.push(text)
const taken = () => calls.splice(0).join(' ')

test('a timer is known by its owner and function', () => {
  const [a, b] = [{}, {}]
  timers.once(100, a, say, { args: ['first'] })
  // Replaces the timer above, since owner and function match, although one runs once and the other
  // repeats. `keep` then spares it from the next start.
  timers.every(100, a, say, { args: ['again'] })
  timers.once(50, a, say, { args: ['beside'], keep: true })
  timers.once(70, b, say, { args: ['other'] })
  hand.run(200)
  expect(taken()).toBe('beside other again again')
  timers.clear(a, say)
  timers.once(0, b, say, { args: ['now'] })
  expect(taken()).toBe('now')
  timers.afterFrames(1, b, say, { args: ['next'] })
  timers.everyFrames(2, a, say, { args: ['second'] })
  hand.step()
  expect(taken()).toBe('next')
  hand.step(500)
  expect(taken()).toBe('second')
  timers.clearAll(a)
  hand.run(500)
  expect(taken()).toBe('')
})

test('a timer may clear or start itself in its own run', () => {
  const owner = { left: 3 }
  const retry = () => {
    say(`try${owner.left}`)
    // A one-shot timer is ended before its function runs, so this start adds a new one that
    // nothing clears afterwards.
    if (--owner.left) timers.once(10, owner, retry)
  }
  const stop = () => {
    say('once')
    timers.clear(owner, stop)
  }
  timers.once(10, owner, retry)
  timers.every(10, owner, stop)
  hand.run(300)
  expect(taken()).toBe('try3 once try2 try1')
})

test('after a late frame, timers run in the order of their times', () => {
  timers.once(300, {}, say, { args: ['last'] })
  timers.once(100, {}, say, { args: ['first'] })
  timers.every(200, {}, say, { args: ['second'] })
  // At 350 the due times 100, 200 and 300 have all passed, and they count, not the order of the
  // starts.
  hand.step(350)
  expect(taken()).toBe('first second last')
})

test('after a late frame, a periodic timer runs once and keeps its phase, or catches up until it is cleared', () => {
  const owner = {}
  const count = { late: 0, all: 0, some: 0 }
  timers.every(100, owner, () => count.late++)
  timers.every(100, owner, () => count.all++, { catchUp: true })
  const some = () => ++count.some === 3 && timers.clear(owner, some)
  timers.every(100, owner, some, { catchUp: true })
  // Due at 100, 200, 300, 400 and 500. The plain timer runs once and is next due at 600, not 650.
  // The third run of `some` clears it, so its last two are skipped.
  hand.step(550)
  expect(count).toEqual({ late: 1, all: 5, some: 3 })
  hand.step(40)
  expect(count.late).toBe(1)
  hand.step(10)
  expect(count).toEqual({ late: 2, all: 6, some: 3 })
})

test('frame-end calls run once with the last arguments, and again when asked for after their run', () => {
  const owner = {}
  const layout = (size: number) => say(`layout${size}`)
  const grow = () => {
    say('grow')
    timers.atFrameEnd(owner, layout, 3)
  }
  timers.atFrameEnd(owner, layout, 1)
  timers.atFrameEnd(owner, grow)
  // Keeps its place before `grow` and only takes the new argument. When `grow` asks again, this
  // call has ended, so a new one joins the list of the same frame.
  timers.atFrameEnd(owner, layout, 2)
  hand.step()
  expect(taken()).toBe('layout2 grow layout3')
  hand.step()
  expect(taken()).toBe('')
})

test('an error ends its handler only', () => {
  const fail = () => {
    throw new Error('broken')
  }
  timers.once(10, {}, fail)
  timers.once(10, {}, say, { args: ['goes on'] })
  expect(() => hand.step(20)).toThrow('broken')
  expect(taken()).toBe('goes on')
})

test('a tween starts from where its target is when the delay is over', () => {
  const node = new DisplayNode()
  tweens.to(node, { x: 100 }, 100, { delay: 50, step: () => say(`${Math.round(node.x)}`), done: () => say('done') })
  hand.step(40)
  // At 40 the delay is not over, so the tween will begin from 50. At 100 half its length has
  // passed: 50 + 50 × 0.5 = 75.
  node.x = 50
  hand.step(60)
  hand.step(50)
  hand.step(50)
  expect(taken()).toBe('75 100 done')
})

test('a tween reaches its goal even without length, beside others or with a failing step, unless stopped', () => {
  const node = new DisplayNode()
  tweens.to(node, { x: 7 }, 0, { done: () => say('landed') })
  expect([node.x, taken()]).toEqual([7, ''])
  hand.step()
  expect(taken()).toBe('landed')

  tweens.to(node, { x: 100 }, 100, { done: () => say('never') }).stop()
  tweens.to(node, { x: 100, y: 100 }, 200, { done: () => say('long') })
  // The later tween takes over `x`; the longer one keeps `y` and still calls `done` at its own
  // end.
  tweens.to(node, { x: 0 }, 100, { done: () => say('short') })
  hand.run(250)
  expect([node.x, node.y, taken()]).toEqual([0, 100, 'short long'])

  const step = () => {
    throw new Error('broken')
  }
  tweens.to(node, { x: 50 }, 100, { step, done: () => say('done') })
  expect(() => hand.step()).toThrow('broken')
  hand.run(100)
  expect([node.x, taken()]).toEqual([50, 'done'])

  tweens.to(node, { x: 99 }, 100)
  node.destroy()
  hand.run(100)
  expect(node.x).toBe(50)
})

test('a looping sequence does not drift', () => {
  const lamp = { alpha: 0 }
  let rounds = 0
  // One round takes 0 + 70 + 25 + 5 = 100 ms, so frames of 13, 40, 2 and 45 ms end at the phase
  // where they began.
  const blink = tweens.sequence(lamp).set({ alpha: 0 }).to({ alpha: 1 }, 70).wait(25).to({ alpha: 0 }, 5)
  blink.play({ loop: true })
  for (let i = 0; i < 100; i++) {
    const before = lamp.alpha
    // uneven frames that together are one round
    for (const share of [0.13, 0.4, 0.02, 0.45]) hand.step(share * 100)
    if (Math.abs(lamp.alpha - before) < 1e-6) rounds++
  }
  expect(rounds).toBe(100)
  hand.step(35)
  expect(lamp.alpha).toBeCloseTo(0.5)
  hand.step(35)
  expect(lamp.alpha).toBeCloseTo(1)
  blink
    .reset()
    .to({ alpha: 5 }, 10)
    .play({ done: () => say('done') })
  hand.step(20)
  expect([lamp.alpha, taken()]).toEqual([5, 'done'])
})

test('time slept counts, also for what begins before the next frame; a corrected clock changes nothing', () => {
  // as a phone has it: the clock of the page stands still while it sleeps
  const phone = { elapsed: 0, wall: Date.UTC(2024, 0, 1) }
  resetClock(countSleep({ elapsed: () => phone.elapsed, wall: () => phone.wall }))
  const pass = (ms: number) => {
    phone.elapsed += ms
    phone.wall += ms
    runFrame()
  }
  let seconds = 0
  timers.every(1000, {}, () => seconds++, { catchUp: true })
  pass(500)
  phone.wall += 20_000
  // Asking for the start time already notices the sleep: the timer is due near 21,500, not at
  // 1,500, and so waits out the frame at 21,000.
  timers.once(1000, {}, say, { args: ['new'] })
  pass(500)
  expect([seconds, taken()]).toEqual([21, ''])
  pass(500)
  expect(taken()).toBe('new')
  // None is above the 1000 ms from which a jump counts as sleep, so three frames of 500 lead from
  // 21,500 to 23,000.
  for (const correction of [800, -60_000, 500]) {
    phone.wall += correction
    pass(500)
  }
  expect(clock.now).toBe(23_000)
})

test('the wall clock goes on with the frames and can be moved', () => {
  const start = clock.wall
  hand.step(500)
  expect(clock.wall - start).toBe(500)
  hand.wall = Date.UTC(2030, 0, 1)
  expect(new Date(clock.wall).getUTCFullYear()).toBe(2030)
})
