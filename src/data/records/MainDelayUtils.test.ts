/*
 * Drives the gain queue on a fresh store with the scene set by hand. A barred gain waits until
 * pick runs, called directly or by a later gain that the scene allows. Pick then shows or silently
 * credits it, so the tests compare what listeners heard with the user record.
 */
import { afterEach, beforeEach, expect, it } from 'vitest'
import { createStore } from '../../boot/store'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { Data } from '../Data'
import type { GloryRoadRow } from '../rows'

const { UPDATE_GOLD_RES, UPDATE_RANK_STAR_RES, UPDATE_CUP_RES, GROW_STAR_RANK } = EventName

let shown: unknown[][]

beforeEach(() => {
  createStore()
  Data.user.gold = 1000
  shown = []
  // These listeners play the screens: while they are registered, star and cup gains count as shown
  // and leave the user record unchanged.
  for (const event of [UPDATE_GOLD_RES, UPDATE_RANK_STAR_RES, UPDATE_CUP_RES, GROW_STAR_RANK]) {
    eventUtils.on(event, null, (...args) => shown.push([event, ...args]))
  }
})

afterEach(() => eventUtils.clear())

it('holds gains back in a fight and shows them in the lobby, amounts added up, the latest place only', () => {
  const { delayUtils, temporary, user } = Data
  temporary.scene = 'fight'
  delayUtils.inEvent('STAR', 10)
  delayUtils.inEvent('GOLD', 100)
  delayUtils.inEvent('STAR_RANK', 8)
  delayUtils.inEvent('GOLD', '50')
  delayUtils.inEvent('CUP', 30)
  delayUtils.inEvent('STAR_RANK', 5)
  expect([shown, user.gold]).toEqual([[], 1000])

  temporary.scene = 'main'
  // Changing the scene releases nothing by itself. Pick follows the order of first arrival, so
  // gold stays second with 100 + 50 = 150.
  delayUtils.pick()
  expect(shown).toEqual([
    [UPDATE_RANK_STAR_RES, 10, 7],
    [UPDATE_GOLD_RES, 1000, 1150],
    [GROW_STAR_RANK, 5],
    [UPDATE_CUP_RES, 30],
  ])
  // The screens that animate stars and cups credit them.
  expect([user.gold, user.star_number, user.cup]).toEqual([1150, 0, 0])
})

it('credits silently what the scene must not show', () => {
  const { delayUtils, temporary, user } = Data
  user.silverStar = 150
  temporary.scene = 'gloryRoad'
  delayUtils.inEvent('STAR', 10)
  delayUtils.inEvent('SILVERSTAR', 40)
  delayUtils.inEvent('SILVERSTAR', 40)
  delayUtils.inEvent('STAR_RANK', -7)
  expect(user.star_number).toBe(0)

  // Gold is allowed here, so its pick also flushes the barred entries: 150 + 80 stops at the cap
  // of 200, and rank -7 becomes -1.
  delayUtils.inEvent('GOLD', 5)
  expect(shown).toEqual([[UPDATE_GOLD_RES, 1000, 1005]])
  expect([user.star_number, user.silverStar, user.star_rank]).toEqual([10, 200, -1])
})

it('forgets everything at a new login, and passes over currencies that nobody gains', () => {
  const { delayUtils, temporary } = Data
  temporary.scene = 'fight'
  delayUtils.inEvent('GOLD', 5)
  delayUtils.clearEvent()
  temporary.scene = 'main'
  delayUtils.pick()
  delayUtils.inEvent(delayUtils.idToName(7, 6), 5)
  expect(shown).toEqual([])
  expect([1, 5, 7].map(mode => delayUtils.idToName('5', mode))).toEqual(['CRAZY_STAR', 'STAR', 'STAR'])
  expect([delayUtils.idToName(5, 6), delayUtils.idToName(6, 6)]).toEqual(['ADVENTURE_STAR', 'SILVERSTAR'])
})

it('credits what no screen is there to show, each once', () => {
  const { delayUtils, gloryRoad, temporary, user } = Data
  // With no listener left, pick stores the stars itself, while cups go through gainCups, which
  // also lifts maxCup: 90 + 30 = 120, 20 past the second row's total.
  eventUtils.clear()
  gloryRoad.gloryRoadRewardList = [
    { id: 1, totalCup: 0, cupCost: 50 },
    { id: 2, totalCup: 100, cupCost: 100 },
    { id: 3, totalCup: 300, cupCost: 200 },
  ] as GloryRoadRow[]
  user.maxCup = 90
  temporary.scene = 'mall'
  delayUtils.inEvent('STAR', 10)
  delayUtils.inEvent('CUP', 30)
  expect([user.star_number, user.cup, user.maxCup, gloryRoad.info]).toEqual([10, 30, 120, [20, 100, 2]])

  // while the scene bars them, cups stay off the glory road
  temporary.scene = 'bounty'
  delayUtils.inEvent('CUP', 5)
  // Gold sets off the pick that credits the waiting cups, to user.cup alone: 30 + 5.
  delayUtils.inEvent('GOLD', 5)
  expect([user.cup, user.maxCup]).toEqual([35, 120])
})
