/*
 * Shows the panel that ends a run and the one that offers a revival in a headless lobby, then
 * checks their texts and the calls they make. The `hand` from the fresh lobby taps and lets time
 * pass, and `done` collects calls. Opening a panel makes calls too, so `forget` empties `done`
 * before the step under test.
 */
import { beforeEach, expect, it } from 'vitest'
import { Data } from '../../../data/Data'
import type { Hand } from '../../../engine/headless'
import { sceneLayer } from '../../../framework/sceneLayer'
import { done, forget, openLobby, show } from '../../../lobby/fixture'
import '../..'
import type { RewardRow } from '../clearRewards'
import type { AdventureResult } from './AdventureResult'
import type { AdventureRevive } from './AdventureRevive'
import type { ItemAdventureResult } from './ItemAdventureResult'

let hand: Hand

beforeEach(() => {
  hand = openLobby()
})

const open = (reward: RewardRow[], success = true) => {
  const panel = show<AdventureResult>('AdventureResult', { success, reward })
  hand.run(500)
  forget()
  return panel
}

// A won box counts number times boxRate, so 1 × 3 gives ×3. Cups stay ×60 in spite of multiple 2,
// because the settlement reader has multiplied them already. When both marks apply, worldCross
// wins over multiple.
it.each<[RewardRow, string, string]>([
  [{ id: 1, number: 0, boxRate: 2 }, '×0', ''],
  [{ winBox: 1, number: 1, boxRate: 3, tn: 1 }, '×3', '随机阵容'],
  [{ failBox: true, number: 0, tn: 0 }, '×0', ''],
  [{ failBox: true, number: 1, tn: 0 }, '×1', '已满'],
  [{ id: 5, number: -3 }, '-3', ''],
  [{ id: 4, number: 60, multiple: 2 }, '×60', '奖杯时刻'],
  [{ id: 4, number: 60, multiple: 2, worldCross: 1 }, '×60', '世界首通'],
])('the reward %j is shown as "%s", marked "%s"', (reward, count, label) => {
  const [cell] = open([reward]).list.cells as ItemAdventureResult[]
  expect([cell.txt_num.text, cell.txt_label.text, cell.mark.visible]).toEqual([count, label, !!label])
})

it('the lobby follows when the player closes the panel, but not when it gives way to another scene', () => {
  // Starts away from 1, so that the return to chapter 1 on closing can be seen.
  Data.adventureUtils.chapterIndex = 3
  open([{ id: 1, number: 40 }])
  hand.tap(20, 1900)
  hand.run(500)
  expect([done, Data.adventureUtils.chapterIndex]).toEqual([['showMain', '6301'], 1])
  open([{ id: 1, number: 40 }])
  // The panel goes without a tap of the player, so neither the main scene nor request 6301 may
  // follow.
  sceneLayer.removeAll()
  hand.run(500)
  expect(done).toEqual([])
})

it('the lineup is revived after a video, and closing the panel gives the run up', () => {
  Data.user.videoVip = 1
  const panel = show<AdventureRevive>('AdventureRevive')
  hand.run(500)
  forget()
  hand.tap(panel.btn_u_video)
  expect(done.slice(-2)).toEqual(['wait', '20020 1'])
  show('AdventureRevive')
  hand.run(500)
  forget()
  hand.tap(panel.btn_close)
  expect(done).toEqual(['wait', '20017'])
})
