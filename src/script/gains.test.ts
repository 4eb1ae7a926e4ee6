/*
 * Checks that what the player gains is credited once and that counters and lists show it at the
 * right moment. A test feeds in events, `Data.delayUtils` calls or lists for `Control`, moves time
 * on with `hand.run`, and then compares the texts on screen with `Data` and with the message ids
 * in `sent`. `Data` is shared by all tests, so the amounts and the scene are set again before each
 * one, after `openScreens` has emptied `sent`.
 */
import { beforeEach, describe, expect, it } from 'vitest'
import { Control } from '../control/Control'
import { Data } from '../data/Data'
import type { DisplayNode, Label, Panel } from '../engine'
import type { Hand } from '../engine/headless'
import { EventName } from '../framework/EventName'
import { eventUtils } from '../framework/events'
import { sceneLayer } from '../framework/sceneLayer'
import { FaceDragon } from './FaceFactory'
import { openScreens, sent } from './fixture'
import type { ItemGetProp, Obtained } from './ItemGetProp'
import { type Currency, counterOf } from './ResAnimation'
import { ResIcon } from './ResIcon'

let hand: Hand
beforeEach(() => {
  hand = openScreens()
  Object.assign(Data.user, { gold: 100, dust: 20, medal: 3 })
  Data.temporary.scene = 'main'
})

/**
 * A point of the stage near its corner, beside the things shown; a tap there closes the list or
 * the single view.
 */
const BESIDE = [20, 20] as const

/**
 * Gives the formatted text, not the amount, and needs `ResIcon` to be in its layer.
 */
const shown = (currency: Currency) => counterOf(sceneLayer.get(ResIcon) as DisplayNode, currency).label.text
const raise = (event: string, ...args: unknown[]) => eventUtils.event(event, args)

describe('the counters', () => {
  beforeEach(() => {
    sceneLayer.add(ResIcon)
  })

  // -1, null and a missing argument leave a counter as it is, while 0 is a real amount. From 50001
  // on display only the full ten thousands remain: 5万.
  it.each([
    [
      [1500, -1, -1],
      ['1,500', '20', '3'],
    ],
    [[1500], ['1,500', '20', '3']],
    [
      [null, 0, undefined],
      ['100', '0', '3'],
    ],
    [
      [50001, 7, 8],
      ['5万', '7', '8'],
    ],
  ])('take the changes %j as %j', (amounts, texts) => {
    raise(EventName.UPDATE_RES, ...amounts)
    expect((['gold', 'dust', 'medal'] as const).map(shown)).toEqual(texts)
  })

  // The changes come 50 ms apart, so each arrives before the request for the previous one has gone
  // out. After the sync, neither -1 nor a medal change from 3 to 3 may cause another request.
  it('ask the server once after a burst of changes, and not after its answer', () => {
    for (const gold of [200, 300, 400]) {
      raise(EventName.UPDATE_RES, gold)
      hand.run(50)
    }
    hand.run(1000)
    expect(sent).toEqual([10001])
    Data.user.gold = 999
    raise(EventName.SYNC_RES)
    raise(EventName.UPDATE_RES, -1, -1, -1)
    raise(EventName.UPDATE_MEDAL_RES, 3, 3)
    hand.run(2000)
    expect([shown('gold'), sent]).toEqual(['999', [10001]])
  })

  // An icon needs 500 + 200 + 200 = 900 ms to land, so at 300 ms all are still in the air. The
  // gold must be 150 all the same, and nothing may be sent later.
  it('leave the player with what was flying in when the scene is left', () => {
    raise(EventName.UPDATE_GOLD_RES, 100, 150)
    hand.run(300)
    sceneLayer.remove(ResIcon)
    hand.run(3000)
    expect([Data.user.gold, sent]).toEqual([150, []])
  })
})

// During the fight neither the amounts nor `sent` may change. Afterwards the gold grows by 30 + 20
// to 150 and the dust by 5 to 25.
it('what is gained in a fight runs up in the lobby, each amount once and in order', () => {
  const { delayUtils, temporary, user } = Data
  temporary.scene = 'fight'
  delayUtils.inEvent('GOLD', 30)
  delayUtils.inEvent('DUST', 5)
  delayUtils.inEvent('GOLD', 20)
  hand.run(3000)
  expect([user.gold, user.dust, sent]).toEqual([100, 20, []])

  temporary.scene = 'main'
  sceneLayer.add(ResIcon)
  delayUtils.pick()
  const seen: Record<string, number[]> = { gold: [], dust: [] }
  for (let time = 0; time < 3000; time += 10) {
    hand.run(10)
    for (const currency of ['gold', 'dust'] as const) {
      // Works only while amounts stay below 1,000: a text with a comma would become NaN.
      const amount = Number(shown(currency))
      if (amount !== seen[currency].at(-1)) seen[currency].push(amount)
    }
  }
  // Only changes were recorded, so a counter that fell back, say 130, 100, 130, would differ from
  // its sorted set.
  for (const amounts of Object.values(seen)) expect(amounts).toEqual([...new Set(amounts)].sort((a, b) => a - b))
  expect([seen.gold[0], seen.gold.at(-1), seen.dust[0], seen.dust.at(-1)]).toEqual([100, 150, 20, 25])
  expect([user.gold, user.dust, sent]).toEqual([150, 25, [10001, 10001]])

  // The first call has used up the stored gains, so a second one must add nothing.
  delayUtils.pick()
  hand.run(3000)
  expect([shown('gold'), user.gold]).toEqual(['150', 150])
})

describe('the grid of things obtained', () => {
  type Grid = { panel: Panel } & DisplayNode
  const grid = () => sceneLayer.get('GetPropList') as unknown as Grid
  const gold = (number: number): Obtained => ({ id: 1, number })
  const cells = () => grid().panel.children as ItemGetProp[]

  // At 150 ms the list is open and nothing is credited yet; the tap brings 100 gold, 5 dust and 2
  // items. Clearing the layers afterwards must not credit them again.
  it('credits everything once, when it goes', () => {
    sceneLayer.add(ResIcon)
    Control.showGetPropList([gold(100), { id: 100301, number: 2 }, { id: 2, number: 5 }])
    hand.run(150)
    expect([Data.user.gold, Data.bag[100301]]).toEqual([100, undefined])
    hand.tap(...BESIDE)
    hand.run(1000)
    expect([grid().onDisplay, Data.user.gold, Data.user.dust, Data.bag[100301]?.num]).toEqual([false, 200, 25, 2])
    expect([shown('gold'), shown('dust')]).toEqual(['200', '25'])
    sceneLayer.removeAll(true)
    expect(Data.user.gold).toBe(200)
  })

  // Replacing the list credits its 1 gold at once, giving 101; closing the second adds 10 + 20,
  // giving 131.
  it('credits the first list when a second one takes its place', () => {
    Control.showGetPropList([gold(1)])
    hand.run(500)
    Control.showGetPropList([gold(10), gold(20)])
    expect([Data.user.gold, cells().length]).toEqual([101, 2])
    hand.run(500)
    hand.tap(...BESIDE)
    expect(Data.user.gold).toBe(131)
  })

  it('has up to four in a row, slides them in one by one and follows them', () => {
    Control.showGetPropList(Array.from({ length: 9 }, () => gold(1)))
    const { panel } = grid()
    // Distance between the tops of two rows: a cell and the gap of 50.
    const pitch = cells()[0].height + 50
    expect(cells().map(({ y }) => y / pitch)).toEqual([0, 0, 0, 0, 1, 1, 1, 1, 2])
    // Before they slide in, all cells wait just beyond the right edge.
    expect(cells().every(({ x }) => x === panel.width)).toBe(true)
    hand.run(9 * 320)
    const [first, , , last, fifth] = cells()
    // The left margin equals the right one, so the row of four is centred, and the fifth cell
    // starts a row in the first column.
    expect([first.x + last.x + last.width, fifth.x]).toEqual([panel.width, first.x])
    // The third row ends at the lower edge of the panel.
    expect(panel.scroll.value).toBe(2 * pitch + first.height - panel.height)
  })
})

describe('a single thing obtained', () => {
  it('shows at once what it was converted into, and lets the tutorial go on when it is closed', () => {
    let steps = 0
    eventUtils.on(EventName.DO_GUIDE, null, () => steps++)
    // A number of 0 leaves the label's own text empty; what the item became is drawn by children
    // of the label.
    Control.showGetProp('', 100301, 0, { id: 2, number: 40 })
    const { ui } = sceneLayer.get('GetProp') as unknown as { ui: ItemGetProp }
    // Skips children without a text, such as pictures.
    const texts = () => (ui.txt_num as Label).children.flatMap(child => ('text' in child ? [child.text] : []))
    expect([ui.txt_num.text, texts()]).toEqual(['', ['已拥有转为', '×40']])
    hand.run(500)
    hand.tap(...BESIDE)
    expect([steps, texts()]).toEqual([1, []])
  })
})

it('an emote obtained moves, and makes room for what comes next', () => {
  sceneLayer.add('GetProp', ['', 200001, 1])
  const { ui } = sceneLayer.get('GetProp') as unknown as { ui: ItemGetProp }
  const emotes = () => ui.children.filter(child => child instanceof FaceDragon).length
  expect(emotes()).toBe(1)
  // The same row now shows a currency, so the emote has to leave it.
  ui.dataSource = { id: 1, number: 5 }
  expect(emotes()).toBe(0)
})
