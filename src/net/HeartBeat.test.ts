/*
 * Drives HeartBeat by simulated time, with a stub server that counts beats and a listener that
 * counts alarms. Nothing answers by itself: HeartBeat.read() stands for the server's reply.
 */
import { beforeEach, describe, expect, it } from 'vitest'
import { type Hand, startHeadless } from '../engine/headless'
import { eventUtils } from '../framework/events'
import { type GameServer, game } from '../framework/game'
import { HeartBeat } from './HeartBeat'
import { SocketEvent } from './SocketEvent'

let hand: Hand
let beats: number
let alarms: number

beforeEach(() => {
  hand = startHeadless()
  beats = alarms = 0
  game.server = { send: () => beats++ } as unknown as GameServer
  eventUtils.clear()
  eventUtils.on(SocketEvent.SILENT, hand, () => alarms++)
  // All tests share one HeartBeat. start() stops it first, which drops old watchdogs, but delay
  // keeps its last value.
  HeartBeat.start()
})

describe('the heartbeat', () => {
  it('beats once a second and measures how long the answer takes', () => {
    hand.run(999)
    expect(beats).toBe(0)
    hand.run(1)
    expect(beats).toBe(1)
    hand.run(30)
    HeartBeat.read()
    hand.run(900)
    expect(HeartBeat.delay).toBeCloseTo(30)
  })

  it('shows the wait for an answer in steps, and measures from the first beat without an answer', () => {
    hand.run(1000)
    const shown = [60, 450, 500].map(ms => {
      hand.run(ms)
      return HeartBeat.delay
    })
    expect(shown).toEqual([50, 500, 1000])
    // It is now 2010 and the first beat left at 1000, hence 1010. That answer sets #askedAt to 0,
    // so the second one leaves the delay alone.
    for (const _ of ['the first beat', 'the second one']) {
      HeartBeat.read()
      expect(HeartBeat.delay).toBeCloseTo(1010)
    }
  })

  it.each([
    ['the phone has slept', () => hand.step(60_000)],
    [
      'its clock was put back',
      () => {
        hand.wall -= 60_000
      },
    ],
  ])('measures only the line when %s before the answer', (_, happens) => {
    hand.run(1000)
    happens()
    hand.run(30)
    HeartBeat.read()
    expect(HeartBeat.delay).toBeCloseTo(30)
  })

  // Beats leave at 1000, 2000 and 3000, so their alarms come at 11000, 12000 and 13000, all before
  // 13990.
  it('raises the alarm for every beat that has waited ten seconds, until it is stopped', () => {
    hand.run(10_990)
    expect(alarms).toBe(0)
    hand.run(3_000)
    expect(alarms).toBe(3)
    HeartBeat.stop()
    hand.run(20_000)
    expect([beats, alarms]).toEqual([13, 3])
  })
})
