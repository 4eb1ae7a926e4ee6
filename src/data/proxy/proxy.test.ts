/*
 * Exercises the data proxy functions against a shared `Data` store and a headless engine. Before
 * each test the setup renews the store and replaces the outer edges: messages to the server land
 * in `sent`, events in `raised`, and the tips and panels of `Control` become mocks. A test then
 * fills in the tables and lineups it needs, calls the functions, and compares the store, the
 * returned values and those two logs. The nested `beforeEach` blocks run after the outer one, so
 * they write into a store that already exists.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import cn from '../../../assets/i18n/cn.json'
import { createStore } from '../../boot/store'
import { Control } from '../../control/Control'
import { DisplayNode, stage } from '../../engine'
import { type Hand, startHeadless } from '../../engine/headless'
import { config } from '../../framework/config'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { type GameServer, game } from '../../framework/game'
import { copyObject } from '../../framework/utils/records'
import { Data, type FightScene } from '../Data'
import type { Keyed } from '../keyed'
import { setWords } from '../LanguageUtils'
import type { CardSlot, LineupHero } from '../player'
import type { PropData } from '../rows'
import { bagSellProp, bagUseProp, getBagList, getBagUnlockCost, getQuickBox, putInBag, putInSkin, receive } from './bag'
import {
  cardList,
  downBattleHeroTalent,
  getTalentGroup,
  getTalentNullPosition,
  setBatteHeroTalent,
  synchronizedBatteHeroTalent,
  upBattleHeroTalent,
} from './cards'
import { calcuCurrency, getAtkSpeedValue } from './currency'
import {
  getEnemyAliveTower,
  getHeroLevel,
  getSkillCdInfo,
  getStatistical,
  getTowerHp,
  heroLevelTotal,
  resetStatistical,
  setHeroStatistical,
} from './fight'
import { battleHero, copyGroup, fightPremise, gain, inBattle, upHeroBattle } from './lineup'
import { deleteNewTalent, getNewHero, getNewTalent, setNewHero, setNewTalent } from './marks'
import { rankTransformStar, starLevelId, starTransformRank } from './ranks'
import { emailOrigin, emailReaded, getNoticeState, getRecordState, setNoticeState, setRecordState } from './records'
import { globalPoint, guideChange, localToView } from './rects'
import {
  getActoveOrigin,
  getInviteRewardAll,
  getLoginReward,
  getLoginRewardOrigin,
  pushInvitePlayer,
  setInviteRewardState,
  setLoginReward,
} from './rewards'
import { getRunes, getUsedRunes, refreshUsedRunes, saveUsedRunes, setRunes } from './runes'
import { getHeroSkinList } from './skins'

/** Rows with no more than a test needs. */
const fixture = <T>(rows: object) => rows as Keyed<T>

/**
 * The headless engine's handle. Moving its `wall` forward is how the notes test reaches the next
 * day.
 */
let hand: Hand
/**
 * One entry for each call of `game.server.send`, holding its arguments in order, so expectations
 * can check the order of messages as well as their content.
 */
let sent: unknown[][]
/**
 * One entry for each event, the name first and its arguments spread behind it.
 */
let raised: [string, ...unknown[]][]

beforeEach(() => {
  hand = startHeadless()
  setWords(cn)
  createStore()
  sent = []
  raised = []
  // The stub has nothing but `send`, hence the double cast. Code under test that reads another
  // member of the server gets undefined.
  game.server = { send: (...message: unknown[]) => sent.push(message) } as unknown as GameServer
  // Replaces the dispatcher, so no listener runs during a test. `push` returns the new length,
  // which is at least 1, so the comparison yields the boolean true. The closure reads `raised` at
  // call time, which lets a test assign a new empty array halfway and go on recording.
  vi.spyOn(eventUtils, 'event').mockImplementation((type, args = []) => raised.push([type, ...args]) > 0)
  // These are assigned rather than spied on, so `restoreAllMocks` does not bring the real methods
  // back. New mocks for each test keep calls from an earlier one out of the counts.
  Object.assign(Control, { tips: vi.fn(), wait: vi.fn(), goldTips: vi.fn(), showNewHeroPanel: vi.fn() })
})

afterEach(() => {
  vi.restoreAllMocks()
  // The flag lives in `config`, which the setup above does not touch. One lineup test turns it on,
  // and resetting it here works even when that test fails midway.
  config.fightDebugger = false
})

describe('currencies', () => {
  // Each row holds a label, currency id, change, dispatch flag, expected user fields and expected
  // events. The change is a difference that may come as a string: 250 + '100' gives 350, and 250 -
  // 400 gives -150 without a floor at zero. `UPDATE_RES` carries gold, dust and medals in that
  // order, with -1 for one that did not change.
  it.each([
    ['gold by its id', 1, '100', true, { gold: 350 }, [[EventName.UPDATE_RES, 350, -1, -1]]],
    ['gold below zero', '1', -400, false, { gold: -150 }, []],
    ['no gold', 1, '0', true, { gold: 250 }, []],
    ['no number', 1, 'x', true, { gold: 250 }, []],
    ['dust', 2, 5, true, { dust: 5 }, [[EventName.UPDATE_RES, -1, 5, -1]]],
    ['medals', 3, 5, true, { medal: 5 }, [[EventName.UPDATE_RES, -1, -1, 5]]],
    ['cups', 4, 5, true, { cup: 5 }, []],
    ['stars', 5, 5, true, { star_number: 0 }, []],
    ['tickets', 7, 5, true, { us: 5 }, [[EventName.UPDATE_US_INFO]]],
    ['glory', 8, 5, true, { glory: 5, medal: 0 }, [[EventName.UPDATE_RES, -1, -1, -1]]],
    ['an item', 100100, 5, true, { gold: 250 }, []],
  ])('credits %s', (_, id, change, dispatch, amounts, events) => {
    // Every row starts from 250 gold, so the rows for '0', 'x' and an item id can show that the
    // balance stays as it was.
    Data.user.gold = 250
    calcuCurrency(id, change, dispatch)
    expect(Data.user).toMatchObject(amounts)
    expect(raised).toEqual(events)
  })

  // Speed is one divided by the interval. 1 / 0.8 and 1 / 3 come back as strings, the second cut
  // to two decimals, while the whole results 2 and 1 stay numbers. `toBe` tells '2' from 2, so the
  // type is part of the expectation.
  it.each([
    [0.8, '1.25'],
    [3, '0.33'],
    [0.5, 2],
    [1, 1],
  ])('shows the attack speed of %d', (interval, speed) => {
    expect(getAtkSpeedValue(interval)).toBe(speed)
  })

  it('names and shows currencies and items', () => {
    // Row 1 clashes with the id of gold on purpose: the name and picture of the currency must win
    // over 'other'.
    Data.prop = fixture({
      1: { id: 1, type: 9, icon: 'other', name: 'other' },
      20: { id: 20, type: 4, icon: 'box', name: 'Box' },
      30: { id: 30, type: 10, icon: 'bless', name: 'Bless' },
    })
    // With the shop flag set, a shop icon of 0 falls back to the item's own picture, so 20 still
    // shows box, while 30 shows own.
    Data.shop.shopData = fixture({ 20: { id: 20, type: 4, icon: 0 }, 30: { id: 30, type: 4, icon: 'own' } })
    // The functions are taken off the proxy and called without it, so they must not rely on
    // `this`.
    const { getName, getPropSkin, getBoxPropSkin, isGameRes, getResSkin } = Data.proxy
    expect(['1', 7, 20, 99].map(getName)).toEqual([cn.TIPUTILS_RESOURCE_GOLD, cn.TIPUTILS_RESOURCE_WNQ, 'Box', ''])
    // `getPropSkin` needs the arrow function, because `map` would otherwise pass the index as its
    // second argument, the shop flag, and 1 would count as true.
    expect([1, 20, 30, 99].map(id => getPropSkin(id).skin)).toEqual([
      'prop_icon/Item_jb.png',
      'prop_icon/box.png',
      'adventure_bless_icon/bless.png',
      '',
    ])
    expect([20, 30].map(id => getPropSkin(id, true).skin)).toEqual(['prop_icon/box.png', 'prop_icon/own.png'])
    expect(getBoxPropSkin('2').skin).toBe('prop_icon/ic_jc2.png')
    // Glory, id 8, can be credited like the others but does not count as a game resource here.
    expect([0, 1, 8, 9, 100100].map(isGameRes)).toEqual([false, true, true, false, false])
    expect(getResSkin(8)).toBe('')
  })
})

describe('bag', () => {
  beforeEach(() => {
    // The type of a row decides where an item goes. Pairs such as '7|5' read as currency and
    // amount: using item 11 credits 5 of currency 7, and selling one of item 10 brings 50 of
    // currency 1.
    Data.prop = fixture({
      10: { id: 10, type: 1, max: 5, sellPrice: '1|50' },
      11: { id: 11, type: 2, max: 5, useResult: '7|5', sellPrice: '2|50' },
      12: { id: 12, type: 2, useResult: '5|3', sellPrice: '3|50' },
      13: { id: 13, type: 3, useResult: 110101 },
      15: { id: 15, type: 5, useResult: '110101|2' },
      16: { id: 16, type: 6 },
      17: { id: 17, type: 7 },
      18: { id: 18, type: 8 },
      19: { id: 19, type: 10, useResult: 301 },
      20: { id: 20, type: 10, useResult: 401 },
      21: { id: 21, type: 11 },
    })
    // Items 19 and 20 share type 10. Which of these two tables holds the result id decides between
    // the bless and the demon list.
    Data.adventureUtils.excal_bless = fixture({ 301: {} })
    Data.adventureUtils.excal_demon = fixture({ 401: {} })
  })

  it('stacks up to the most that an entry holds; a first stack may be larger', () => {
    const { putInBag } = Data.proxy
    // For item 10, 4 + 3 is cut to its max of 5, and the id '10' meets the same entry as 10. Item
    // 11 starts with 7 although its max is 5, and 99 is stacked without any row in the table.
    expect([putInBag(10, 4), putInBag('10', '3'), putInBag(11, 7), putInBag(99, 2)]).toEqual(Array(4).fill(true))
    expect(Data.bag).toEqual({ 10: { id: 10, num: 5 }, 11: { id: 11, num: 7 }, 99: { id: 99, num: 2 } })
    expect(raised).toEqual(Array(4).fill([EventName.UPDATE_ORIGIN]))
  })

  it('keeps currencies, heroes, cosmetics and blessings outside the bag, each once', () => {
    const ids = [1, 13, 15, 16, 17, 18, 19, 20, 21]
    // The list runs through twice, so a second copy of a cosmetic or blessing must not add a
    // second entry. False means that nothing went into the bag. For id 1 it also means no credit:
    // gold stays 0, and `receive` is the call that pays out currencies.
    for (const id of [...ids, ...ids]) expect(putInBag(id, 1)).toBe(false)
    expect(Data.bag).toEqual({})
    expect(Data.user).toMatchObject({ gold: 0, towerObject: [16], headObject: [17] })
    expect(Data.fcdUtils.haveList).toEqual([18])
    expect(Data.blessCollectData).toMatchObject({ bless: [301], demon: [401] })
    expect(Control.showNewHeroPanel).toHaveBeenCalledWith(110101)
  })

  it('takes in any reward: a currency that the item table names, too, and an item that it lacks', () => {
    Data.prop[1] = { id: 1, type: 9 } as PropData
    for (const id of [1, 99]) receive(id, 5)
    expect([Data.user.gold, Data.bag]).toEqual([5, { 99: { id: 99, num: 5 } }])
  })

  it('records bought cosmetics', () => {
    // Item 15 names hero 110101 and skin 2. Buying it twice opens the skin once, and `skinIndex`
    // stays '0', so a bought skin is not put on. Item 10 is no cosmetic and leaves no trace.
    for (const id of [15, 15, 17, 10]) putInSkin(id)
    expect(Data.usedSkinArr).toEqual({ 110101: { id: 110101, skinIndex: '0', openSkinArr: ['2'] } })
    expect(Data.user.headObject).toEqual([17])
  })

  it('uses packs: credits the amount and lets its counter run up', () => {
    Data.user.us = 2
    for (const id of [10, 11, 12]) putInBag(id, 1)
    // Drops the events that `putInBag` raised, so that the list below holds those of `bagUseProp`
    // alone.
    raised = []
    for (const id of [11, 12]) bagUseProp(id)
    expect(raised).toEqual([
      [EventName.UPDATE_US_RES, 2, 7],
      [EventName.BAG_UPDATE],
      [EventName.UPDATE_RES], // no counter shows stars
      [EventName.BAG_UPDATE],
    ])
    expect(Data.user).toMatchObject({ us: 7, star_number: 0 })
    expect(Data.bag).toEqual({ 10: { id: 10, num: 1 } })
  })

  it('sells for gold with a tip, for dust without, and for nothing else', () => {
    for (const id of [10, 11, 12]) {
      putInBag(id, 3)
      // Two of three are sold at 50 each, which makes 100. Item 12 is priced in medals: nothing is
      // paid for it, yet its stack still shrinks to 1.
      bagSellProp(id, 2)
    }
    expect(Data.user).toMatchObject({ gold: 100, dust: 100, medal: 0 })
    expect(vi.mocked(Control.goldTips).mock.calls).toEqual([[100]])
    expect(getBagList(0).map(({ num }) => num)).toEqual([1, 1, 1])
    expect(getBagList(2)).toEqual([{ id: 10, num: 1 }])
    expect(getQuickBox()).toBe(1)
  })

  // The three rows fit 300 plus 30 for each open cell past 25: 27 cells give 360 and 30 give 450.
  it.each([
    [25, 300],
    [30, 450],
    [27, 360],
  ])('with %d open cells the next ones cost %d', (open, cost) => {
    Data.user.bag_open = open
    expect(getBagUnlockCost()).toBe(cost)
  })
})

describe('ranks', () => {
  // The levels begin at 0, 3, 8 and 2120 stars. The third span is so large because the fourth
  // level has to begin at `Data.gc.maxStar`, from which `starTransformRank` counts the top rank;
  // the expected numbers hold for a value of 2120.
  const levels = (last: number) =>
    [3, 5, 2112, last].map((nextNeedStar, i) => ({ id: i + 1, rankName: `L${i + 1}`, nextNeedStar, url: `u${i + 1}` }))

  // A last level of 0 has no end: 2500 stars lie beyond the table and count from `maxStar`, giving
  // 380. A last level of 80 ends at 2200: 2150 falls inside it and shows 2150 - 2120 = 30, whereas
  // 2220 is past it and counts from that end, giving 20.
  it.each([
    [0, 0, 'L1', 3, 0],
    [0, 2, 'L1', 3, 2],
    [0, 3, 'L2', 5, 0],
    [0, 2119, 'L3', 2112, 2111],
    [0, 2120, 'L4', 0, 0],
    [0, 2500, 'L4', 0, 380],
    [80, 2150, 'L4', 80, 30],
    [80, 2220, 'L4', 80, 20],
  ])('with a last level of %d, %d stars are in %s', (last, stars, name, nextNeedStar, currentStar) => {
    Data.rankStar.star = levels(last)
    expect(starTransformRank(stars)).toMatchObject({ allStar: stars, name, nextNeedStar, currentStar })
    expect(`L${starLevelId(stars)}`).toBe(name)
  })

  it('knows where levels begin', () => {
    Data.rankStar.star = levels(0)
    // The arrow function matters: a bare `map(rankTransformStar)` would pass the index as `earned`
    // and add 0, 1 and 2 to the sums. Level 3 begins at 3 + 5 = 8.
    expect([1, 3, 4].map(id => rankTransformStar(id))).toEqual([0, 8, 2120])
  })

  it('has no rank before the table is read', () => {
    const nothing = { allStar: 0, url: '', levelName: '', nextNeedStar: 0, currentStar: 0 }
    // With no levels there is nothing to place the count on, so even `allStar` comes back as 0
    // instead of 30.
    expect(starTransformRank(30)).toEqual(nothing)
  })
})

const hero = (id: number, position = 1, more: Partial<LineupHero> = {}): LineupHero => ({ id, position, ...more })

/**
 * Six slots at positions 0 to 5, filled from the front. Card id 0 stands for an empty slot.
 */
const slots = (...cards: number[]): CardSlot[] =>
  Array.from({ length: 6 }, (_, position) => ({ position, lock: false, id: cards[position] ?? 0 }))

describe('lineups by room mode', () => {
  beforeEach(() => {
    Data.user.uid = 1
    Data.enemy.uid = 2
    // Hero 10 appears in each lineup with a different rune name, so the result tells which lineup
    // was read.
    Data.fightHero[0] = [hero(10, 1, { usedRuneArr: ['deck'], equipArr: [5] }), hero(11)]
    Data.fightEnemyHero = [hero(10, 1, { runeArr: ['carried'], usedRuneArr: ['enemy'], equipArr: [6, 7, 8, 9] })]
    Data.bountyRoom.isRead = true
    Data.bountyRoom.bountyHero = [hero(10)]
    Data.bountyRoom.choiceHero = [hero(10, 1, { usedRuneArr: ['choice'] }), hero(12, 1, { usedRuneArr: ['offer'] })]
    Data.adventureUtils.adventureFightHero = [{ id: 10, position: 1, runeArr: ['kept'], usedRuneArr: ['run'] }]
    Data.adventureUtils.equipArr = { 3: 'LHMZ' }
  })

  // Any uid other than the player's own, such as 99, reads the enemy lineup. In mode 4 the lineup
  // comes before the heroes on offer: hero 10 has no runes there and yields none, despite
  // 'choice', while hero 12 is only on offer and shows 'offer' without any in effect. An unknown
  // hero gives an empty list.
  it.each([
    [7, 1, 10, ['deck'], ['deck']],
    [7, '2', 10, ['enemy'], ['enemy']],
    [7, 99, '10', ['enemy'], ['enemy']],
    [4, 1, 10, [], []],
    [4, 1, 12, ['offer'], []],
    [6, 1, 10, ['kept'], ['run']],
    [6, 2, 10, ['carried'], ['enemy']],
    [7, 1, 50, [], []],
  ])('in mode %d the runes of player %s, hero %s are %j, in effect %j', (model, uid, id, shown, used) => {
    Data.room.model = model
    expect(getRunes(model, uid, id)).toEqual(shown)
    expect(getUsedRunes(model, uid, id)).toEqual(used)
  })

  it('writes carried runes to the heroes on offer, too, and runes in effect to the lineup alone', () => {
    Data.room.model = 4
    const { bountyHero, choiceHero } = Data.bountyRoom
    // `setRunes` takes no mode, unlike `saveUsedRunes`, so `room.model` is set before it.
    setRunes(1, 10, ['a'])
    saveUsedRunes(4, 1, 10, ['b'])
    expect([bountyHero[0], choiceHero[0]]).toMatchObject([
      { runeArr: ['a'], usedRuneArr: ['b'] },
      { runeArr: ['a'], usedRuneArr: ['choice'] },
    ])
    expect(raised).toEqual([[EventName.UPDATE_HERO_TAKE_RUNES]])
  })

  it('finds the runes of a bounty match before the run has been read', () => {
    Data.room.model = 4
    Object.assign(Data.bountyRoom, { isRead: false, bountyHero: [] })
    saveUsedRunes(4, 1, 10, ['b'])
    expect(getUsedRunes(4, 1, 10)).toEqual(['b'])
  })

  it('asks for the runes of every hero in the room', () => {
    Data.room.model = 7
    refreshUsedRunes()
    expect(sent).toEqual([
      [7402, 1, 7, 10],
      [7402, 1, 7, 11],
      [7402, 2, 7, 10],
    ])
  })

  it('finds bags and worn equipment', () => {
    const { bagList, equipmentList, equipmentSlots } = Data.proxy
    // A sparse record of cell to item. `bagList` turns it into 30 cells with 0 for each gap, here
    // cells 1 to 28.
    Data.room.equipArr = { 0: 4, 29: 5 }
    expect(bagList()).toEqual([4, ...Array(28).fill(0), 5])
    expect(bagList(6)[3]).toBe('LHMZ')
    expect([equipmentList(10, 1), equipmentList(11, 1), equipmentList(10, 2), equipmentList(10, 3)]).toEqual([
      [5],
      [],
      [6, 7, 8, 9],
      [],
    ])
    // The slots are brought to exactly three: a short list is padded with 0, and the fourth of 6,
    // 7, 8, 9 is dropped.
    expect([equipmentSlots([5]), equipmentSlots([6, 7, 8, 9]), equipmentSlots()]).toEqual([
      [5, 0, 0],
      [6, 7, 8],
      [0, 0, 0],
    ])
    config.fightDebugger = true
    Data.temporary.fightTestEnemyEquip = ['9']
    expect(equipmentList(10, 2)).toEqual(['9'])
  })
})

describe('cards', () => {
  beforeEach(() => {
    // Card 2 belongs to two heroes, 990 and 7 appear only in a hero's own list, and 119901 has no
    // entry in the hero tables. The collection below therefore lists card 2 twice and leaves out
    // 990, 7 and 4.
    Data.talentArr = fixture({
      110101: { heroID: 110101, heroCardID: '1|2|990|7', baseCardID: '1' },
      110201: { heroID: 110201, heroCardID: '2|3', baseCardID: '3' },
      119901: { heroID: 119901, heroCardID: '4' },
    })
    Data.heroUtils.heroByID = fixture({ 110101: { kind: 51, profession: 11 }, 110201: { kind: 52, profession: 11 } })
    Data.heroUtils.heroAll = fixture({ 110101: { id: 110101, name: 'A' }, 110201: { id: 110201, name: 'B' } })
    Data.cardDataArr = fixture({
      1: { id: 1, cardKeyWord: '1|3' },
      2: { id: 2, cardKeyWord: 2 },
      3: { id: 3, cardKeyWord: '4' },
      4: { id: 4, cardKeyWord: '1' },
      990: { id: 990, cardKeyWord: '1' },
    })
    Data.illUsedArr = [2, 4]
  })

  // The filters are ownership, keyword, race and profession. Ownership 1 keeps owned cards and 2
  // the rest, but `cur` and `all` stay at 2 and 4, so they count what the other three filters let
  // through, before ownership narrows the list.
  it.each([
    [[0, 0, 0, 0], [1, 2, 2, 3], 2, 4],
    [[1, 0, 0, 0], [2, 2], 2, 4],
    [[2, 0, 0, 0], [1, 3], 2, 4],
    [[0, 1, 0, 0], [1], 0, 1],
    [[0, 0, 52, 0], [2, 3], 1, 2],
    [[0, 0, 51, 12], [], 0, 0],
  ])('filters the collection by %j', ([ownership, keyword, race, profession], ids, cur, all) => {
    const cards = cardList(ownership, keyword, race, profession)
    expect(cards.map(({ id }) => id)).toEqual(ids)
    expect(cards).toMatchObject({ cur, all })
  })

  it("knows a card's hero and the hero's free cards", () => {
    const { cardByHero, takeOutUsedTalent, saveTalentCard, deleteTalentCard } = Data.proxy
    expect([cardByHero('3'), cardByHero(50)]).toEqual([
      { hid: 110201, name: 'B' },
      { hid: 0, name: '' },
    ])
    // The hero's list 1, 2, 990, 7 minus the slotted card 2, in its old order. Unlike the
    // collection, it keeps 990 and 7.
    expect(takeOutUsedTalent(110101, slots(2))).toEqual([{ id: 1 }, { id: 990 }, { id: 7 }])
    for (const id of ['3', 3]) saveTalentCard(id)
    for (const id of [4, 50]) deleteTalentCard(id)
    expect(Data.illUsedArr).toEqual([2, 3])
  })

  it('counts the kinds of cards in a lineup', () => {
    // The lineup entry of 110201 carries no cards, so its 2 and 3 have to come from the slots
    // saved here. The entry of 110101 shows the accepted shapes: an object with a value, a bare
    // number, and id 0, which adds nothing.
    setBatteHeroTalent(slots(2, 3), 110201)
    const lineup = [{ id: 110101, talentArr: [{ value: 1 }, 2, { id: 0 }] }, { id: 110201 }]
    const counts = (id?: number) => getTalentGroup(lineup, id).map(({ num }) => num)
    expect([counts(), counts(110201), counts(5)]).toEqual([
      [1, 2, 1],
      [0, 1, 1],
      [0, 0, 0],
    ])
  })

  it('fills and empties the slots that the deck and the collection share', () => {
    Data.fightHero[0] = [hero(110101)]
    const list = slots(1)
    setBatteHeroTalent(list, 110101)
    synchronizedBatteHeroTalent(list, 110101)
    upBattleHeroTalent(110101, getTalentNullPosition(list), 2)
    // The second argument is a card id, not a position: card 1 leaves slot 0, while card 2 stays
    // in slot 1. The next call names a hero without saved slots and changes nothing in this deck.
    downBattleHeroTalent(110101, 1)
    upBattleHeroTalent(110201, 0, 2)
    expect(Data.fightHero[0][0].talentArr?.map(({ id }) => id)).toEqual([0, 2, 0, 0, 0, 0])
    expect(raised).toEqual(Array(3).fill([EventName.UPDATE_BATTLE_HERO_TALENT_LIST]))
  })

  it('marks new heroes and heroes with new cards until they are looked at', () => {
    const { heroUtils } = Data
    heroUtils.heroActual = [heroUtils.heroAll[110101], heroUtils.heroAll[110201]].filter(line => line !== undefined)
    // The repeat as a string and the id 0 must add neither events nor messages, so the lists below
    // are those of a single new hero.
    for (const id of [110201, '110201', 0]) setNewHero(id)
    expect(raised.map(([name]) => name)).toEqual([
      EventName.HAVE_NEW_HERO_TALENT,
      EventName.UPDATE_HERO_INFO,
      EventName.UPDATE_HERO_CARD,
      EventName.HAVE_NEW_HERO,
    ])
    expect(sent).toEqual([[2822], [2820, 0, 110201], [2821, 110201], [7406]])
    expect(heroUtils.heroActual.map(({ id }) => id)).toEqual([110201, 110101])
    expect(Data.user.haveHero).toBe(1)
    expect([getNewHero(), getNewHero(110201), getNewHero(110101)]).toEqual([1, 1, 0])

    raised = []
    // Card 50 belongs to no hero. Together with the repeated removal below, the marks may raise no
    // more than two events in total.
    for (const card of [1, 2, 50]) setNewTalent(card, true)
    expect(getNewTalent()).toBe(1)
    for (const id of [110101, 110101]) deleteNewTalent(id)
    expect(raised).toHaveLength(2)
  })
})

describe('decks', () => {
  it('copies a lineup and tells what is missing', () => {
    const lineup = [hero(10, 2, { talentArr: slots(5), runeArr: ['r1'] }), hero(11, 1)]
    const text = () => vi.mocked(Control.tips).mock.lastCall?.[0]
    // The card is owned from the start, so the missing rune r1 alone decides the first text. Once
    // it is in `have_list`, the other text appears.
    Data.useTalentArr[10] = [5]
    copyGroup(lineup)
    expect(text()).toBe(cn.TIPUTILS_TEXT_FZKZ_MISSTS)
    Data.runeData.have_list = ['r1']
    copyGroup(lineup)
    expect(text()).toBe(cn.TIPUTILS_TEXT_FZKZ_TS)

    const before = copyObject(lineup)
    // Reversing the stored copy and then changing a hero of the source shows that neither the
    // array nor the heroes are shared between them.
    Data.temporary.copyGroup?.reverse()
    lineup[0].position = 5
    expect(Data.temporary.copyGroup?.toReversed()).toEqual(before)

    // The third argument of `tips` is the callback of the dialog. Calling it stands in for the
    // player's consent, and only then is the message sent.
    vi.mocked(Control.tips).mock.lastCall?.[2]?.()
    expect(sent).toEqual([[2065]])
    expect(Data.temporary.isShowHero).toBe(true)
  })

  // The expected deck is a flat list of id and position pairs. A hero already in the deck swaps
  // places with the one it lands on, but a new hero is turned away from a taken place and the deck
  // stays as it was.
  it.each([
    ['a new hero into a free place', hero(12, 3), [10, 1, 11, 2, 12, 3]],
    ['a hero of the deck into a free place', hero(10, 3), [10, 3, 11, 2]],
    ['a hero of the deck into a taken place', hero(10, 2), [11, 1, 10, 2]],
    ['a new hero into a taken place', hero(12, 2), [10, 1, 11, 2]],
  ])('places %s', (_, placed, deck) => {
    Data.fightHero[4] = [hero(10, 1), hero(11, 2)]
    upHeroBattle(placed, 4)
    expect(Data.fightHero[4].flatMap(({ id, position }) => [id, position])).toEqual(deck)
  })

  it('lets only a full deck into a match', () => {
    expect(fightPremise()).toEqual({ allow: false, question: cn.TIPUTILS_SZYXBZ })
    for (const id of [1, 2, 3, 4, 5]) {
      // Checked before each hero is added, so decks of 0 to 4 are refused and the fifth hero opens
      // the match.
      expect(fightPremise().allow).toBe(false)
      upHeroBattle(hero(id, id), 0)
    }
    expect(fightPremise()).toEqual({ allow: true })
    expect([inBattle('3'), inBattle(6)]).toEqual([true, false])
  })

  it('works out the classes and lowest bonds of a lineup', () => {
    Data.heroUtils.heroByID = fixture({
      1: { kind: 51, profession: 12 },
      2: { kind: 51, profession: 11 },
      3: { kind: 51, profession: 12 },
    })
    // Bond 12 lists 920 before 1, and 920 is the one expected: the first row of a bond counts, not
    // the smallest id.
    Data.buff = fixture({ 51: [{ id: 900 }], 11: [{ id: 950 }], 12: [{ id: 920 }, { id: 1 }] })
    Data.fightEnemyHero = [hero(1), hero(2), hero(3)]
    expect(battleHero(0, true, undefined, 2)).toEqual({
      len: 3,
      kindArr: [51],
      professionArr: [12, 11],
      allArr: [11, 51, 12],
    })
    expect(gain(0, true)).toEqual({ all: [900, 920, 950], kind: [900], profession: [920, 950] })
    expect(gain(0)).toEqual({ all: [], kind: [], profession: [] })
    expect(gain(0, false, undefined, 110101)).toEqual({ all: [], kind: [], profession: [] })
  })
})

describe('skins', () => {
  const places = (id: number) =>
    getHeroSkinList(id).map(({ none, lock, choice, skinIndex }) => [none, lock, choice, skinIndex])

  it('shows the default skin and up to three more', () => {
    expect(places(10)).toEqual([
      [false, false, 0, '0'],
      [true, false, 0, '0'],
      [true, false, 0, '0'],
      [true, false, 0, '0'],
    ])
    // Three skins for four places: the second and third become locked, and the last stays unlocked
    // because it is empty.
    Data.skinArr = fixture({ 10: ['0', '1', '2'].map(id => ({ hid: 10, skinName: id, id, type: '0', cost: '0' })) })
    expect(places(10).map(([, lock, choice]) => [lock, choice])).toEqual([
      [false, 0],
      [true, -1],
      [true, -1],
      [false, -1],
    ])
    // In the worn skin's place `choice` equals the place's index, elsewhere it is -1. The default
    // skin stays open although `openSkinArr` does not list it.
    Data.usedSkinArr[10] = { id: 10, skinIndex: '2', openSkinArr: ['2'] }
    expect(places(10)).toEqual([
      [false, false, -1, '0'],
      [false, true, -1, '1'],
      [false, false, 2, '2'],
      [true, false, -1, '0'],
    ])
  })

  it('finds the picture of the skin that a hero wears', () => {
    const { getHeroSkin, getHeroCardSkin } = Data.proxy
    expect([getHeroSkin(10, '2'), getHeroSkin(10, '0', 'role/')]).toEqual(['piece_panel/10_2.png', 'role/10.png'])
    expect(getHeroCardSkin('role/', 10)).toBe('role/10.png')
    Data.fightHero[0] = [hero(10, 1, { skinIndex: '1' })]
    // A third argument of 0 does not ask for the default skin: the deck's skin 1 is shown. A 3, as
    // below, names the picture directly.
    expect(getHeroCardSkin('role/', 10, 0)).toBe('role/10_1.png')
    Data.usedSkinArr[10] = { id: 10, skinIndex: '0', openSkinArr: [] }
    expect(getHeroCardSkin('role/', 10)).toBe('role/10.png')
    expect(getHeroCardSkin('role/', 10, 3)).toBe('role/10_3.png')
  })
})

describe('fight', () => {
  it('keeps statistics for the heroes of the deck in use', () => {
    const { room, temporary } = Data
    Data.fightHero[0] = [hero(12), hero(10)]
    expect(resetStatistical()).toEqual({})
    temporary.fightScene = { getMapLayer: () => ({ selfHeroArr: { 12: { heroLevel: 3 } } }) } as unknown as FightScene
    // The rows must be stored in the room before values are set. Without a fight scene the reset
    // yields an empty record, as checked above.
    room.statistical = resetStatistical()
    // The last argument adds to the old value, so 120 + 30 makes 150; without it the value is
    // replaced. Hero 11 is not in the deck and gets no row.
    setHeroStatistical(12, 'hurt1', 120, true)
    setHeroStatistical(12, 'hurt1', 30, true)
    setHeroStatistical(10, 'lv', 2)
    setHeroStatistical(11, 'lv', 2)
    expect(getStatistical()).toMatchObject([
      { hid: 10, lv: 2, hurt1: 0 },
      { hid: 12, lv: 3, hurt1: 150 },
    ])
    expect(raised).toHaveLength(4)
  })

  it('adds up experience, levels and towers', () => {
    const { room } = Data
    Data.user.uid = 1
    const unit = (exp: number, heroKind: number) => ({ heroLevel: 1, exp, heroKind, heroProfession: 11 })
    // The enemy's units come first. Experience is summed under both race and profession, so the
    // own units give 5 + 7 = 12 under profession 11.
    heroLevelTotal({ 1: unit(5, 51) }, { 1: unit(5, 51), 2: unit(7, 52) })
    expect([room.enemyHeroLevelArr, room.selfHeroLevelArr]).toEqual([
      { 51: 5, 11: 5 },
      { 51: 5, 52: 7, 11: 12 },
    ])
    // The total of 21 fits doubling with each level: levels 1, 3 and 5 weigh 1, 4 and 16.
    room.selfHeroLevel = { 10: 1, 11: 3, 12: 5 }
    expect([getHeroLevel('1'), getHeroLevel(2)]).toEqual([21, 0])
    room.enemyTowerHp = { 1: 0, 2: 350, 3: 0 }
    expect([getEnemyAliveTower(), getTowerHp(2, 'enemy'), getTowerHp(2, 'other')]).toEqual([1, 350, 0])
  })

  it('finds the one skill that is no common attack', () => {
    Data.heroUtils.heroSkill = fixture({ 1102: { id: 1102 } })
    expect(getSkillCdInfo('1101|1102')).toEqual({ id: 1102 })
    // Exactly one skill must remain once the common attack is set aside. These lists leave none,
    // two and none, and each must throw.
    for (const skills of ['1101', '1102|1103', '']) {
      expect(() => getSkillCdInfo(skills)).toThrow('英雄技能长度错误！')
    }
  })
})

describe('rewards and red dots', () => {
  it('claims the days of the login reward for newer or older accounts', () => {
    const day = (rid: number, state: number) => ({ rid, gid: 1, number: 1, state })
    Data.loginReward = [day(1, 2), day(2, 1)]
    Data.oldloginReward = [day(7, 1)]
    expect(getLoginReward()).toBe(2)
    setLoginReward('2')
    expect(getLoginRewardOrigin()).toBe(false)
    // A set timestamp switches to the other reward table, whose claimable day is 7.
    Data.user.anotherLoginTimeStamp = 1
    expect(getLoginReward()).toBe(7)
  })

  it('counts invited players for one reward after the other', () => {
    const row = (id: number, need: number, pid: number, num: number) => ({
      id,
      need,
      pid,
      num,
      des: '',
      res: 1,
      res_num: 1,
    })
    Data.inviteArr = [row(1, 1, 50, 2), row(2, 3, 51, 1), row(3, 4, 50, 3)]
    // The rows have no `invitedArr` yet, so this player is passed over without an error and is
    // missing from the lists below.
    pushInvitePlayer(9, 'early')
    expect(getActoveOrigin()).toBe(false)
    for (const invite of Data.inviteArr) Object.assign(invite, { invitedArr: [], headUrlArr: [], state: 0 })
    // Each row takes players up to its own need and passes later ones on: 1, then 3, and the fifth
    // player begins the last row, which needs 4.
    for (const uid of [1, 2, 3, 4, 5]) pushInvitePlayer(uid, `head${uid}`)
    expect(Data.inviteArr.map(({ invitedArr }) => invitedArr)).toEqual([[1], [2, 3, 4], [5]])
    expect(getActoveOrigin()).toBe(true)
    for (const id of [1, 2]) setInviteRewardState(id)
    expect(getActoveOrigin()).toBe(false)
    // Amounts are added up by item: 2 + 3 for item 50.
    expect(getInviteRewardAll()).toEqual([
      { pid: 50, num: 5 },
      { pid: 51, num: 1 },
    ])
  })

  it('marks mail read', () => {
    const mail = (eid: string) => ({ eid, title: '', des: '', content: '', time: '', isGet: 0, isRead: 0 })
    Data.email.list = { 1: [mail('a')], 2: [mail('b'), mail('c')] }
    emailReaded('b')
    expect(Data.email.sortlist.map(({ isRead }) => isRead)).toEqual([0, 1, 0])
    expect(emailOrigin()).toBe(true)
    // With the second argument true the id is ignored and each mail is marked.
    emailReaded('', true)
    expect(emailOrigin()).toBe(false)
    // New mail lights the red dot by itself, even though every listed mail has been read.
    Data.email.newEmail = 1
    expect(emailOrigin()).toBe(true)
  })

  it('notes things for a player, for good or for the day', () => {
    const { user } = Data
    user.uid = 1
    // Zero is falsy, so nothing is saved and the state reads back as null.
    setNoticeState(0)
    expect(getNoticeState()).toBeNull()
    setNoticeState(1)
    // The daily and the lasting note have separate keys, since the key contains the date only for
    // the daily one. Both are set here so that one can expire without the other.
    setRecordState('rank', true)
    setRecordState('rank')
    const notes = () => [getNoticeState(), getRecordState('rank', true), getRecordState('rank')]
    expect(notes()).toEqual(['1', 'true', 'true'])
    // One day in milliseconds. The keys made from `today()` change, so the notice and the daily
    // note are no longer found.
    hand.wall += 86_400_000
    expect(notes()).toEqual([null, null, 'true'])
    // The player's id is part of each key, so another player sees none of the notes.
    user.uid = 2
    expect(notes()).toEqual([null, null, null])
  })
})

describe('places on the screen', () => {
  // A positive pivot wins over an anchor on its axis. The first corner is 100 - 20 = 80 and 50 -
  // 10 = 40, the second is 100 - 0.5 * 200 = 0, and in the third the pivot of 30 gives 70 whatever
  // the anchor says.
  it.each([
    [{ pivotX: 20, pivotY: 10 }, 80, 40],
    [{ anchorX: 0.5 }, 0, 50],
    [{ pivotX: 30, anchorX: 0.5 }, 70, 50],
  ])('finds the corner of a node with %j', (settings, x, y) => {
    const node = stage.add(Object.assign(new DisplayNode(), { x: 100, y: 50, width: 200, height: 40, ...settings }))
    // The scale applies to the size alone: 200 by 40 becomes 100 by 20, while the corner comes
    // from the parent's `toStage`.
    game.scale = 0.5
    expect(guideChange(node)).toEqual({ x, y, w: 100, h: 20 })
    expect(guideChange(node, -10, -20)).toMatchObject({ x: x - 10, y: y - 20 })
    game.scale = 1
    // Without a parent there is no place to work out: `globalPoint` returns undefined, and
    // `guideChange` turns that into zeros.
    node.detach()
    expect(guideChange(node)).toEqual({ x: 0, y: 0, w: 0, h: 0 })
    expect(globalPoint(node)).toBeUndefined()
  })

  it('tells a place in the coordinates of another container', () => {
    const [from, to] = [10, 100].map(x => stage.add(Object.assign(new DisplayNode(), { x, scaleX: 2, scaleY: 2 })))
    const node = from.add(Object.assign(new DisplayNode(), { x: 50, y: 8 }))
    // The offset is applied in the parent's coordinates: (50, 8 - 8) becomes 10 + 2 * 50 = 110 on
    // the stage, and (110 - 100) / 2 = 5 in the other container.
    expect(localToView(node, to, { x: 0, y: -8 })).toEqual({ x: 5, y: 0 })
    expect(localToView(node, null)).toEqual({ x: 0, y: 0 })
  })
})
