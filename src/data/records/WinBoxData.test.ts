/*
 * Checks the price, unlock time and slot state of win boxes. Settings are written straight into
 * the fresh store before each test, so no server reply is needed.
 */
import { beforeEach, expect, it } from 'vitest'
import { createStore } from '../../boot/store'
import { Data } from '../Data'
import type { WinBoxSlot } from './WinBoxData'

const HOUR = 3_600_000

beforeEach(() => {
  createStore()
  Object.assign(Data.winBox, {
    boxUnlockAllTime: { 1: 3 * HOUR, 2: 1.5 * HOUR },
    boxUnlockIntervalCost: { 1: 5, 2: 2 },
    boxCountIntervalTime: 600_000,
  })
})

// The slot keeps type 1 unless a row changes it: 3 hours make 18 intervals of 10 minutes at 5
// each. A started second costs a whole interval, and 1200 seconds cost two.
it.each<[string, Partial<WinBoxSlot>, number]>([
  ['waits its turn', { opened: false }, 18 * 5],
  ['has begun its last interval', { opened: true, unlockTime: 1 }, 5],
  ['has two whole intervals left', { opened: true, unlockTime: 1200 }, 10],
  ['has run out', { opened: true, unlockTime: 0 }, 0],
  ['is of a type that the server does not price', { type: 4 }, 0],
])('a box that %s has its price', (_, slot, cost) => {
  Object.assign(Data.winBox.list[2], { have: true, ...slot })
  expect(Data.winBox.getUnlockCost(2)).toBe(cost)
})

it('has a price and a time before the server has told its settings', () => {
  const { winBox } = createStore()
  // An interval of 0 returns early, before anything is divided by it.
  expect([winBox.getUnlockCost(0), winBox.getUnlockCost(9)]).toEqual([0, 0])
  expect(winBox.getUnlockTimeByType(1)).toBe(3)
})

it('counts an unlocking box down and empties its slot in place', () => {
  const { winBox } = Data
  const slot = winBox.list[1]
  Object.assign(slot, { have: true, opened: true, type: 3, unlockTime: 60 })
  // A slot is left out of its own question, so position 1 gets false.
  expect([winBox.getUnlocking(1), winBox.getUnlocking(0), winBox.getUnlocking(-1)]).toEqual([false, true, true])

  winBox.getBoxReward(1)
  expect(slot).toMatchObject({ position: 1, have: false, opened: false, type: 3, unlockTime: 0 })
})
