/*
 * Feeds messages to the bag's readers and taps its scene and panels by a simulated hand, then
 * compares the store and `done`, the record of operations and requests, with what is expected.
 * Delivering a message starts that record afresh, and `forget` empties it by hand where earlier
 * taps or panels would blur the result. The lobby is opened anew before each test, with a known
 * price, purse and bag size that the sums below rely on. Opening a box takes two steps:
 * `Data.temporary.openBoxID` names the box, and message 2040 then brings its contents.
 */
import { beforeEach, describe, expect, it } from 'vitest'
import { Data } from '../../data/Data'
import { ints } from '../../data/ids'
import { valuesOf } from '../../data/keyed'
import { saveTalentCard } from '../../data/proxy/cards'
import type { Hand } from '../../engine/headless'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { sceneLayer } from '../../framework/sceneLayer'
import type { ResIcon } from '../../script/bars/ResIcon'
import { counterOf } from '../../script/gains/ResAnimation'
import { readers } from '..'
import { done, forget, listen, openLobby, show } from '../fixture'
import type { BagScene } from './BagScene'
import type { BagSellPanel } from './BagSellPanel'
import type { BagUsePanel } from './BagUsePanel'
import type { ItemBag } from './ItemBag'
import { useItem } from './useItem'

/** Boxes of cards, runes and heroes; money; a chart, which can only be sold; a head frame and a hero. */
const [PACK, RUNES, HEROES, MONEY, CHART, FRAME, HERO] = [100301, 100401, 100501, 100102, 100701, 107001, 104101]

const answer = listen(readers)

let hand: Hand

/**
 * Message 2050 replaces the whole bag, so a second call drops whatever the first one put there and
 * makes new entries even for the same items.
 */
const stock = (...entries: [itemId: number, num: number][]) =>
  answer(2050, { items: entries.map(([itemId, num]) => ({ itemId, num })) })
/**
 * Integer keys are listed in ascending order, so the result follows the item ids and not the order
 * of arrival.
 */
const inBag = () => Object.values(Data.bag).map(entry => `${entry?.id} x${entry?.num}`)

beforeEach(() => {
  hand = openLobby()
  // A price is currency and amount: one chart brings 100 of currency 1, which is gold.
  Object.assign(Data.prop[CHART] ?? {}, { sellPrice: '1|100' })
  Data.user.gold = 1000
  // Places 0 to 24 are open and place 25 is the first locked one.
  Data.user.bag_open = 25
})

describe('the shelves', () => {
  let scene: BagScene
  const cells = () => scene.list.cells as ItemBag[]

  it('hold what comes, in the order of the items; a tap on an empty place does nothing', () => {
    // Taken before the bag arrives, because it is the arrival of message 2050 that has to settle
    // it.
    const isOwed = Data.delayUtils.owed('BAG')
    // Five things are sent but two stay in the bag: the money, the head frame and the hero are
    // sorted out on the way in, the frame into `headObject` and the hero into a greeting.
    stock([CHART, 4], [PACK, 2], [1, 500], [FRAME, 1], [HERO, 1])
    expect(isOwed()).toBe(false)
    expect(done).toEqual([expect.stringMatching(/^showNewHeroPanel/)])
    expect([inBag(), Data.user.headObject]).toEqual([[`${PACK} x2`, `${CHART} x4`], [FRAME]])
    scene = show<BagScene>('BagScene')
    hand.step()
    expect(scene.list.array).toHaveLength(150)
    // Cells with a hidden tag add nothing to the list, so this also proves that the remaining
    // places look empty.
    expect(cells().flatMap(cell => (cell.tag_c.visible ? cell.txt_num.text : []))).toEqual(['×2', '×4'])
    forget()
    hand.tap(cells()[2])
    expect(done).toEqual([])
    hand.tap(cells()[0])
    expect(done).toEqual(['showBagUse'])
    // a gift comes meanwhile
    answer(2140, { itemId: CHART, num: 2 })
    hand.step()
    expect(cells()[1].txt_num.text).toBe('×6')
  })

  it('hold what came with a later release, under a picture of its own', () => {
    // The reader of message 2050 puts items into the bag without looking them up in `Data.prop`,
    // so an id that the tables lack gets there too and the views must cope with it.
    stock([999_999, 3])
    scene = show<BagScene>('BagScene')
    hand.step()
    expect(cells()[0].prop.skin).toMatch(/unknown/)
    const panel = show<BagUsePanel>('BagUsePanel', Data.bag[999_999])
    expect([panel.txt_name.text, panel.txt_des.text, panel.btn_sell.disabled]).toEqual([
      ...['未知', '更新游戏后才能使用', true],
    ])
  })

  it('close up when an item is used up, and gold unlocks more places', () => {
    stock([PACK, 1], [CHART, 4])
    scene = show<BagScene>('BagScene')
    // Message 2040 does not say which box was opened; the reader takes one piece of `openBoxID`
    // out of the bag. The empty list below still counts as success, since only a negative count is
    // a refusal.
    Data.temporary.openBoxID = PACK
    answer(2040, { kind: 1, items: [] })
    // The only pack is gone, so the four charts move from the second place to the first.
    expect([cells()[0].txt_num.text, cells()[1].tag_c.visible, cells()[24].lock, cells()[25].lock]).toEqual([
      ...['×4', false, false, true],
    ])
    answer(2051, { state: -2 })
    expect(done).toEqual(['sTips 金币不足'])
    answer(2051, { state: 1 })
    // Five places cost 300 here: 1000 - 300 leaves 700 gold, and 25 + 5 makes place 29 the last
    // open one.
    expect([Data.user.gold, Data.user.bag_open, cells()[29].lock, cells()[30].lock]).toEqual([700, 30, false, true])
  })

  it('lead to the collections and back', () => {
    scene = show<BagScene>('BagScene')
    for (const [door, operation] of [
      [scene.btn_card, 'showPic'],
      [scene.btn_rune, 'showRune'],
      [scene.btn_head, 'showHead'],
      [scene.btn_tower, 'showTower'],
      [scene.btn_face, 'showFace'],
    ] as const) {
      forget()
      hand.tap(door)
      expect(done).toEqual(['savePreScene', operation])
    }
  })
})

it('the counts on the doors keep their size when the store room is left and entered again', () => {
  const scene = show<BagScene>('BagScene')
  const { scaleX } = scene.count_card
  sceneLayer.remove('BagScene')
  show('BagScene')
  // A shrink worked out from the current scale would add up with each entry, as 0.8 would turn
  // into 0.64.
  expect([scaleX < 1, scene.count_card.scaleX]).toEqual([true, scaleX])
})

it('the doors count what a pack has brought while the store room is open', () => {
  const { count_card } = show<BagScene>('BagScene')
  const before = Number(count_card.txt_owned.text)
  const [card] = valuesOf(Data.talentArr).flatMap(({ heroCardID }) => ints(heroCardID))
  saveTalentCard(card)
  // Saving the card does not repaint the door by itself; the count is read after this event.
  eventUtils.event(EventName.HAVE_NEW_HERO_TALENT)
  expect(Number(count_card.txt_owned.text)).toBe(before + 1)
})

describe('an item', () => {
  // Drops what opening the panel has recorded, so that `done` holds only the effects of the taps
  // that follow.
  const open = <Panel>(panel: string, id: number, num = 3) => {
    const shown = show<Panel>(panel, { id, num })
    hand.run(400)
    forget()
    return shown
  }

  it.each([
    [PACK, ['wait', `2040 ${PACK}`]],
    [HEROES, ['wait', `2040 ${HEROES}`]],
    [MONEY, ['wait', `2041 ${MONEY}`]],
    [CHART, []],
  ])('%i is used once, however fast it is tapped', (id, expected) => {
    const panel = open<BagUsePanel>('BagUsePanel', id)
    hand.tap(panel.btn_use)
    hand.tap(panel.btn_use)
    // The first tap closes the panel, so the second sends nothing. Boxes go out with 2040 and
    // money with 2041, while the chart closes the panel without a request.
    expect([done, panel.onDisplay]).toEqual([expected, false])
  })

  it.each([
    ['that the server still has is used', [2, 2], [true, true]],
    ['that is gone there is not used', [2, 1], [true, false]],
    ['is not used before the server has told what is left', [2, undefined], [true, false]],
  ])('%s after a lost line', (_, lefts, expected) => {
    stock([PACK, 2])
    useItem(PACK)
    // Each round is one return of the line; `undefined` means that it came back without news of
    // the bag. A request is repeated if the entry is a new object with the same count: 2 then 2
    // repeats twice, 2 then 1 once.
    const isUsed = lefts.map(left => {
      // The bag has to come before `READ_AGAIN`, which is when the pending request is judged.
      if (left) stock([PACK, left])
      forget()
      eventUtils.event(EventName.READ_AGAIN)
      return done.includes(`2040 ${PACK}`)
    })
    expect(isUsed).toEqual(expected)
  })

  it('is not used after a lost line if the player has used another one since', () => {
    stock([PACK, 2], [MONEY, 1])
    useItem(PACK)
    // Gives the pack a new entry with its old count, so only the changed `openBoxID` keeps it from
    // being sent again. The money is used after this, and its entry stays the same object, so it
    // counts as not yet told.
    stock([PACK, 2], [MONEY, 1])
    useItem(MONEY, 2041)
    forget()
    eventUtils.event(EventName.READ_AGAIN)
    expect(done).toEqual([])
  })

  it('that cannot be sold offers no sale', () => {
    const panel = open<BagUsePanel>('BagUsePanel', PACK)
    hand.tap(panel.btn_sell)
    expect([panel.btn_sell.disabled, done, panel.onDisplay]).toEqual([true, [], true])
  })

  it('is sold for its price, in any number that the player has', () => {
    const panel = open<BagSellPanel>('BagSellPanel', CHART, 40)
    const texts = () => [panel.txt_num.text, panel.txt_price.text]
    // The number starts at 1 and does not go below it.
    hand.tap(panel.btn_minus)
    expect(texts()).toEqual(['1', '×100'])
    hand.tap(panel.btn_add)
    expect(texts()).toEqual(['2', '×200'])
    // a held button runs to the end
    const { x, y } = panel.btn_add.toStage({ x: 48, y: 48 })
    hand.press(x, y)
    // The first 480 add a single chart, 2 to 3. The next 1000 reach the 40 that the player has,
    // where counting stops at 40 × 100 = 4000.
    hand.run(480)
    expect(texts()).toEqual(['3', '×300'])
    hand.run(1000)
    hand.release()
    expect(texts()).toEqual(['40', '×4000'])
    hand.tap(panel.btn_min)
    hand.tap(panel.btn_max)
    hand.tap(panel.btn_sure)
    hand.tap(panel.btn_sure)
    expect([done, panel.onDisplay]).toEqual([['wait', `2073 ${CHART} 40`], false])
  })

  it('leaves the bag when the server confirms the sale', () => {
    const bar = show<ResIcon>('ResIcon')
    stock([CHART, 4])
    expect(answer(2073, { itemId: 0, num: 0 })).toEqual(['removeWait', 'sTips 操作失败'])
    answer(2073, { itemId: CHART, num: 3 })
    // Three of four charts are sold: 1000 + 3 × 100 = 1300. The refusal before, with item id 0,
    // has changed neither bag nor gold.
    expect([inBag(), counterOf(bar, 'gold').label.text]).toEqual([[`${CHART} x1`], '1,300'])
    answer(2073, { itemId: CHART, num: 1 })
    expect(inBag()).toEqual([])
  })
})

describe('a box', () => {
  // A card already converted into 60 of currency 2, so it is not put into the bag. The id is text
  // because the message carries it so.
  const card = { itemId: '10105', num: 1, currency: 2, amount: 60 }

  it.each([
    [1, PACK, 'showOpenBoxAniPanel'],
    [2, 0, 'showOpenBlessAniPanel'],
    [3, RUNES, 'showOpenRuneAniPanel'],
    [4, HEROES, undefined],
  ])('of kind %i opens where its contents are shown', (kind, box, panel) => {
    stock([PACK, 2], [RUNES, 2], [HEROES, 2])
    Data.temporary.openBoxID = box
    answer(2040, { kind, items: [card, { itemId: String(CHART), num: 2, currency: 0, amount: 0 }] })
    expect(done).toEqual(['removeWait', panel ?? 'showGetProp  10105 1'])
    // Box 0 stands for an opening that uses up nothing from the bag; the others go from 2 to 1.
    expect(Data.bag[box]?.num).toBe(box ? 1 : undefined)
    expect(Data.bag[CHART]?.num).toBe(2)
    // A hero box shows its things one by one and leaves `openBoxData` alone, so nothing is found
    // there.
    expect(Data.temporary.openBoxData[0]).toEqual(panel && { id: 10105, num: 1, c_id: 2, c_num: 60 })
  })

  it.each([
    [-2, '金币不足'],
    [-3, '数据错误'],
  ])('that the server does not open stays in the bag: %i', (items, tip) => {
    stock([PACK, 2])
    Data.temporary.openBoxID = PACK
    // The refusal comes in place of the number of things, and the reader returns before it uses up
    // the box.
    expect(answer(2040, { kind: 1, items })).toEqual(['removeWait', `sTips ${tip}`])
    expect(inBag()).toEqual([`${PACK} x2`])
  })

  it('of hero pieces greets a hero who is new, and gives dust for one whom the player has', () => {
    Data.temporary.openBoxID = HEROES
    const open = (currency: number, amount: number) =>
      answer(2040, { kind: 4, items: [{ itemId: String(HERO), num: 1, currency, amount }] })
    expect([open(0, 0), Data.user.dust]).toEqual([['removeWait', 'showNewHeroPanel 110901'], 0])
    expect([open(2, 300), Data.user.dust]).toEqual([['removeWait', `showGetProp  ${HERO} 1`], 300])
  })

  it('gives its last thing twice after a video', () => {
    const heard: string[] = []
    eventUtils.on(EventName.LOOKVIDEOCOMPLETE, heard, () => heard.push('video'))
    // With no opening to change, the doubled thing still goes into the bag and the event is still
    // raised.
    answer(2044, { state: 1, itemId: CHART, num: 2 })
    expect([Data.temporary.openBoxData, inBag()]).toEqual([[], [`${CHART} x2`]])
    answer(2040, { kind: 1, items: [card, card] })
    answer(2044, { state: 1, itemId: CHART, num: 2 })
    // Only the last of the two cards is replaced, and the refused request below raises no third
    // event.
    expect(Data.temporary.openBoxData[1]).toEqual({ id: CHART, num: 2 })
    expect([answer(2044, { state: -1 }), heard]).toEqual([
      ['removeWait', 'sTips 重复请求'],
      ['video', 'video'],
    ])
  })
})

it.each([2140, 2160, 2180] as const)('a gift with message %i is shown at once, or after the fight', id => {
  const { room, temporary } = Data
  expect(answer(id, { itemId: CHART, num: 2 })).toEqual(['showShareGetTips'])
  room.isFight = true
  // During a fight the gift is queued and only a flag is set. Item 1 is a currency, so the bag
  // keeps just the charts.
  expect(answer(id, { itemId: 1, num: 5 })).toEqual([])
  expect([inBag(), temporary.fightOverShow, temporary.shareGetArr]).toEqual([
    [`${CHART} x2`],
    true,
    [
      { id: CHART, number: 2 },
      { id: 1, number: 5 },
    ],
  ])
})
