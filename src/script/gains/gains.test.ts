/*
 * Plays the screens that hand out currencies and things without a browser, and checks that the
 * player is credited once and sees the right numbers. `hand` stands in for the player and the
 * clock: nothing flies, counts up or closes until a test calls `run`, `step` or `tap`. A test
 * usually starts a gain through an event, `Control` or `gainCurrency`, lets time pass, and then
 * compares three things that must agree: the counter's text, the amounts in `Data`, and the
 * requests collected in `sent`. `Data` is shared by the tests and the screens, so the starting
 * amounts are set again before every test.
 */
import { beforeEach, describe, expect, it } from 'vitest'
import { SOUNDS } from '../../../tools/sounds'
import { loudness, RATE } from '../../../tools/sounds/synth'
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { gainCurrency } from '../../data/gains'
import { calcuCurrency } from '../../data/proxy/currency'
import type { Told } from '../../data/records/MainDelayUtils'
import type { DisplayNode, Label, Panel } from '../../engine'
import type { Hand } from '../../engine/headless'
import { OWN, openMatch } from '../../fight/equipment/fixture'
import type { FightRankResult } from '../../fight/results/FightRankResult'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { sceneLayer } from '../../framework/sceneLayer'
import { ResIcon } from '../bars/ResIcon'
import { FaceDragon } from '../FaceFactory'
import { openScreens, sent } from '../fixture'
import type { ItemGetProp, Obtained } from './ItemGetProp'
import { type Currency, counterOf } from './ResAnimation'

let hand: Hand
// The expected numbers below build on these amounts: a gain of 100 gold, for example, has to end
// at 200.
beforeEach(() => {
  hand = openScreens()
  Object.assign(Data.user, { gold: 100, dust: 20, medal: 3 })
  Data.temporary.scene = 'main'
})

/**
 * A point near the corner of the stage, outside what the popups show; a tap on it closes them.
 */
const BESIDE = [20, 20] as const

/**
 * Reads the counter's text, not its amount, so the format is tested too. The bar must be on
 * display, which the cast doesn't check.
 */
const shown = (currency: Currency) => counterOf(sceneLayer.get(ResIcon) as DisplayNode, currency).label.text
const raise = (event: string, ...args: unknown[]) => eventUtils.event(event, args)

describe('the counters', () => {
  // Runs after the outer `beforeEach`, so the bar opens with 100, 20 and 3 already in place.
  beforeEach(() => {
    sceneLayer.add(ResIcon)
  })

  // Amounts go in the order gold, dust, medal. -1, null, undefined and a left out amount keep what
  // is shown, while 0 is a real amount and is shown as '0'.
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

  it.each([EventName.SYNC_RES, EventName.UPDATE_PLAYER_INFO])('show what the server tells: %s', event => {
    Data.user.dust = 77
    raise(event)
    expect(shown('dust')).toBe('77')
  })

  // The three changes come 50 apart, closer together than the wait before the request, so one
  // 10001 serves them all. After the answer, changes that alter nothing must not start another.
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

  // 100 + 50 + 200 - 300 leaves 50. The counter has to show that at once, and the flights that
  // land later must not add their gains a second time.
  it('stay right when a second gain comes and something is bought while the first one flies in', () => {
    gainCurrency(1, 50)
    hand.run(100)
    gainCurrency(1, 200)
    hand.run(700)
    calcuCurrency(1, -300, true)
    const held = [shown('gold'), Data.user.gold]
    hand.run(3000)
    expect([...held, shown('gold'), Data.user.gold]).toEqual(['50', 50, '50', 50])
  })

  it('run up more softly than a victory sounds', () => {
    gainCurrency(1, 50)
    // Holds four seconds, though only 180 frames, or three seconds, are played: the last sounds
    // need room to fade out.
    const heard = new Float32Array(4 * RATE)
    for (let frame = 0; frame < 180; frame++) {
      hand.step()
      // `splice(0)` empties the list, so a sound is mixed in only at the frame in which it began.
      // Frame 60, for example, starts at sample `RATE`.
      for (const _ of hand.sounds.splice(0))
        for (const [i, value] of SOUNDS.collect().entries()) heard[(frame * RATE) / 60 + i] += value
    }
    // Without this lower bound, silence would pass the comparison with the victory sound.
    expect(loudness(heard)).toBeGreaterThan(-30)
    expect(loudness(heard)).toBeLessThan(loudness(SOUNDS.win()))
  })

  // Gold is on its way from 100 to 150 when its bar goes. The remainder is credited nonetheless,
  // and no request is sent.
  it('credit what is still flying in when the scene is left', () => {
    raise(EventName.UPDATE_GOLD_RES, 100, 150)
    hand.run(300)
    sceneLayer.remove(ResIcon)
    hand.run(3000)
    expect([Data.user.gold, sent]).toEqual([150, []])
  })
})

// The result holds amounts as strings too, so '50' must be added to 100 as a number and not joined
// to it.
it('what is won in a fight waits for the lobby and runs up there, each amount once and in order', () => {
  const match = openMatch()
  const { room, user } = Data
  Object.assign(user, { gold: 100, star_number: 60 })
  room.fightResultData = { winner: OWN, win_star: 3, gold: '50', cup: '30' }
  Control.showFightResult()
  match.hand.run(3000)
  // The result screen has been open for a while, yet nothing may be credited before the player
  // goes back.
  expect([user.gold, user.star_number, user.cup]).toEqual([100, 60, 0])

  match.hand.tap(match.view<FightRankResult>('FightRankResult').btn_back)
  const seen: number[] = []
  for (let time = 0; time < 4000; time += 10) {
    match.hand.run(10)
    // Until the lobby's bar exists, the old amount of 100 stands in for its text.
    const bar = sceneLayer.get('HeadIcon')
    const amount = bar ? Number(counterOf(bar, 'gold').label.text) : 100
    if (amount !== seen.at(-1)) seen.push(amount)
  }
  // Only changes were noted, so an amount that came twice, or a step back, would make the list
  // differ from its sorted set.
  expect(seen).toEqual([...new Set(seen)].sort((a, b) => a - b))
  expect([seen[0], seen.at(-1)]).toEqual([100, 150])
  expect([user.gold, user.star_number, user.cup]).toEqual([150, 63, 30])
  // The match sends requests of its own, hence the filter.
  expect(match.sent.filter(([id]) => id === 10001)).toHaveLength(1)

  // nothing is left for the next arrival
  Control.showMain()
  match.hand.run(3000)
  expect([user.gold, user.star_number, user.cup]).toEqual([150, 63, 30])
})

describe('the grid of things obtained', () => {
  type Grid = { panel: Panel } & DisplayNode
  const grid = () => sceneLayer.get('GetPropList') as unknown as Grid
  const gold = (number: number): Obtained => ({ id: 1, number })
  const cells = () => grid().panel.children as ItemGetProp[]

  // Opening the list credits nothing. Closing it adds 100 gold and 5 dust to the 100 and 20, and
  // clearing all layers afterwards must not credit the list again.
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

  // The first list's 1 gold is credited the moment it is replaced, giving 101; closing the second
  // adds 10 + 20.
  it('credits the first list when a second one takes its place', () => {
    Control.showGetPropList([gold(1)])
    hand.run(500)
    Control.showGetPropList([gold(10), gold(20)])
    expect([Data.user.gold, cells().length]).toEqual([101, 2])
    hand.run(500)
    hand.tap(...BESIDE)
    expect(Data.user.gold).toBe(131)
  })

  // After a login neither gold nor packs are added. News of the currencies holds back only the
  // gold, and news of the bag only the packs, so the other gain still counts.
  it.each<[told: Told | undefined, gold: number, packs?: number]>([
    [undefined, 100],
    ['CURRENCIES', 100, 2],
    ['BAG', 110],
  ])('leaves what the server has told meanwhile as it is: %s', (told, left, packs) => {
    const { bag, delayUtils, user } = Data
    const [pack, frame] = [100301, 107001]
    Control.showGetPropList([gold(10), { id: pack, number: 2 }, { id: frame, number: 1 }])
    hand.run(500)
    if (told) delayUtils.told(told)
    else delayUtils.clearEvent() // a new login
    hand.tap(...BESIDE)
    // head frames are not part of the bag that the server tells
    expect([user.gold, bag[pack]?.num, user.headObject]).toEqual([left, packs, [frame]])
  })

  it('has up to four things in a row, slides them in one by one and scrolls to them', () => {
    Control.showGetPropList(Array.from({ length: 9 }, () => gold(1)))
    const { panel } = grid()
    const pitch = 210
    expect(cells().map(({ y }) => y / pitch)).toEqual([0, 0, 0, 0, 1, 1, 1, 1, 2])
    // Before any time has passed, all cells wait just beyond the right edge.
    expect(cells().every(({ x }) => x === panel.width)).toBe(true)
    hand.run(9 * 320)
    const [first, , , last, fifth] = cells()
    // The first sum holds only if the margins left and right of a full row are equal. The fifth
    // cell starts the second row below the first one.
    expect([first.x + last.x + last.width, fifth.x]).toEqual([panel.width, first.x])
    // The lower edge of the third row ends up at the lower edge of the panel.
    expect(panel.scroll.value).toBe(2 * pitch + first.height - panel.height)
  })

  it('shows below the rows what things were converted into', () => {
    const skin: Obtained = { id: 105104, number: 1, toId: 2, toNumber: 1000 }
    Control.showGetPropList([skin, gold(1), gold(1), gold(1), skin])
    hand.run(500)
    const [converted, , , , below] = cells()
    const { txt_num } = converted
    // The label's children may reach further down than the label itself, so the lowest edge is
    // taken from them.
    const lowest = txt_num.y + Math.max(...txt_num.children.map(({ y, height }) => y + height))
    expect(lowest).toBeGreaterThan(converted.height)
    expect(lowest).toBeLessThan(below.y)
    // The last thing is the same skin, so the depth measured on the first one holds for it as
    // well.
    expect(below.y + lowest).toBeLessThanOrEqual(grid().panel.height)
  })
})

describe('a single thing obtained', () => {
  // The texts are read before any time has passed, which is what "at once" means here. Closing
  // must raise `DO_GUIDE` exactly once and clear the texts.
  it('shows at once what it was converted into, and lets the tutorial go on when it is closed', () => {
    let steps = 0
    eventUtils.on(EventName.DO_GUIDE, null, () => steps++)
    Control.showGetProp('', 100301, 0, { id: 2, number: 40 })
    const { ui } = sceneLayer.get('GetProp') as unknown as { ui: ItemGetProp }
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
  const emotes = () => ui.p.children.filter(child => child instanceof FaceDragon).length
  expect(emotes()).toBe(1)
  // The same view is used again for another thing, so the old emote has to be taken out by the
  // setter itself.
  ui.dataSource = { id: 1, number: 5 }
  expect(emotes()).toBe(0)
})
