/*
 * Runs a rank badge and a single star on a headless stage and checks what a player would see:
 * texts, the clipped width of the bar and visible nodes. Before each test the stage, store, tiers
 * and layouts are set up again, and the tests then advance time by hand, since bursts and counting
 * finish only after further frames.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import layout from '../../../ui/prefab/RankLevel.json'
import star from '../../../ui/script/ItemStar.json'
import { createStore } from '../../boot/store'
import { Data } from '../../data/Data'
import { LanguageUtils } from '../../data/LanguageUtils'
import { type DisplayNode, type Label, type LayoutMap, setLayouts, stage, View } from '../../engine'
import { type Hand, startHeadless } from '../../engine/headless'
import { ItemStar$1 } from './ItemStar'
import { getRankStar, setRankLevel } from './rankBadge'
import '..'

/** Frames until a burst has shown its eleven pictures. */
const BURST = 55

let hand: Hand
let badge: View

beforeEach(() => {
  // the missing pictures of the tests raise warnings
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  hand = startHeadless({ files: () => undefined })
  createStore()
  LanguageUtils.language = 'zh-CN'
  // Tier sizes add up, so 2500 stars leave 2500 - 5 - 2115 = 380 in the last tier, whose 0 selects
  // the plain number instead of the bar.
  Data.rankStar.star = [5, 2115, 0].map((nextNeedStar, i) => ({
    id: i,
    rankName: `L${i}`,
    nextNeedStar,
    url: `img${i}_1`,
  }))
  setLayouts({
    'prefab/RankLevel': layout,
    'script/ItemStar': star,
  } as unknown as LayoutMap)
  badge = stage.add(new View('prefab/RankLevel'))
})

const area = () => badge.child('c_star') as DisplayNode
const text = (way: string, name: string) => area().child(way)?.child<Label>(name)?.text
const shown = () => (area().child('c_low')?.visible ? text('c_low', 'txt_pro') : text('c_high', 'txt_star'))
const fill = () => area().child('c_low')?.child('bar')?.clip?.width
const frames = (count: number) => {
  for (let i = 0; i < count; i++) hand.step()
}

it('shows the progress to the next tier, and in the top tier the number of stars', () => {
  setRankLevel(badge, 3)
  expect([shown(), fill()]).toEqual(['3/5', (178 * 3) / 5])
  expect(getRankStar(badge)?.parent?.name).toBe('c_low')
  setRankLevel(badge, 2500)
  const high = area().child('c_high') as DisplayNode
  expect(shown()).toBe('×380')
  expect(high.x).toBe(Math.floor((312 - high.width) / 2))
  expect(getRankStar(badge)?.parent).toBe(high)
})

it('fills the old tier and bursts before it shows the new one', () => {
  setRankLevel(badge, 4)
  setRankLevel(badge, 6, true, true)
  frames(BURST - 1)
  // One frame before the end the badge still shows the old tier's maximum of 5, although 6 stars
  // already belong to the next.
  expect([shown(), fill(), badge.child('uplv')?.visible]).toEqual(['5/5', 178, true])
  // another mode is chosen meanwhile
  setRankLevel(badge, 7)
  // The last frame draws the rank stored most recently, 7 - 5 = 2, not the 1 with which the burst
  // began.
  frames(1)
  expect([shown(), badge.child('uplv')?.visible]).toEqual(['2/2115', false])
})

it('counts up in the top tier, from the number that it showed last', () => {
  setRankLevel(badge, 2119)
  setRankLevel(badge, 2130, true, true)
  frames(BURST)
  // No number was shown in the top tier before, so counting starts at 0 and ends at 2130 - 2120 =
  // 10.
  expect(shown()).toBe('×0')
  hand.run(200)
  expect(shown()).toBe('×10')
  setRankLevel(badge, 2140, true)
  expect(shown()).toBe('×10')
  hand.run(200)
  expect(shown()).toBe('×20')
})

it('has a star that breaks, or only seems to', () => {
  const star = stage.add(new ItemStar$1())
  star.dataSource = { s: 1 }
  const done = vi.fn()
  star.fakeLost(done)
  hand.run(1000)
  expect([done.mock.calls.length, star.icon.visible]).toEqual([1, true])
  star.lost()
  hand.run(1000)
  // `lost` puts its own callback in place of `done`, which therefore stays at one call.
  expect([done.mock.calls.length, star.icon.visible]).toEqual([1, false])
  star.play()
  hand.run(1000)
  expect([star.icon.visible, star.light.visible]).toEqual([true, false])
})
