/*
 * Checks the picks on their own, and the panels by playing them with a simulated hand. The tests
 * of the picks set `Data.adventureUtils` directly and read the result through `currentPicks`,
 * which also writes to storage. The test of following a strategy goes the whole way from the tap
 * through the messages to the marks in the list.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { Data } from '../../data/Data'
import { storage } from '../../engine'
import { sceneLayer } from '../../framework/sceneLayer'
import { openAdventure, type Play } from '../fixture'
import type { ClearRecord } from '../run/ClearRecord'
import type { AdventureCrossRecordInfoPanel } from './AdventureCrossRecordInfoPanel'
import type { AdventureRookiePanel } from './AdventureRookiePanel'
import type { ItemAdventureRookie } from './ItemAdventureRookie'
import { currentPicks, forgetPicks } from './picks'

let play: Play

beforeEach(async () => {
  // pictures are missing here, which is reported as a warning
  vi.spyOn(console, 'warn').mockReturnValue()
  play = await openAdventure()
})

describe('what the followed strategy recommends', () => {
  const [CARD, OTHER, SWORD, BLESSING] = [20701, 20702, 90001, 71001]
  // Puts a strategy with one hero in place without the server. `items` is spread last and so
  // replaces the defaults.
  const strategy = (items: Partial<ClearRecord>, talentArr: number[] = [], equipArr: number[] = []) => {
    const list = [{ id: 120701, position: 1, talentArr, equipArr }]
    Data.adventureUtils.suggestData = { rid: 'a', list, blessArr: [], demonArr: [], time: 0, difficulty: 1, ...items }
  }
  const picks = () => currentPicks().map(({ id, status }) => [id, status])

  beforeEach(() => {
    // Picks outlast a call in storage, so those of an earlier test would be returned again.
    forgetPicks()
    Data.adventureUtils.adventureFightHero = [{ id: 120701, position: 1, talentArr: [CARD] }]
  })

  it('is first what the player lacks', () => {
    strategy({ blessArr: [BLESSING] }, [CARD, OTHER])
    // Sorting makes the random order of the two missing things irrelevant.
    expect(picks().sort()).toEqual([
      [CARD, 1],
      [OTHER, 0],
      [BLESSING, 0],
    ])
    // The second call reads the stored picks in the order in which they were drawn; the sorting
    // above worked on a copy. The card that the player has must be last.
    expect(picks().at(-1)).toEqual([CARD, 1])
  })

  it('stays until it is forgotten, and is marked once the player has it', () => {
    strategy({}, [OTHER], [SWORD])
    const before = picks()
    // The new strategy recommends neither of the stored picks, yet both must stay. `OTHER` gets
    // status 1 because the player now has it, and `SWORD` keeps 0.
    strategy({}, [CARD])
    Data.adventureUtils.adventureFightHero[0].talentArr?.push(OTHER)
    expect(picks()).toEqual(before.map(([id]) => [id, id === OTHER ? 1 : 0]))
    forgetPicks()
    // Only now is the second strategy drawn from. Its one card is already owned, hence status 1.
    expect(picks()).toEqual([[CARD, 1]])
  })

  // Covers a string instead of a list, an empty list, text that can't be parsed, and a list whose
  // entries have no usable id. None of them yields a pick, so new ones are drawn.
  it.each(['""', '[]', 'broken', '[null, {"status":1}]'])('is drawn anew when the device holds %s', text => {
    // Text that can't be parsed is reported as an error, which is expected here.
    vi.spyOn(console, 'error').mockReturnValue()
    storage.set('ROOKIE_COMPONENT_CACHE', text)
    strategy({}, [OTHER])
    expect(picks()).toEqual([[OTHER, 0]])
  })
})

it('the details of a cleared run are scrolled by its cards, too', () => {
  // Thirty cards for each hero make the content long enough to scroll.
  const list = [1, 2, 3].map(position => ({ id: 120701, position, talentArr: Array(30).fill(20701) }))
  const record = { list, blessArr: [], demonArr: [] }
  const { hero1, panel } = sceneLayer.add<AdventureCrossRecordInfoPanel>('AdventureCrossRecordInfoPanel', [record])
  play.hand.run(500)
  const { x, y } = hero1.cardList.cells[0].toStage({ x: 10, y: 10 })
  // The press starts on a card, which must not keep the drag from the panel.
  play.hand.press(x, y)
  play.hand.move(x, y - 60)
  expect(panel.scroll.value).toBeGreaterThan(0)
})

it('a strategy is followed, stands above the others, and is left', () => {
  const list = () => (sceneLayer.get('AdventureRookiePanel') as AdventureRookiePanel).list
  const rows = () => list().cells as ItemAdventureRookie[]
  const used = () => rows().map(row => row.used.visible)
  const tap = (name: 'btn_use' | 'btn_cancel', place: number) => {
    play.hand.tap(rows()[place][name])
    play.settle()
  }
  // Adds the panel afresh, so that the order of its list is built again.
  const open = () => {
    sceneLayer.remove('AdventureRookiePanel')
    sceneLayer.add('AdventureRookiePanel')
    play.settle()
    play.hand.run(100)
  }
  // others have shared several strategies for these heroes
  play.adventure.start().lineup = [120201, 120301, 120701, 120801, 140301]
  Data.adventureUtils.queryRoom()
  play.settle()
  // the player owns all cards and runes, as a strategy requires
  Data.illUsedArr = Object.keys(Data.cardDataArr).map(Number)
  Data.runeData.have_list = Object.keys(Data.runeData.excal_data)
  open()
  // the id, by which authors are searched, is seen behind the longest name
  const [row] = rows()
  // Only this row gets the long name; the array of the list keeps its record.
  row.dataSource = { ...list().array[0], author: '守灯人'.repeat(4) }
  expect(row.txt_author.textWidth).toBeLessThanOrEqual(row.txt_author.width)
  // The second strategy is chosen, so that finding it in first place later proves that it was
  // moved.
  const { rid } = list().array[1]
  tap('btn_use', 1)
  expect([Data.adventureUtils.rookieId, used().filter(Boolean)]).toEqual([rid, [true]])
  open()
  // The followed strategy is first and occurs exactly once, although the page contains it, too.
  expect([list().array[0].rid, list().array.filter(record => record.rid === rid)]).toEqual([rid, [expect.anything()]])
  // The strategy to leave now stands at place 0.
  tap('btn_cancel', 0)
  expect([Data.adventureUtils.rookieId, used().filter(Boolean)]).toEqual(['', []])
})
