/*
 * Plays the shop of a match from both ends: server messages go in through match.receive, gestures
 * through match.hand and match.drag, and the checks read match.sent, the tips, the views and Data.
 * Before each test a match is opened and the same four offers arrive with 100 money, so a test
 * states only what differs. Nothing answers by itself: a purchase stays pending until the test
 * feeds in a 4309, and quick buying goes on only when a 7301 follows. The groups cover single
 * offers and their menus, the shop as a whole, and quick buying with the choice behind it.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import type { GuideStep } from '../../data/guideSteps'
import type { Id } from '../../data/ids'
import { JsonUtils } from '../../data/JsonUtils'
import { DisplayNode, stage } from '../../engine'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { ClickStageRemove } from '../../script/popups/ClickStageRemove'
import type { FightBag } from '../equipment/FightBag'
import { HEROES, type Match, openMatch, RANKED } from '../equipment/fixture'
import { choosePurchase, getCanWearEquips } from './choosePurchase'
import type { ExchangeMenu, ItemExchangeMenuHero } from './ExchangeMenu'
import type { FightSupply } from './FightSupply'
import type { ItemSupply } from './ItemSupply'
import { QuickBuyUtils } from './QuickBuyUtils'
import type { ItemSelectRuneMenu, SelectRuneMenu } from './SelectRuneMenu'

const [QIN, LIN, LU, SHI, DEW] = HEROES
/**
 * Tests address these by place, so their order counts: 0 is equipment, 1 adds to a bond, 2 moves
 * experience and 3 raises a rune. Each price alone is within the 100 money that offer() gives by
 * default.
 */
const OFFERS = [
  ['10002', 'equip', 20],
  ['35201', 'fetter', 30],
  ['prop_changeExp', 'prop', 40],
  ['prop_uplvRune', 'prop', 50],
] as const

/**
 * Both are replaced before each test. Helpers and tables may therefore read them only inside
 * functions that run during a test.
 */
let match: Match
let shop: FightSupply

/** The server offers goods, and the player looks at them. */
function offer(goods: readonly (readonly [id: string, type: string, price: number])[] = OFFERS, money = 100) {
  const supplies = goods.map(([itemId, type, price]) => ({ itemId, type, price }))
  // With refreshLeft at 1, a single granted refresh brings the count to 0, on which the refresh
  // test relies.
  match.receive(4308, { mode: RANKED, supplies, money, refreshLeft: 1 })
  match.unfold('supplies')
  // Drops what was sent so far, so that a test can compare the whole of match.sent with just its
  // own messages.
  match.sent.length = 0
}

beforeEach(() => {
  match = openMatch()
  shop = match.view('FightSupply')
  offer()
})

const cell = (place: number) => shop.list.cellAt(place) as ItemSupply

/**
 * Code 1 grants the purchase. Without heroes it is one for the bag; with both, heroA gives its
 * experience to heroB.
 */
const bought = (index: number, heroA = 0, heroB = 0) =>
  match.receive(4309, { mode: RANKED, code: 1, index, heroA, heroB, runeId: '' })

describe('an offer', () => {
  it.each(['icon', 'txt_price'] as const)('is bought for the hero on whom it is dropped, held by its %s', part => {
    match.drag(cell(0)[part], match.unit(QIN))
    expect(match.sent).toEqual([[4309, RANKED, 0, QIN, 0, '']])
    // While the answer is pending only the icon is hidden. The cell itself goes once the purchase
    // is granted, and its neighbour keeps its place.
    expect(cell(0).icon.visible).toBe(false)
    bought(0, QIN)
    expect([shop.txt_money.text, cell(0).visible, cell(1).visible]).toEqual(['80', false, true])
    expect(match.sent.at(-1)).toEqual([7301, RANKED])
    // The hero wears nothing, so there is no ingredient to complete and the item goes to place 0,
    // the number of items worn.
    expect(Data.room.supplyWear).toEqual({ hid: QIN, index: 0 })

    expect(shop.txt_none.visible).toBe(false)
    // Place 0 is paid for a second time here, which does no harm because only the text for an
    // empty shop is checked afterwards.
    for (const index of Data.room.supplylist.keys()) bought(index)
    expect([shop.txt_none.visible, shop.txt_none.text]).toEqual([true, '补给已买完'])
  })

  it('is bought into the bag, if that can hold it', () => {
    const { buyView } = match.scene.icon
    // Place 1 can go into the bag and place 2, a prop, can't. Whether the bag's view has opened
    // must be read while the finger still holds the offer, before the release.
    const seen = [1, 2].map(place => {
      const { x, y } = cell(place).icon.toStage({ x: 40, y: 40 })
      match.hand.press(x, y)
      match.hand.run(300)
      const isOpen = buyView.visible
      const bag = buyView.toStage({ x: 100, y: 50 })
      match.hand.move(bag.x, bag.y)
      match.hand.step()
      match.hand.release()
      match.hand.step()
      return isOpen
    })
    expect([seen, match.sent]).toEqual([[true, false], [[4309, RANKED, 1, 0, 0, '']]])
  })

  // The two sides of the limit: a press of 199 ms is a tap and shows the text, one of 200 ms is
  // not. Neither buys anything.
  it.each([
    [199, true],
    [200, false],
  ])('explains itself when it is tapped: after %i ms', (ms, isTap) => {
    const { x, y } = cell(0).icon.toStage({ x: 40, y: 40 })
    match.hand.press(x, y)
    match.hand.step(ms)
    match.hand.release()
    match.hand.step()
    expect([!!Control.etd, match.sent, cell(0).icon.visible]).toEqual([isTap, [], true])
    // whoever drags it then sees the heroes
    match.hand.press(x, y)
    match.hand.run(300)
    expect(!!Control.etd).toBe(false)
  })

  // The money of 39 is one short of the 40 that the prop at place 2 costs. The changes are
  // functions because they must happen after beforeEach has set up the match.
  it.each([
    ['while the fight is replayed', 0, () => Object.assign(Data.fdUtils, { isComplete: true }), '请等待下回合操作阶段'],
    ['without the money for a prop', 2, () => Object.assign(Data.room, { supplyMoney: 39 }), '银币不足'],
  ])('is refused %s', (_, place, happens, tip) => {
    happens()
    match.drag(cell(place).icon, match.unit(QIN))
    expect([match.sent, match.tips(), cell(place).icon.visible]).toEqual([[], [tip], true])
  })

  it('stays in the shop when the phone stalls while it is tapped', () => {
    const { x, y } = cell(0).icon.toStage({ x: 40, y: 40 })
    match.hand.press(x, y)
    // No step runs between press and release, yet the press counts as 400 ms, too long for a tap.
    // The icon must not stay hidden after such a release.
    vi.spyOn(stage, 'pressMs', 'get').mockReturnValue(400)
    match.hand.release()
    match.hand.step()
    expect(cell(0).icon.visible).toBe(true)
  })

  it('is not bought by a flick, however far it goes', () => {
    // A gesture of 100 ms is below the limit of a tap, so it shows the text even when it ends on a
    // hero or on the bag.
    match.drag(cell(0).icon, match.unit(QIN), 100)
    match.drag(cell(0).icon, match.scene.icon.buyView, 100)
    expect([match.sent, !!Control.etd, cell(0).icon.visible]).toEqual([[], true, true])
  })

  it('comes back when the server refuses it', () => {
    match.drag(cell(0).icon, match.unit(QIN))
    match.receive(4309, { mode: RANKED, code: -8 })
    // Money is taken only when a purchase is granted, so a refusal leaves the full 100.
    expect([match.tips(), cell(0).icon.visible, Data.room.supplyMoney]).toEqual([['装备已满'], true, 100])
  })

  it('is not bought by the finger that holds it while the next round brings others', () => {
    const { x, y } = cell(0).icon.toStage({ x: 40, y: 40 })
    match.hand.press(x, y)
    match.hand.run(300)
    // A held offer is known by its place only. Reversed, place 0 holds the rune prop, which the
    // release would buy if restock() didn't let go of the drag.
    offer(OFFERS.toReversed())
    const unit = match.unit(QIN)
    const middle = unit.toStage({ x: 0, y: -unit.heroSize / 2 })
    match.hand.move(middle.x, middle.y)
    match.hand.step()
    match.hand.release()
    match.hand.step()
    expect([match.sent, cell(0).icon.visible]).toEqual([[], true])
  })

  it('is no longer asked for in a menu when the next round has brought others', () => {
    match.drag(cell(2).icon, match.unit(QIN))
    const menu = match.view<ExchangeMenu>('ExchangeMenu')
    const [row] = menu.list.cells as ItemExchangeMenuHero[]
    match.hand.step()
    Data.fdUtils.isComplete = true
    match.hand.tap(row.c)
    expect([menu.onDisplay, match.tips()]).toEqual([true, ['请等待下回合操作阶段']])
    Data.fdUtils.isComplete = false
    // The refusal before has cleared the dragged index, so buySupply() returns at once: the menu
    // is still there but no longer knows its offer.
    match.hand.tap(row.c)
    expect(match.sent).toEqual([])
    offer()
    expect(menu.onDisplay).toBe(false)
  })

  it('comes back when it is dropped beside the heroes, also after an answer that was lost with the line', () => {
    match.drag(cell(0).icon, match.unit(QIN))
    // Takes the waiting away without any answer, as after a lost line. The first icon stays
    // hidden, and the second offer can still be dragged and comes back.
    Control.removeWait()
    match.drag(cell(1).icon, match.scene.icon.btn_show)
    expect([match.sent.length, cell(0).icon.visible, cell(1).icon.visible]).toEqual([1, false, true])
  })

  it('for experience asks which hero gets it, and says what that brings', () => {
    Object.assign(Data.room.selfHeroExpArr, { [QIN]: 70, [LIN]: 30, [LU]: 0 })
    match.drag(cell(2).icon, match.unit(QIN))
    const menu = match.view<ExchangeMenu>('ExchangeMenu')
    const rows = menu.list.cells as ItemExchangeMenuHero[]
    expect(menu.txt_exp.text).toBe('70')
    // Four rows for five heroes, as the giver is not among the takers.
    expect(rows.map(row => row.txt_explain.text)).toEqual(['升至2级', '升至2级', '升至2级', '升至2级'])
    const grown = vi.fn()
    eventUtils.on(EventName.GROW_EXP_HANDLER, grown, grown)
    match.hand.step()
    match.hand.tap(rows[0].c)
    expect(match.sent).toEqual([[4309, RANKED, 2, QIN, LIN, '']])
    bought(2, QIN, LIN)
    expect([Data.room.selfHeroExpArr[QIN], Data.room.selfHeroExpArr[LIN]]).toEqual([0, 100])
    // The event tells the 70 that were moved, not the new sum of 100, and names the taker before
    // the giver.
    expect(grown.mock.calls).toEqual([[LIN, 70, QIN]])
    expect([menu.onDisplay, cell(2).visible]).toEqual([false, false])
  })

  it('for a rune raises the rune of the hero, or asks which one the hero gets', () => {
    const { runeData } = Data
    const runes = String(runeData.excal_belong_data[DEW]?.heroRuneID).split('|')
    runeData.have_list = runes.slice(0, 1)
    match.drag(cell(3).icon, match.unit(DEW))
    const menu = match.view<SelectRuneMenu>('SelectRuneMenu')
    const rows = menu.list.cells as ItemSelectRuneMenu[]
    expect(rows).toHaveLength(1)
    match.hand.step()
    match.hand.tap(rows[0].c)
    expect(match.sent).toEqual([[4309, RANKED, 3, DEW, 0, runes[0]]])
    // a press beside the menu closes it, as soon as nothing is waited for, and the offer is there again
    Control.removeWait()
    match.hand.tap(1000, 1000)
    expect([menu.onDisplay, cell(3).icon.visible]).toEqual([false, true])

    runeData.have_list = []
    match.drag(cell(3).icon, match.unit(DEW))
    expect([menu.txt_tips.text, menu.txt_tips.x > 0]).toEqual(['符文尚未获得', true])
    match.hand.tap(1000, 1000)

    const hero = Data.fightHero[0]?.find(({ id }) => id === DEW)
    if (hero) hero.usedRuneArr = [String(runeData._getNextRuneId(runes[0]))]
    match.drag(cell(3).icon, match.unit(DEW))
    // The hero has the next level of this rune, so no menu asks, and the server is told the id of
    // the lowest level.
    expect(match.sent.at(-1)).toEqual([4309, RANKED, 3, DEW, 0, runes[0]])
  })
})

it.each([
  ['an offer', 'supplies', () => cell(0).icon],
  ['an item of the bag', 'bag', () => match.view<FightBag>('FightBag').list.cellAt(0)],
] as const)('%s is lifted by the press that closes a text', (_, panel, find) => {
  Data.room.equipArr = { 0: 10002 }
  match.unfold(panel)
  const text = match.scene.add(new DisplayNode())
  // This text goes away at a press anywhere on the stage. The same press has to lift the item too,
  // which the one message sent by the drag proves.
  text.attach(ClickStageRemove).mousedownAsClick()
  match.hand.step()
  match.drag(find() as DisplayNode, match.unit(QIN))
  expect([text.onDisplay, match.sent.length]).toEqual([false, 1])
})

describe('the shop', () => {
  it('draws its offer again for tickets, as often as the server allows', () => {
    // Makes the refresh cost 5 tickets, so 4 show the price in red and 5 are just enough.
    vi.spyOn(JsonUtils, 'getValue').mockReturnValue(5)
    Data.user.us = 4
    shop.updateInfo()
    const look = () => [shop.txt_price.color, shop.txt_price.strokeColor]
    expect([shop.refresh_c.visible, ...look()]).toEqual([true, '#ff0000', '#ffffff'])
    Data.user.us = 5
    eventUtils.event(EventName.SYNC_RES)
    expect(look()).toEqual(['#ffffff', '#1A1440'])
    const wait = vi.spyOn(Control, 'wait')
    match.hand.tap(shop.btn_refresh)
    match.hand.tap(shop.btn_refresh)
    expect([match.sent, wait.mock.calls.length]).toEqual([[[4313, RANKED]], 1])
    match.receive(4313, { mode: RANKED, code: -3 })
    // The one refresh left is used up, which hides the button. This message brings no money, so
    // 101 is above the 100 left and the price turns red.
    match.receive(4313, { mode: RANKED, code: 1, supplies: [{ itemId: '10001', type: 'equip', price: 101 }] })
    expect([match.tips(), shop.refresh_c.visible, shop.list.cells.length]).toEqual([['万能券不足'], false, 1])
    expect([cell(0).txt_price.text, cell(0).txt_price.color]).toEqual(['101', '#e35555'])
  })

  it('sells nothing until the new offers have come, even if an item comes off a hero meanwhile', () => {
    match.hand.tap(shop.btn_refresh)
    // This answer belongs to another request, so it must not end the waiting for the new offers.
    match.receive(7316, { code: -2 })
    match.drag(cell(0).icon, match.unit(QIN))
    expect(match.sent).toEqual([[4313, RANKED]])
  })

  it('keeps its offer while the fight is replayed', () => {
    Data.fdUtils.isComplete = true
    match.hand.tap(shop.btn_refresh)
    expect([match.sent, match.tips()]).toEqual([[], ['请等待下回合操作阶段']])
  })

  it('has a column for every two offers, at least four', () => {
    const columns = [0, 8, 9].map(count => {
      shop.hide()
      offer(Array.from({ length: count }, () => OFFERS[0]))
      return shop.list.repeatX
    })
    // Half the count, rounded up, but never below four: 8 offers need 4 columns and 9 need 5.
    expect(columns).toEqual([4, 4, 5])
  })

  it('points a new player at what to buy for whom, and then at the way out', () => {
    const finger = vi.spyOn(Control, 'showFingerPanel').mockReturnValue()
    const step = { scene: 'talk-k1k2k3k4k5' } as GuideStep
    vi.spyOn(Data.guide, 'data', 'get').mockReturnValue(step as never)
    const wait = () => {
      eventUtils.event(EventName.DO_GUIDE)
      // Just longer than the 2000 ms of patience, which start again with each DO_GUIDE.
      match.hand.run(2100)
      return finger.mock.lastCall
    }
    const unit = match.unit(QIN)
    expect(wait()?.[1]).toEqual(unit.toStage({ x: 0, y: -unit.heroSize / 2 }))
    Data.room.supplyMoney = 0
    // Without money the finger gets no hero to point to, and its third argument says that it shows
    // the way out.
    expect(wait()?.[2]).toBe(true)
  })
})

describe('quick buying', () => {
  const wear = (id: Id, ...equipArr: number[]) => {
    const hero = Data.fightHero[0]?.find(entry => entry.id === id)
    if (hero) hero.equipArr = equipArr
  }
  const arrived = () => match.receive(7301, { code: 1, mode: RANKED, worn: [], bag: [] })

  // Wearing 10002 leaves its counterparts, 10001 from the first recipe and 10006 from the third;
  // recipes without it are skipped. 90002 is what the first recipe makes, so only that recipe
  // drops out.
  it.each([
    ['nothing', [], '10001 10002 10001 10006 10002 10006 10001 10001'],
    ['an ingredient', [10002], '10001 10006'],
    ['an ingredient of something else', [10005], ''],
    ['a finished item', [90002], '10001 10006 10002 10006 10001 10001'],
  ])('completes what is recommended to a hero who wears %s', (_, equipArr, parts) => {
    Data.supplyRule[QIN] = {
      heroId: QIN,
      heroName: '',
      SelectEquip1: '10001|10002',
      SelectEquip2: '10001|10006',
      SelectEquip3: '10002|10006',
      SelectEquip4: '10001|10001',
    }
    expect(getCanWearEquips({ id: QIN, position: 0, equipArr }).join(' ')).toBe(parts)
  })

  it('goes on until the money is used up, one purchase after the other', () => {
    offer(
      Array.from({ length: 9 }, () => OFFERS[0]),
      130,
    )
    QuickBuyUtils.start()
    // the bag after an earlier purchase by hand
    arrived()
    const asked = () => match.sent.filter(([id]) => id === 4309).map(([, , index]) => index)
    const purchases = [asked()]
    for (let place = 0; place < 5; place++) {
      match.receive(4309, { mode: RANKED, code: 1, index: place, heroA: 0, heroB: 0, runeId: '' })
      // the bag may be told more than once
      arrived()
      // The second bag must not start another purchase: each list may grow by one place at most
      // for each answer.
      arrived()
      purchases.push(asked())
    }
    const all = [0, 1, 2]
    expect(purchases).toEqual([[0], [0, 1], all, all, all, all])
    expect(match.tips()).toEqual([])
  })

  it('ends with a refusal, whatever arrives later', () => {
    QuickBuyUtils.start()
    match.receive(4309, { mode: RANKED, code: -4 })
    arrived()
    expect(match.sent.filter(([id]) => id === 4309)).toHaveLength(1)
  })

  it.each([
    ['turn', () => Object.assign(Data.fdUtils, { isComplete: true })],
    ['match', () => Object.assign(Data.room, { isFight: false })],
  ])('ends with the %s', (_, ends) => {
    QuickBuyUtils.start()
    // The purchase is granted but its bag has not come yet, so the end falls into the pause before
    // the next purchase.
    bought(0, QIN)
    ends()
    arrived()
    expect([match.sent.filter(([id]) => id === 4309).length, Data.room.queryTime]).toEqual([1, 0])
  })

  it('serves the most experienced hero first', () => {
    for (const id of [QIN, LIN])
      Data.supplyRule[id] = { ...Data.supplyRule[QIN], heroId: id, SelectEquip1: '10002|10002' } as never
    // QIN comes first in the lineup and wants the same item, so only the order by experience gives
    // it to LIN.
    Data.room.selfHeroExpArr = { [QIN]: 10, [LIN]: 20 }
    offer([OFFERS[0]])
    QuickBuyUtils.start()
    expect(match.sent).toEqual([[4309, RANKED, 0, LIN, 0, '']])
  })

  it('raises the rune that a hero has in a bounty match', () => {
    const { bountyRoom, room, runeData } = Data
    const [first, second] = String(runeData.excal_belong_data[DEW]?.heroRuneID).split('|')
    runeData.have_list = [first]
    // The rune in use is then read from the bounty lineup. It wins over the first rune, the only
    // one the player owns.
    room.model = 4
    Object.assign(bountyRoom, { isRead: true, bountyHero: [{ id: DEW, position: 1, usedRuneArr: [second] }] })
    expect(choosePurchase([{ id: DEW, position: 1 }], [{ id: 'prop_uplvRune', type: 'prop', price: 1 }], [])).toEqual({
      index: 0,
      heroId: DEW,
      runeId: second,
    })
  })

  it('serves healers last, and says so when nothing suits', () => {
    const damage = [QIN, LIN, LU, SHI]
    offer([OFFERS[1]])
    const buyer = () => {
      match.sent.length = 0
      QuickBuyUtils.start()
      return match.sent[0]?.[3]
    }
    Data.fetters.selfFetters = { 52: 2 }
    // Three finished items fill every place and exceed the two that each must have before support
    // heroes are served.
    for (const id of damage) wear(id, 90001, 90002, 90003)
    expect(buyer()).toBe(DEW)
    // a hero with ingredients is not fully equipped yet, but has no free place either
    wear(QIN, 90001, 10001, 10002)
    expect([buyer(), match.tips()]).toEqual([undefined, ['暂无合适装备']])
  })
})
