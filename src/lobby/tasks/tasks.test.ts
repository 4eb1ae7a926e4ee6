/*
 * Plays the server and the player against the challenges: `receive` feeds messages to the readers,
 * `hand` taps on the panels, and `done` holds the calls and requests that result. Each test starts
 * in a lobby with the five challenges sent by `beforeEach`. `forget` empties `done` just before
 * the step whose effects are compared.
 */
import { beforeEach, expect, it } from 'vitest'
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { getTaskOrigin } from '../../data/proxy/rewards'
import type { Hand } from '../../engine/headless'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { sceneLayer } from '../../framework/sceneLayer'
import { done, forget, listen, openLobby, show } from '../fixture'
import { readers } from '.'
import type { ItemTask } from './ItemTask'
import type { TaskInfoPanel } from './TaskInfoPanel'
import type { TaskPanel } from './TaskPanel'

let hand: Hand
const receive = listen(readers)

/**
 * The defaults make an open challenge that has not been exchanged yet: `task(201, 1, 2)` has one
 * of two steps done.
 */
const task = (taskId: number, progress: number, max: number, state = 0, refreshed = 0) =>
  ({ taskId, progress, max, state, refreshed }) as const

/** What some challenges bring, and what more for a video. */
const REWARDS = {
  101: { r_id: 1, r_num: 200, extra_id: 1, extra_num: 200 },
  104: { r_id: 1, r_num: 200, extra_id: 0, extra_num: 0 },
  401: { r_id: 100301, r_num: 1, extra_id: 3, extra_num: 100 },
}

beforeEach(() => {
  hand = openLobby()
  for (const [id, reward] of Object.entries(REWARDS)) Object.assign(Data.task.list[id] ?? {}, reward)
  Data.user.videoVip = 1
  // The order is mixed on purpose of the sorting by level. Progress 5 of 1 is cut to 1/1 and
  // claimable, 0 of 0 counts as finished too, and 9 of 9 with state 2 stays claimed.
  receive(2500, {
    tasks: [task(401, 0, 0), task(201, 1, 2), task(101, 5, 1), task(301, 9, 9, 2), task(202, 3, 10, 0, 1)],
  })
})

it('the challenges show what can be claimed or exchanged, and how many players have finished them', () => {
  const { list } = show<TaskInfoPanel>('TaskInfoPanel')
  hand.run(500)
  receive(2520, { code: 1, level: 1, count: 999 })
  const rows = list.cells as ItemTask[]
  // Gives the index of the visible sign: 0 can be exchanged, 1 can be claimed, 2 is claimed. An
  // open challenge that was already exchanged, such as 202, shows none and gives -1.
  const signs = ({ btn_refresh, com, com_sign }: ItemTask) => [btn_refresh, com_sign, com].findIndex(it => it.visible)
  expect(rows.map(signs)).toEqual([1, 0, -1, 2, 1])
  expect(rows.map(({ txt_progress }) => txt_progress.text)).toEqual(['1/1', '1/2', '3/10', '9/9', '0/0'])
  expect([rows[0].txt_com.text, rows[1].txt_com.text]).toEqual(['已有999+人完成', '今日暂无人完成'])

  forget()
  // Of these four rows only 101 is claimable, so the other three taps must open nothing.
  for (const row of rows.slice(0, 4)) hand.tap(row.txt_des)
  expect(done).toEqual(['showTaskPanel 101'])
  // Answers the question with yes at once, so that the tap leads straight to the request. Its 2 is
  // the level of challenge 201.
  Control.tips = (_, sure) => sure?.()
  hand.tap(rows[1].btn_refresh)
  expect(done.slice(1)).toEqual(['wait', '2540 2'])
})

it('a challenge of a later release is left out, and no red dot stays for it', () => {
  // Challenge 999 is finished but has no entry in `Data.task.list`, so the reader drops it; 101
  // stands at 0 of 1 and leaves nothing to claim.
  receive(2500, { tasks: [task(999, 1, 1), task(101, 0, 1)] })
  expect([Data.task.task_data.map(({ tid }) => tid), getTaskOrigin()]).toEqual([[101], false])
})

it.each([
  ['gold', 101, false, 200],
  ['gold with the extra reward', 101, true, 400],
])('a challenge brings %s once', (_, taskId, isDouble, gold) => {
  const panel = show<TaskPanel>('TaskPanel', taskId)
  hand.run(500)
  if (isDouble) hand.tap(panel.btn_double)
  hand.run(500)
  forget()
  // Choosing the extra reward swaps the two buttons, so each case taps the one that is visible.
  hand.tap(isDouble ? panel.btn_u_video : panel.btn_get)
  expect(done.slice(-2)).toEqual(['wait', isDouble ? '2510 101 1 1' : '2510 101 0 0'])
  // A refusal pays nothing and leaves the panel open.
  receive(2510, { state: -1 })
  expect([Data.user.gold, panel.onDisplay]).toEqual([0, true])
  // The first answer marks the challenge as claimed and pays 200, or 200 + 200; the second finds
  // it claimed and stops before paying.
  for (const _ of [1, 2]) receive(2510, { state: 1, taskId, rate: 1 })
  expect([Data.user.gold, panel.onDisplay, Data.task.task_data[0].task_state]).toEqual([gold, false, 2])
  // Opening the panel again must reset the choice of the extra reward, or the plain button would
  // stay hidden.
  show('TaskPanel', taskId)
  expect(panel.btn_get.visible).toBe(true)
})

it('a challenge is paid although its panel was closed before the answer', () => {
  const panel = show<TaskPanel>('TaskPanel', 101)
  hand.run(500)
  hand.tap(panel.btn_get)
  sceneLayer.remove(panel)
  // The reader pays, not the panel, which only serves as the place the reward flies from.
  for (const _ of [1, 2]) receive(2510, { state: 1, taskId: 101, rate: 1 })
  expect(Data.user.gold).toBe(200)
})

it.each([
  ['asked for again if it was lost', 0, ['wait', '2510 101 1 1']],
  ['not asked for again if the server has given it', 2, []],
])('after a lost line the reward of a video is %s', (_, state, expected) => {
  const panel = show<TaskPanel>('TaskPanel', 101)
  hand.run(500)
  hand.tap(panel.btn_double)
  hand.run(500)
  hand.tap(panel.btn_u_video)
  // State 0 with progress 5 of 1 is claimable, so the reward is still owed; state 2 means it was
  // claimed, and the request lapses.
  receive(2500, { tasks: [task(101, 5, 1, state)] })
  const afterLogin = () => {
    forget()
    eventUtils.event(EventName.READ_AGAIN)
    return done
  }
  expect(afterLogin()).toEqual(expected)
  // once it is answered, later logins have nothing to do with the video
  receive(2510, { state: -1 })
  // A refusal is an answer too: in the first case the challenge is still claimable, yet nothing is
  // sent again.
  expect(afterLogin()).toEqual([])
})

it.each([
  ['a new login tells that its reward was claimed', task(101, 5, 1, 2)],
  ['a new day brings other challenges', task(102, 0, 10)],
])('the reward panel closes when %s', (_, next) => {
  const panel = show<TaskPanel>('TaskPanel', 101)
  hand.run(500)
  // A new list that still has 101 as claimable must not close the panel.
  receive(2500, { tasks: [task(101, 5, 1)] })
  expect(panel.onDisplay).toBe(true)
  receive(2500, { tasks: [next] })
  // The list closes the panel without paying anything, so the gold stays at 0.
  expect([panel.onDisplay, Data.user.gold]).toEqual([false, 0])
})

it('a challenge can bring an item, and a currency for the video', () => {
  const panel = show<TaskPanel>('TaskPanel', 401)
  hand.run(500)
  hand.tap(panel.btn_double)
  expect(panel.txt_tips.text).toBe('观看视频可额外获得勋章！')
  hand.run(500)
  hand.tap(panel.btn_u_video)
  expect(receive(2510, { state: 1, taskId: 401, rate: 1 })).toContain('showGetProp  100301 1')
  expect([Data.bag[100301]?.num, Data.user.medal]).toEqual([1, 100])
})

it('a challenge without an extra reward brings nothing else for the video', () => {
  // No panel makes the claim here, so the flag that `#claim` would set is set by hand.
  Data.task.withExtra = true
  Object.assign(Data.task.list[104] ?? {}, { extra_id: 0, extra_num: 0 })
  receive(2510, { state: 1, taskId: 104, rate: 1 })
  expect([Data.user.gold, Data.bag]).toEqual([200, {}])
})

it('a challenge can bring a hero whom the player has, and an item for the video', () => {
  Object.assign(Data.heroUtils.heroAll[150601] ?? {}, { have: true })
  // As the player has this hero already, the 300 of this price are expected as dust instead.
  Object.assign(Data.prop[104105] ?? {}, { sellPrice: '2|300' })
  Object.assign(Data.task.list[401] ?? {}, { r_id: 104105, r_num: 1, extra_id: 100301, extra_num: 2 })
  Data.task.withExtra = true
  const flown: unknown[] = []
  eventUtils.on(EventName.UPDATE_DUST_RES, flown, (...amounts) => flown.push(amounts))
  expect(receive(2510, { state: 1, taskId: 401, rate: 1 })).toEqual(
    expect.arrayContaining(['showGetProp  104105 1', 'showGetProp  100301 2']),
  )
  // The event must have come exactly once, with the amounts 0 and 300.
  expect([Data.user.dust, Data.bag[100301]?.num, flown]).toEqual([300, 2, [[0, 300]]])
})
