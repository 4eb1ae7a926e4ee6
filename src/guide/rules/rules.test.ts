/*
 * Checks the books of the rules and the shelf that opens them, in a headless lobby opened anew
 * before each test. The tests let simulated time run, tap nodes, and compare either the state of
 * the panel or the calls recorded in `done`.
 */
import { beforeEach, expect, it } from 'vitest'
import rules from '../../../assets/texts/guide.json'
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import type { Hand } from '../../engine/headless'
import { config, ReleasePlatform } from '../../framework/config'
import { done, forget, openLobby, show } from '../../lobby/fixture'
import '../../fight'
import '..'
import type { GameGuideClassify } from './GameGuideClassify'
import type { GameGuidePanel } from './GameGuidePanel'

let hand: Hand

const blessings = () => [Data.adventureUtils.excal_bless, Data.adventureUtils.excal_demon]

beforeEach(() => {
  hand = openLobby()
})

function open(title: string) {
  const panel = show<GameGuidePanel>('GameGuidePanel', title)
  // Works after `show` because the pages are read from `json` only at the end of the frame, which
  // comes with the run below.
  Object.assign(panel.json, rules)
  hand.run(500)
  return panel
}

// The fixed numbers count the entries of each page in guide.json and change with it; those of the
// blessings follow the game's tables.
it.each<[title: string, pages: () => number[]]>([
  ['玩法规则', () => [9, 9, 9]],
  ['名词解释', () => [21]],
  ['装备图鉴', () => [14, 56, 24, 2]],
  ['祝福图鉴', () => blessings().map(table => Object.keys(table).length)],
])('the book "%s" shows every page from its top, and nothing of the page before', (title, pages) => {
  const panel = open(title)
  const shown = pages().map((_, page) => {
    panel.btn_label.selectedIndex = page
    const { panel: texts, list_view, itemArr } = panel
    expect([texts.scroll.value, list_view.scroll.value]).toEqual([0, 0])
    // Leaves both containers scrolled, so that the next page has to bring them back to the top.
    texts.scroll.value = list_view.scroll.value = 50
    // A page fills just one of the two, so a row left over from the page before would raise the
    // sum.
    return itemArr.length + list_view.array.length
  })
  expect(shown).toEqual(pages())
  // A book of one page has no bookmarks; one of four pages has four.
  expect(panel.btn_label.children).toHaveLength(pages().length > 1 ? pages().length : 0)
})

it('every item of equipment in the book exists in the game, and a tap describes it', () => {
  const panel = open('装备图鉴')
  const ids = panel.list.flatMap(page => page as (string | number)[])
  // Comparing the unknown ids with an empty list makes a failure name them.
  expect(ids.filter(id => !Data.excal_equip[id])).toEqual([])
  Object.assign(Control, { etd: undefined })
  forget()
  hand.tap(panel.list_view.cellAt(0) ?? panel)
  expect(done.some(call => call.startsWith('showEquipTips'))).toBe(true)
})

// Without the link the height is the lower edge of the last book plus the margin: 966 + 100 =
// 1066.
it.each([
  [ReleasePlatform.APP, true, 1270],
  [ReleasePlatform.WX, false, 1066],
])('only the domestic app links to strategies: %s', (platform, hasLink, height) => {
  const before = config.platform
  Object.assign(config, { platform })
  const shelf = show<GameGuideClassify>('GameGuideClassify')
  hand.run(500)
  expect([shelf.btn_gl.onDisplay, shelf.height]).toEqual([hasLink, height])
  forget()
  hand.tap(shelf.btn_equip)
  expect(done).toEqual(['showGameGuidePanel 装备图鉴'])
  Object.assign(config, { platform: before })
})
