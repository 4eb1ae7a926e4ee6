/*
 * Tests making and breaking down cards, blessings and pacts, from the question panel to the
 * server's answer. Every test starts from a fresh lobby with 500 dust and 1200 gold. `show` opens
 * a view by name, `hand` taps and lets time pass, and `answer` feeds a server message to the
 * readers and returns what they did in response.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { CurrencyTypes } from '../../data/CurrencyTypes'
import { Data } from '../../data/Data'
import type { Hand } from '../../engine/headless'
import type { LookTalentCardPanel } from '../../fight/hand/LookTalentCardPanel'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { readers } from '..'
import { listen, openLobby, show } from '../fixture'
import '../../fight'
import type { TalentMakeDecomPanel } from './TalentMakeDecomPanel'

const [MAKE_CARD, BREAK_DOWN, MAKE_BLESSING] = [1, 2, 3]

const answer = listen(readers)
let hand: Hand

beforeEach(() => {
  hand = openLobby()
  const { DUST } = CurrencyTypes
  // Prices for cards only. The pact case below expects 1000 gold all the same, so its cost does
  // not come from these fields.
  Object.assign(Data.talent, { makeCostType: DUST, makeCost: 300, decomGetType: DUST, decomGet: 60 })
  Object.assign(Data.user, { dust: 500, gold: 1200 })
})

describe('the question before something is made or broken down', () => {
  const card = () => Data.cardDataArr[10101]
  const pact = () => Object.values(Data.adventureUtils.excal_demon)[0]

  it.each([
    ['a card made', MAKE_CARD, card, '制作材料：300 拥有晶尘：500'],
    ['a card broken down', BREAK_DOWN, card, '分解获得：60 拥有晶尘：500'],
    ['a pact made', MAKE_BLESSING, pact, '制作材料：1000 拥有金币：1200'],
    ['nothing', MAKE_CARD, () => undefined, '制作材料：300 拥有晶尘：500'],
  ])('about %s', (_, mode, thing, price) => {
    // The things are passed as functions because the table is built while tests are collected,
    // before `beforeEach` has opened the lobby.
    const shown = thing()
    const panel = show<TalentMakeDecomPanel>('TalentMakeDecomPanel', mode, shown)
    const { bless, card, frame, picture_c, txt_cost, txt_have, txt_have_number, txt_number } = panel
    const name = shown ? ('demonName' in shown ? shown.demonName : shown.name) : '提示'
    expect(frame.title.label).toBe(name)
    expect(`${txt_cost.text}${txt_number.text} ${txt_have.text}${txt_have_number.text}`).toBe(price)
    expect(picture_c.visible).toBe(shown !== undefined)
    // Breaking down shows the card picture just as making one does; only the blessing mode
    // switches to `bless`. Without a thing the whole picture is hidden, so neither is checked.
    if (shown) expect([card.visible, bless.visible]).toEqual([mode !== MAKE_BLESSING, mode === MAKE_BLESSING])
  })

  it('does what its caller wants, or closes', () => {
    const action = vi.fn()
    const panel = show<TalentMakeDecomPanel>('TalentMakeDecomPanel', BREAK_DOWN, card(), action)
    hand.run(500)
    hand.tap(panel.btn_break)
    // With an action the tap calls it once and leaves the panel open. Closing then comes with the
    // server's answer, as the broken-down card below shows.
    expect([action.mock.calls.length, panel.onDisplay]).toEqual([1, true])
    panel.detach()
    show('TalentMakeDecomPanel', MAKE_CARD)
    hand.run(500)
    hand.tap(panel.btn_make)
    expect(panel.onDisplay).toBe(false)
  })
})

it.each([
  ['can be made', true],
  ['is only looked at', false],
])('the panel of a card that %s closes after a lost line only if the card may have been made', (_, offersMaking) => {
  const panel = show<LookTalentCardPanel>('LookTalentCardPanel', Data.cardDataArr[10101], offersMaking)
  hand.run(500)
  eventUtils.event(EventName.READ_AGAIN)
  hand.run(500)
  // Reading again after a lost line closes the panel that offered making, and leaves the other one
  // open.
  expect(panel.onDisplay).toBe(!offersMaking)
})

it('a card that is broken down leaves the collection, and its dust is counted up and credited once', () => {
  const counted = vi.fn()
  eventUtils.on(EventName.UPDATE_DUST_RES, counted, counted)
  answer(2822, { cards: [10101, 10109] })
  // The same list is sent twice on purpose: the second one has to replace the first, not add to
  // it.
  answer(2822, { cards: [10101, 10109] })
  expect(answer(2827, { code: -2 })).toContain('sTips 初始卡牌不可分解')
  expect(answer(2827, { code: 1, heroId: 110101, cardId: 10109 })).toEqual([
    'removeWait',
    'removeTalentMakeDecomPanel',
    'sTips 分解成功',
  ])
  // Card 10109 is gone and 10101 is left once. The refusal with code -2 paid nothing, so 500 dust
  // plus 60 gives 560, and the one event carries the old and the new total.
  expect([Data.illUsedArr, Data.user.dust, counted.mock.calls]).toEqual([[10101], 560, [[500, 560]]])
})

it('blessings and pacts are sorted into their collections; one that is made is paid for', () => {
  const { blessCollectData } = Data
  answer(7100, { blessings: [71001, 72001, 5] })
  // 71001 goes to the blessings and 72001 to the pacts, while 5 ends up in neither list.
  expect(blessCollectData).toMatchObject({ bless: [71001], demon: [72001], makeCostType: 1, makeCost: 1000 })
  answer(7101, { code: 1, blessOrDemonId: 72002 })
  // The new pact is appended, and its price comes off the gold: 1200 - 1000 = 200.
  expect([blessCollectData.demon, Data.user.gold]).toEqual([[72001, 72002], 200])
})
