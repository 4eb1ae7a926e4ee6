/*
 * Tests what a room keeps and forgets between matches, how it counts the bag, and how fast it
 * plays a replay. createStore runs before each case, which then sets up Data directly. HeartBeat
 * and MiniInterface are imported on their own, so the cases that need their values set them.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import cn from '../../assets/i18n/cn.json'
import { createStore } from '../boot/store'
import { Data } from '../data/Data'
import { setWords } from '../data/LanguageUtils'
import type { EquipmentRow } from '../data/rows'
import { HeartBeat } from '../net/HeartBeat'
import { MiniInterface } from '../platform/MiniInterface'
import type { FightRecord } from './record'

beforeEach(() => {
  setWords(cn)
  createStore()
})

test('the next match starts anew, in the same room', () => {
  const { room } = Data
  // Fields of RoomUtils itself, which a new MatchState doesn't have and so cannot overwrite.
  const stays = {
    model: 7,
    roomID: 3,
    isGuide: true,
    refreshCost: 5,
    roomFPS: 30,
    fightRate: 2,
    selfPosArr: [{ x: 1, y: 9 }],
  }
  Object.assign(room, stays, { status: 5, round: 4, refreshTime: 3, handCardArr: ['10101'], fightResultData: {} })
  room.supplyWear = { hid: 120101, index: 0 }
  const order: string[] = []
  for (const name of ['buffData', 'fdUtils', 'fetters'] as const) {
    vi.spyOn(Data[name], 'clear').mockImplementation(() => order.push(name))
  }
  Data.cardUtils.extraTime = 1
  room.clear()
  expect(Data.cardUtils.extraTime).toBe(0)
  // status stays 5 although isFight is false: clearing writes isFight directly, without the setter
  // of status.
  expect(room).toMatchObject({ ...stays, status: 5, isFight: false, round: 0, refreshTime: 1, handCardArr: [] })
  // Optional fields are only reset if the new MatchState holds them as own properties, since
  // Object.assign copies no others.
  expect([room.fightResultData, room.supplyWear]).toEqual([undefined, undefined])
  expect(order).toEqual(['buffData', 'fdUtils', 'fetters'])
  expect(room.customBuff.list).toMatchObject([{ pre: '本回合已补牌', pre_value: 0, tail_value: 0 }])
})

test('after a replay, its speed and the time that the game spent in the background are forgotten', () => {
  MiniInterface.onHideTime = Date.now()
  Data.room.fightRate = 2
  Data.room.rateReset()
  expect([Data.room.fightRate, MiniInterface.onHideTime]).toEqual([1, 0])
})

test('a room counts as in a fight as soon as it loads', () => {
  const isFight = (status: number) => Object.assign(Data.room, { status }).isFight
  expect([0, 2, 3, 5].map(isFight)).toEqual([false, false, true, true])
})

test('only known items of the bag are counted, and the adventure has a bag of its own', () => {
  const { room, adventureUtils, excal_equip } = Data
  excal_equip[10001] = {} as EquipmentRow
  // The number and the string 10001 both find the row; 0 and 404 find none, which leaves 2.
  room.equipArr = { 1: 10001, 2: 0, 5: '10001', 6: 404 }
  adventureUtils.equipArr = { 1: 10001 }
  expect(room.getEquipNumber).toBe(2)
  room.model = 6
  expect(room.getEquipNumber).toBe(1)
})

test.each([
  [600, 60, 100, 1.2658],
  [600, 30, 100, 2.5316],
  [126, 60, 50, 42],
  [60, 60, 100, 1],
  [120, 60, 0, 1], // no time left at all
  [-1, 60, 100, 1],
])(
  'a fight of %i frames, at %i frames a second and with a delay of %i ms, runs %d times as fast',
  (frames, fps, delay, rate) => {
    // 600 frames last 10000 ms in the record, less 100 of delay and 2000 for the tower's shot:
    // 10000 / 7900 = 1.2658. At 30 frames a second the replay takes 20000 ms, so the rate doubles.
    HeartBeat.delay = delay
    Data.room.roomFPS = fps
    const s = frames < 0 ? [] : [{ s: 'dead', f: 1, sf: frames }]
    expect(Data.room.aniRate({ totalFrame: [{ s }] } as unknown as FightRecord)).toBeCloseTo(rate, 4)
  },
)
