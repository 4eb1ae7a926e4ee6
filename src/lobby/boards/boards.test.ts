/*
 * Opens the board with number 3, plays the server's part with `page`, and checks which pages are
 * requested, how rows fill in and how places and rewards are shown. Requests are read from `done`,
 * which each received message starts afresh.
 */
import { beforeEach, expect, it } from 'vitest'
import { Data } from '../../data/Data'
import type { Hand } from '../../engine/headless'
import { done, forget, listen, openLobby, show } from '../fixture'
import { readers } from '.'
import type { ItemListRank } from './ItemListRank'
import type { RankPanel } from './RankPanel'

let hand: Hand
const receive = listen(readers)

beforeEach(() => {
  hand = openLobby()
})

/**
 * Ids are made from the page, 100 to 109 for a full first page, so players of different pages
 * never clash. Returns only the requests for further pages that the answer has set off.
 */
const page = (page: number, count: number, ownRank = 4) => {
  const entries = Array.from({ length: count }, (_, i) => ({ rank: i + 1, uid: page * 100 + i, value: 30 }))
  receive(2029, { code: 1, kind: 3, entries, ownRank, ownValue: 30, page, total: count })
  return done.filter(request => request.startsWith('2029'))
}
const open = () => {
  const panel = show<RankPanel>('RankPanel', 3)
  hand.run(500)
  return panel
}

it('the last row asks for the next page, once, until a page is not full', () => {
  const panel = open()
  expect(done).toEqual(['wait', '2029 3 1'])
  expect(page(1, 10)).toEqual([])
  forget()
  panel.list.scroll.value = panel.list.scroll.max
  expect(done.filter(request => !request.startsWith('2028'))).toEqual(['wait', '2029 3 2'])
  // Page 2 is already asked for, so 10 rows fall short of the 20 expected and the last row stays
  // quiet.
  panel.list.scroll.value = 0
  panel.list.scroll.value = panel.list.scroll.max
  expect(done.filter(request => request.startsWith('2029'))).toEqual(['2029 3 2'])
  // Now 10 + 3 = 13 rows are fewer than 20, which marks the end of the board.
  expect(page(2, 3)).toEqual([])
  forget()
  panel.list.scroll.value = panel.list.scroll.max
  expect(done.filter(request => request.startsWith('2029'))).toEqual([])
  expect(panel.list.array).toHaveLength(13)
})

it('a player who is not known yet gets name and head later', () => {
  const panel = open()
  page(1, 2)
  const row = panel.list.cellAt<ItemListRank>(0)
  expect([row?.txt_place.text, row?.txt_name.text]).toEqual(['1', ''])
  const player = { nickName: '<b>甲</b>', headUrl: 'https://elsewhere/a.png', sex: 0, value: 1, publicDeck: 0 }
  // Id 100 is the first row; its name must appear as sent, markup included.
  receive(2028, { code: 1, kind: 3, uid: 100, ...player })
  expect(row?.txt_name.text).toBe('<b>甲</b>')
})

// Only a negative place means not listed; 0 is shown like any other place.
it.each([
  [-1, '未上榜', '#525559'],
  [0, '0', '#ff8076'],
  [128, '128', '#ff8076'],
])('place %i of the player reads %s', (place, text, color) => {
  const { txt_place } = open()
  page(1, 1, place)
  expect(txt_place).toMatchObject({ text, color })
})

it('a daily reward is shown and credited part by part', () => {
  // Set to 1 so that the fall to 0 proves the claim was noted.
  Data.user.star_rank_everyday = 1
  expect(receive(2031, { code: 1, kind: 1, rewards: '1|100_2|5' })).toEqual([
    'showGetProp  1 100',
    'showGetProp  2 5',
    '2348',
  ])
  expect([Data.user.gold, Data.user.dust, Data.user.star_rank_everyday]).toEqual([100, 5, 0])
  expect(receive(2031, { code: -3 })).toEqual(['sTips 名次不满足'])
})
